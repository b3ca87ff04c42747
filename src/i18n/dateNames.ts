import dayjs, { type Dayjs } from 'dayjs';

const czechMonths = 'leden únor březen duben květen červen červenec srpen září říjen listopad prosinec'.split(
  ' ',
);
const czechMonthsOfDays =
  'ledna února března dubna května června července srpna září října listopadu prosince'.split(' ');

const inSmallLetters = (names: string[] = []) => names.map((name) => name.toLowerCase());

/** A month's short name reads as no date there: "joulu" is Christmas. */
const shortDates: Partial<Record<string, string>> = { cs: 'D. M. YYYY', fi: 'D.M.YYYY' };

/** What the date library writes as nobody does who speaks the language. */
export function mendDateNames(locale: string): void {
  const names = dayjs.Ls[locale];
  if (!names) return;
  const shortDate = shortDates[locale];
  if (shortDate) {
    const { LL, LLL } = names.formats;
    Object.assign(names.formats, { ll: shortDate, lll: LLL?.replace(LL ?? '', shortDate) });
  }
  if (locale === 'cs') {
    // The library also takes a function, which gets the pattern: a month bends after a day.
    const months = (date: Dayjs, pattern: string) =>
      (pattern.includes('D') ? czechMonthsOfDays : czechMonths)[date.month()];
    Object.assign(names, { months });
  }
  if (locale === 'ro') {
    names.months = inSmallLetters(names.months);
    names.monthsShort = inSmallLetters(names.monthsShort);
    names.weekdays = inSmallLetters(names.weekdays);
    names.weekdaysShort = inSmallLetters(names.weekdaysShort);
  }
  if (locale === 'ru') {
    names.weekdaysShort = names.weekdaysMin;
    // The short word for "year" stays beside it
    for (const [name, format] of Object.entries(names.formats))
      Object.assign(names.formats, { [name]: format.replace(' г.', '\u00a0г.') });
  }
}
