import 'dayjs/locale/cs';
import 'dayjs/locale/da';
import 'dayjs/locale/de';
import 'dayjs/locale/en-gb';
import 'dayjs/locale/es';
import 'dayjs/locale/fi';
import 'dayjs/locale/fr';
import 'dayjs/locale/it';
import 'dayjs/locale/ja';
import 'dayjs/locale/ko';
import 'dayjs/locale/nb';
import 'dayjs/locale/nl';
import 'dayjs/locale/pt-br';
import 'dayjs/locale/ro';
import 'dayjs/locale/ru';
import 'dayjs/locale/sv';
import 'dayjs/locale/tr';
import 'dayjs/locale/zh-cn';
import 'dayjs/locale/zh-tw';

import { enGB } from './en-GB';

/** What one culture brings: its texts, and the locales by which dates and numbers are written. */
export interface CultureResource {
  translation: Partial<Record<string, string>>;
  dateLocale: string;
  numberLocale: string;
}

/** A culture with an empty table shows the texts of the fallback culture. */
export const cultures: Partial<Record<string, CultureResource>> = {
  'cs-CZ': { translation: {}, dateLocale: 'cs', numberLocale: 'cs-CZ' },
  'da-DK': { translation: {}, dateLocale: 'da', numberLocale: 'da-DK' },
  'de-DE': { translation: {}, dateLocale: 'de', numberLocale: 'de-DE' },
  'en-GB': { translation: enGB, dateLocale: 'en-gb', numberLocale: 'en-GB' },
  'en-US': { translation: {}, dateLocale: 'en', numberLocale: 'en-US' },
  'es-ES': { translation: {}, dateLocale: 'es', numberLocale: 'es-ES' },
  'fi-FI': { translation: {}, dateLocale: 'fi', numberLocale: 'fi-FI' },
  'fr-FR': { translation: {}, dateLocale: 'fr', numberLocale: 'fr-FR' },
  'it-IT': { translation: {}, dateLocale: 'it', numberLocale: 'it-IT' },
  'ja-JP': { translation: {}, dateLocale: 'ja', numberLocale: 'ja-JP' },
  'ko-KR': { translation: {}, dateLocale: 'ko', numberLocale: 'ko-KR' },
  'nb-NO': { translation: {}, dateLocale: 'nb', numberLocale: 'nb-NO' },
  'nl-NL': { translation: {}, dateLocale: 'nl', numberLocale: 'nl-NL' },
  'pt-BR': { translation: {}, dateLocale: 'pt-br', numberLocale: 'pt-BR' },
  'ro-RO': { translation: {}, dateLocale: 'ro', numberLocale: 'ro-RO' },
  'ru-RU': { translation: {}, dateLocale: 'ru', numberLocale: 'ru-RU' },
  'sv-SE': { translation: {}, dateLocale: 'sv', numberLocale: 'sv-SE' },
  'tr-TR': { translation: {}, dateLocale: 'tr', numberLocale: 'tr-TR' },
  'zh-CN': { translation: {}, dateLocale: 'zh-cn', numberLocale: 'zh-Hans-CN' },
  'zh-TW': { translation: {}, dateLocale: 'zh-tw', numberLocale: 'zh-Hant-TW' },
};
