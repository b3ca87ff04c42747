/*
 * Checks how I18nService picks a culture and how it then writes and reads texts, numbers,
 * durations and dates. The current culture is state of the service, shared by all the tests here:
 * speak changes it and has to be awaited before anything is formatted. After each test init runs
 * without arguments, so a test that does not call speak works in the default culture.
 */
import { type CultureResource, cultures } from '@/i18n/cultures';
import { texts } from '@/i18n/texts';

import { dateFormats, durationFormats, I18nService, t } from './I18nService';
import { LoggingService } from './LoggingService';

const allCultures = Object.keys(cultures);
/**
 * With every culture supported, the one asked for is taken as it is and no similar one steps in.
 */
const speak = (culture: string) =>
  I18nService.init({ supportedCultures: allCultures, currentCulture: culture });

afterEach(() => I18nService.init());

// Case and underscore do not matter: "EN_gb" finds "en-GB". A bare language takes the first
// culture of that language in the list, and "fr-CA" settles for "fr-FR". Where nothing matches and
// the fallback is empty, the result is "en-GB", even if the list lacks it.
test.each([
  ['de', ['it-IT', 'de-DE', 'en-GB'], 'de-DE'],
  ['pt', ['en-GB', 'pt-BR'], 'pt-BR'],
  ['EN_gb', ['en-US', 'en-GB'], 'en-GB'],
  ['en', ['en-US', 'en-GB'], 'en-US'],
  ['fr-CA', ['en-GB', 'fr-FR'], 'fr-FR'],
  ['ar', ['it-IT'], 'en-GB'],
  ['', ['it-IT'], 'en-GB'],
  ['it', [''], 'en-GB'],
])('the language "%s" among %p gives %s', async (currentCulture, supportedCultures, expected) => {
  expect(await I18nService.init({ currentCulture, supportedCultures, fallbackCulture: '' })).toBe(true);
  expect(I18nService.currentCulture).toBe(expected);
});

test('a culture that cannot be fetched leaves British English', async () => {
  const italian = cultures['it-IT'] as Required<CultureResource>;
  // A failed load is logged once, but init still answers true, since the app can go on in English.
  const load = jest.spyOn(italian, 'load').mockRejectedValue(new Error('offline'));
  const log = jest.spyOn(LoggingService, 'error').mockImplementation(() => undefined);
  expect(await speak('it-IT')).toBe(true);
  expect(I18nService.currentCulture).toBe('en-GB');
  expect(log).toHaveBeenCalledTimes(1);
  // The mocked load sits on the shared cultures object, and the next test needs the real one.
  load.mockRestore();
  log.mockRestore();
});

test('texts come from the culture, else from the fallback culture, and take their values as they are', async () => {
  await speak('it-IT');
  expect(t('strategy_superslow')).toBe('Super slow');
  expect(t(texts.daysAgo, 3)).toBe('3 giorni fa');
  expect(t(texts.daysAgo)).toBe(' giorni fa');
  // "$&" means something to String.replace and "{1}" is a placeholder, yet both must come out as
  // written. The 0 shows that a falsy value is not taken for a missing one, which leaves a gap as
  // in the line above.
  expect(t('{0} - {1}', '$& {1}', 0)).toBe('$& {1} - 0');
  // An unknown key comes back unchanged.
  expect(t('rpe_11')).toBe('rpe_11');
  expect([I18nService.exists('rpe_10'), I18nService.exists('rpe_11')]).toEqual([true, false]);
});

test.each(allCultures)('%s reads back the numbers that it writes', async (culture) => {
  await speak(culture);
  for (const value of [-2, -0.5, 0, 12.5, 1234567.891]) {
    // toBe tells 0 from -0, so zero must come back without a sign.
    expect(I18nService.parseNumber(I18nService.formatNumber(value))).toBe(value);
  }
});

test('numbers are rounded half away from zero and written with the decimal sign of the culture', async () => {
  await speak('de-DE');
  expect(I18nService.formatNumber(2.5, 2)).toBe('2,5');
  await speak('en-GB');
  // 1.005 is stored as slightly less, so multiplying by 100 and rounding would give 1.00 instead
  // of 1.01. A value that rounds to zero loses its minus sign, and 1e-7, which JavaScript writes
  // with an exponent, must not show it. Unlike roundToNumberOfDecimals, -2.5 becomes -3 here.
  const cases = [
    [0.5, 0, '1'],
    [2.5, 0, '3'],
    [-2.5, 0, '-3'],
    [1.005, 2, '1.01'],
    [-0.4, 0, '0'],
    [1e-7, 2, '0'],
  ] as const;
  for (const [value, digits, text] of cases) expect(I18nService.formatNumber(value, digits)).toBe(text);
  expect(I18nService.formatNumber(7, 0, 2)).toBe('07');
  expect(I18nService.formatNumber(null)).toBe('');
});

// Text after the number is ignored, a comma serves as decimal sign even here in the default
// culture, and a text without digits gives 0 rather than NaN.
test.each([
  ['12 kg', 12],
  [' 1,5', 1.5],
  ['.5', 0.5],
  ['kg', 0],
  ['', 0],
])('the text "%s" reads as %d', (text, value) => {
  expect(I18nService.parseNumber(text)).toBe(value);
});

// Without a known format the minutes run past 59: 3725 seconds are 62 minutes and 5 seconds.
// Rounding has to come before the split, or 59.6 would turn into "0:60".
test.each([
  [0, undefined, '0:00'],
  [59.6, undefined, '1:00'],
  [3725, 'unknown', '62:05'],
  [3725, durationFormats.hoursMinutesSeconds, '01:02:05'],
  [65.25, durationFormats.minutesSecondsHundredths, '1:05.25'],
  [59.996, durationFormats.minutesSecondsHundredths, '1:00.00'],
])('%d seconds as %s are %s', (seconds, format, text) => {
  expect(I18nService.formatDuration(seconds, format)).toBe(text);
});

test('dates are read and written in local time', async () => {
  const date = new Date(2026, 6, 5, 9, 7, 3);
  const { apiDateTimeOffset, apiPartitionDate, apiDate, date: numericDate, hoursShort } = dateFormats;
  expect(I18nService.parseDate(I18nService.formatDate(date, apiDateTimeOffset), apiDateTimeOffset)).toEqual(
    date,
  );
  // A text without an offset is taken as local time, and a space may stand in for the "T".
  expect(I18nService.parseDate('2026-07-05 09:30:00', apiDateTimeOffset)).toEqual(
    new Date(2026, 6, 5, 9, 30),
  );
  expect(I18nService.parseDate(20260705, apiPartitionDate)).toEqual(new Date(2026, 6, 5));
  // What follows the pattern is ignored.
  expect(I18nService.parseDate('2026/07/05 and more', apiDate)).toEqual(new Date(2026, 6, 5));
  expect(I18nService.parseDate(date.toISOString(), dateFormats.iso8601)).toEqual(date);
  // An unreadable text gives an invalid date instead of an exception, so callers have to ask
  // isDateValid.
  expect(I18nService.isDateValid(I18nService.parseDate('soon', apiDate))).toBe(false);
  expect(I18nService.formatDate(undefined, apiDate)).toBe('');

  await speak('en-US');
  expect([numericDate, hoursShort].map((pattern) => I18nService.formatDate(date, pattern))).toEqual([
    '07/05/2026',
    '9 am',
  ]);
  await speak('de-DE');
  expect([numericDate, hoursShort].map((pattern) => I18nService.formatDate(date, pattern))).toEqual([
    '05.07.2026',
    '9',
  ]);
  expect(I18nService.formatDateWithDayName(date)).toBe('Sonntag 5. Juli 2026');
  await speak('ja-JP');
  expect(I18nService.formatDateWithDayName(date)).toBe('2026年7月5日 日曜日');
});

// Some languages inflect the month next to a day: Czech has "leden" alone but "ledna" in a date.
// The Russian date holds a no-break space, written as an escape because it looks like a plain one.
test.each([
  ['cs-CZ', 'leden 2027', '1. ledna 2027', 'pá'],
  ['es-ES', 'enero de 2027', '1 de enero de 2027', 'vie.'],
  ['ja-JP', '2027年1月', '2027年1月1日', '金'],
  ['ko-KR', '2027년 1월', '2027년 1월 1일', '금'],
  ['ro-RO', 'ianuarie 2027', '1 ianuarie 2027', 'vin'],
  ['ru-RU', 'январь 2027 г.', '1 января 2027\u00a0г.', 'пт'],
  ['zh-TW', '2027年1月', '2027年1月1日', '週五'],
])('%s names months and days as its readers do', async (culture, month, day, weekday) => {
  await speak(culture);
  const date = new Date(2027, 0, 1);
  expect(I18nService.formatMonth(date)).toBe(month);
  expect(I18nService.formatDate(date, dateFormats.dateWithMonthName)).toBe(day);
  expect(I18nService.formatDate(date, dateFormats.dayNameShort)).toBe(weekday);
});

// The short month is a number in Czech and Finnish but an abbreviation in Romanian.
test.each([
  ['cs-CZ', '29. 12. 2026', '29. 12. 2026 9:05'],
  ['fi-FI', '29.12.2026', '29.12.2026, klo 09.05'],
  ['ro-RO', '29 dec. 2026', '29 dec. 2026 9:05'],
])('%s writes a short date as its readers do', async (culture, day, dayAndTime) => {
  await speak(culture);
  const date = new Date(2026, 11, 29, 9, 5);
  expect(I18nService.formatDate(date, dateFormats.dateWithMonthNameShort)).toBe(day);
  expect(I18nService.formatDate(date, dateFormats.dateTimeWithMonthNameShort)).toBe(dayAndTime);
});

test('days are counted on the calendar, also where clocks change', () => {
  // The night of 29 March has 23 hours in Europe.
  const before = new Date(2026, 2, 28, 12);
  // Adding 24 hours instead of a calendar day would end at 13:00 where the clocks go forward that
  // night.
  const after = I18nService.dateAdd(before, 'days', 1);
  expect(after).toEqual(new Date(2026, 2, 29, 12));
  expect(I18nService.dateDiff(after, before, 'date')).toBe(1);
  // "days" counts whole days gone by, so two minutes across midnight are 0, while
  // isSameTimeInterval with "date" does see two different days. The result is the first date minus
  // the second, hence -2 minutes.
  expect(I18nService.dateDiff('2026-03-28 23:59', '2026-03-29 00:01', 'days')).toBe(0);
  expect(I18nService.dateDiff('2026-03-28 23:59', '2026-03-29 00:01', 'minutes')).toBe(-2);
  expect(I18nService.isSameTimeInterval('2026-03-28 23:59', '2026-03-29 00:01', 'date')).toBe(false);
});

test('a week begins on the day of the culture', async () => {
  await speak('en-GB');
  // Monday is 1 and Sunday 7, so the American week opens with 7.
  expect(I18nService.getWeekDays().map(({ isoWeekday }) => isoWeekday)).toEqual([1, 2, 3, 4, 5, 6, 7]);
  await speak('en-US');
  expect(I18nService.getWeekDays().map(({ isoWeekday }) => isoWeekday)).toEqual([7, 1, 2, 3, 4, 5, 6]);
});

// A time already on the half hour moves on to the next one, and the seconds are kept: 10:07:45
// becomes 10:30:45.
test.each([
  ['10:00:00', '10:30:00'],
  ['10:07:45', '10:30:45'],
  ['10:30:00', '11:00:00'],
])('the next half hour after %s is %s', (time, next) => {
  expect(I18nService.getNearestHalfAnHour(`2026-01-05 ${time}`)).toEqual(new Date(`2026-01-05T${next}`));
});
