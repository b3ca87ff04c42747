import { dateFormats, I18nService } from './I18nService';

const toTurkishCapitals = (text: string) => text.replace(/i/g, 'İ').toUpperCase();
const getWords = (text: string) => toTurkishCapitals(text).match(/[^\s\d.,:;!?%/()-]+/g) ?? [];

/** Those of our own texts and dates. */
let turkishWords: Set<string> | undefined;

function readTurkishWords(): Set<string> {
  const texts = Object.values(I18nService.getResources()['tr-TR']?.translation ?? {});
  const months = Array.from({ length: 12 }, (_, month) =>
    I18nService.formatDate(new Date(2000, month), `${dateFormats.monthName} MMM`),
  );
  const days = I18nService.getWeekDays().flatMap(({ name, nameShort }) => [name, nameShort]);
  return new Set([...texts, ...months, ...days].flatMap((text) => getWords(text ?? '')));
}

function isTurkish(text: string): boolean {
  if (/[çğışöüİ]/i.test(text)) return true;
  const words = (turkishWords ??= readTurkishWords());
  return getWords(text).every((word) => words.has(word));
}

/**
 * In Turkish the capital of i keeps its dot. A Turkish trainer also reads texts in other languages, such as names that
 * the facility has given, where it has none.
 */
export const capitalizeLetterI = (text: string): string =>
  I18nService.currentCulture === 'tr-TR' ? text.replace(/i/g, isTurkish(text) ? 'İ' : 'I') : text;
