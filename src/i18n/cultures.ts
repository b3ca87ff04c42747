import 'dayjs/locale/en-gb';

import { mendDateNames } from './dateNames';
import { enGB } from './en-GB';

type Texts = Partial<Record<string, string>>;

/** What one culture brings: its texts, and the locales by which dates and numbers are written. */
export interface CultureResource {
  /** None until `loadCulture` has brought them. */
  translation: Texts;
  dateLocale: string;
  numberLocale: string;
  /** Brings the texts, and with them the culture's names of days and months. */
  load?: () => Promise<Texts>;
}

/** British English is built in. A browser fetches a file for any other culture; a phone has them all at hand. */
export const cultures: Partial<Record<string, CultureResource>> = {
  'cs-CZ': {
    translation: {},
    dateLocale: 'cs',
    numberLocale: 'cs-CZ',
    load: () => import('./cs-CZ').then(({ csCZ }) => csCZ),
  },
  'da-DK': {
    translation: {},
    dateLocale: 'da',
    numberLocale: 'da-DK',
    load: () => import('./da-DK').then(({ daDK }) => daDK),
  },
  'de-DE': {
    translation: {},
    dateLocale: 'de',
    numberLocale: 'de-DE',
    load: () => import('./de-DE').then(({ deDE }) => deDE),
  },
  'en-GB': { translation: enGB, dateLocale: 'en-gb', numberLocale: 'en-GB' },
  'en-US': {
    translation: {},
    dateLocale: 'en',
    numberLocale: 'en-US',
    load: () => import('./en-US').then(({ enUS }) => enUS),
  },
  'es-ES': {
    translation: {},
    dateLocale: 'es',
    numberLocale: 'es-ES',
    load: () => import('./es-ES').then(({ esES }) => esES),
  },
  'fi-FI': {
    translation: {},
    dateLocale: 'fi',
    numberLocale: 'fi-FI',
    load: () => import('./fi-FI').then(({ fiFI }) => fiFI),
  },
  'fr-FR': {
    translation: {},
    dateLocale: 'fr',
    numberLocale: 'fr-FR',
    load: () => import('./fr-FR').then(({ frFR }) => frFR),
  },
  'it-IT': {
    translation: {},
    dateLocale: 'it',
    numberLocale: 'it-IT',
    load: () => import('./it-IT').then(({ itIT }) => itIT),
  },
  'ja-JP': {
    translation: {},
    dateLocale: 'ja',
    numberLocale: 'ja-JP',
    load: () => import('./ja-JP').then(({ jaJP }) => jaJP),
  },
  'ko-KR': {
    translation: {},
    dateLocale: 'ko',
    numberLocale: 'ko-KR',
    load: () => import('./ko-KR').then(({ koKR }) => koKR),
  },
  'nb-NO': {
    translation: {},
    dateLocale: 'nb',
    numberLocale: 'nb-NO',
    load: () => import('./nb-NO').then(({ nbNO }) => nbNO),
  },
  'nl-NL': {
    translation: {},
    dateLocale: 'nl',
    numberLocale: 'nl-NL',
    load: () => import('./nl-NL').then(({ nlNL }) => nlNL),
  },
  'pt-BR': {
    translation: {},
    dateLocale: 'pt-br',
    numberLocale: 'pt-BR',
    load: () => import('./pt-BR').then(({ ptBR }) => ptBR),
  },
  'ro-RO': {
    translation: {},
    dateLocale: 'ro',
    numberLocale: 'ro-RO',
    load: () => import('./ro-RO').then(({ roRO }) => roRO),
  },
  'ru-RU': {
    translation: {},
    dateLocale: 'ru',
    numberLocale: 'ru-RU',
    load: () => import('./ru-RU').then(({ ruRU }) => ruRU),
  },
  'sv-SE': {
    translation: {},
    dateLocale: 'sv',
    numberLocale: 'sv-SE',
    load: () => import('./sv-SE').then(({ svSE }) => svSE),
  },
  'tr-TR': {
    translation: {},
    dateLocale: 'tr',
    numberLocale: 'tr-TR',
    load: () => import('./tr-TR').then(({ trTR }) => trTR),
  },
  'zh-CN': {
    translation: {},
    dateLocale: 'zh-cn',
    numberLocale: 'zh-Hans-CN',
    load: () => import('./zh-CN').then(({ zhCN }) => zhCN),
  },
  'zh-TW': {
    translation: {},
    dateLocale: 'zh-tw',
    numberLocale: 'zh-Hant-TW',
    load: () => import('./zh-TW').then(({ zhTW }) => zhTW),
  },
};

export async function loadCulture(name: string): Promise<void> {
  const culture = cultures[name];
  if (!culture) throw new Error('There are no texts and dates for it.');
  if (!culture.load) return;
  culture.translation = await culture.load();
  mendDateNames(culture.dateLocale);
}
