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

const fetched = (dateLocale: string, numberLocale: string, load: () => Promise<Texts>): CultureResource => ({
  translation: {},
  dateLocale,
  numberLocale,
  load,
});

/**
 * Another culture is a line here, beside the file of its texts. British English is built in; a browser fetches a file for
 * any other one, and a phone has them all at hand. Where a language has two, phones take the first.
 */
export const cultures: Partial<Record<string, CultureResource>> = {
  'cs-CZ': fetched('cs', 'cs-CZ', () => import('./cs-CZ').then(({ csCZ }) => csCZ)),
  'da-DK': fetched('da', 'da-DK', () => import('./da-DK').then(({ daDK }) => daDK)),
  'de-DE': fetched('de', 'de-DE', () => import('./de-DE').then(({ deDE }) => deDE)),
  'en-GB': { translation: enGB, dateLocale: 'en-gb', numberLocale: 'en-GB' },
  'en-US': fetched('en', 'en-US', () => import('./en-US').then(({ enUS }) => enUS)),
  'es-ES': fetched('es', 'es-ES', () => import('./es-ES').then(({ esES }) => esES)),
  'fi-FI': fetched('fi', 'fi-FI', () => import('./fi-FI').then(({ fiFI }) => fiFI)),
  'fr-FR': fetched('fr', 'fr-FR', () => import('./fr-FR').then(({ frFR }) => frFR)),
  'it-IT': fetched('it', 'it-IT', () => import('./it-IT').then(({ itIT }) => itIT)),
  'ja-JP': fetched('ja', 'ja-JP', () => import('./ja-JP').then(({ jaJP }) => jaJP)),
  'ko-KR': fetched('ko', 'ko-KR', () => import('./ko-KR').then(({ koKR }) => koKR)),
  'nb-NO': fetched('nb', 'nb-NO', () => import('./nb-NO').then(({ nbNO }) => nbNO)),
  'nl-NL': fetched('nl', 'nl-NL', () => import('./nl-NL').then(({ nlNL }) => nlNL)),
  'pt-BR': fetched('pt-br', 'pt-BR', () => import('./pt-BR').then(({ ptBR }) => ptBR)),
  'ro-RO': fetched('ro', 'ro-RO', () => import('./ro-RO').then(({ roRO }) => roRO)),
  'ru-RU': fetched('ru', 'ru-RU', () => import('./ru-RU').then(({ ruRU }) => ruRU)),
  'sv-SE': fetched('sv', 'sv-SE', () => import('./sv-SE').then(({ svSE }) => svSE)),
  'tr-TR': fetched('tr', 'tr-TR', () => import('./tr-TR').then(({ trTR }) => trTR)),
  'zh-CN': fetched('zh-cn', 'zh-Hans-CN', () => import('./zh-CN').then(({ zhCN }) => zhCN)),
  'zh-TW': fetched('zh-tw', 'zh-Hant-TW', () => import('./zh-TW').then(({ zhTW }) => zhTW)),
};

export async function loadCulture(name: string): Promise<void> {
  const culture = cultures[name];
  if (!culture) throw new Error('There are no texts and dates for it.');
  if (!culture.load) return;
  culture.translation = await culture.load();
  mendDateNames(culture.dateLocale);
}
