/*
 * Checks the date grid and the selection that moves over it. The grid tests pin its range, its
 * midnights and the first day of its weeks, which depends on the culture. The selection tests
 * start from a date, move by a day index or a week index, and compare the date, its time and the
 * resulting positions in one line of text.
 */
import { inTimeZone } from '@/services/agenda/testing/inTimeZone';
import { dateFormats, I18nService } from '@/services/I18nService';

import { createDateGrid } from './dateGrid';
import { selectDate, selectDay, selectWeek } from './selection';

const write = (date: Date | undefined) => I18nService.formatDate(date, dateFormats.apiDateTime);
const day = (date: Date | undefined) => I18nService.formatDate(date, dateFormats.apiDate);

// The culture is shared state, and some tests switch it to en-US: without this the later ones
// would begin their weeks on Sunday.
afterEach(() => I18nService.init());

describe('the date grid', () => {
  // Both grids begin twelve months before the current one, on the first of that month.
  it.each([
    ['2027-01-01', 24, '2026-01-01', '2027-12-31'],
    ['2026-03-15', 25, '2025-03-01', '2027-03-31'],
  ])('made on %s has %i months, from %s to %s', (now, count, first, last) => {
    const grid = createDateGrid(new Date(`${now}T15:30:00`));
    expect(grid.months).toHaveLength(count);
    expect([day(grid.firstSelectableDate), day(grid.lastSelectableDate)]).toEqual([first, last]);
    // Days are filled in before the first selectable date to complete its week, but none after the
    // last.
    expect(day(grid.days.at(-1))).toBe(last);
    expect(grid.weeks.flat()).toEqual(grid.days);
  });

  it('holds each day once, at its midnight, also where clocks change', () => {
    const { days, months } = createDateGrid(new Date('2026-03-15T15:30:00'));
    const written = days.map(write);
    // Fewer distinct dates than days would mean that a 25-hour day was counted twice.
    expect(new Set(written.map((text) => text.slice(0, 10))).size).toBe(days.length);
    expect(written.filter((text) => !text.endsWith('00:00:00'))).toEqual([]);
    // March 2026 begins on a Sunday: its first week is February's last
    expect(months[12]!.weeks.map(([monday]) => day(monday).slice(5))).toEqual([
      '02-23',
      '03-02',
      '03-09',
      '03-16',
      '03-23',
      '03-30',
    ]);
  });

  // In Beirut the clocks skip midnight on 29 March 2026, a Sunday. Weeks of en-US begin on Sunday,
  // so that day opens the grid, and days counted on from its 01:00 must not keep that hour.
  it('goes on at midnight after a first day without one', async () => {
    await I18nService.init({ supportedCultures: ['en-US'], currentCulture: 'en-US' });
    // The dates are also written inside the callback, so that they are read in the same time zone.
    const [first, ...others] = inTimeZone('Asia/Beirut', () =>
      createDateGrid(new Date(2027, 3, 15)).days.map(write),
    );
    expect(first).toBe('2026-03-29 01:00:00');
    // Thirty days are enough: the grid reaches past the next March, when midnight is skipped
    // again.
    expect(others.slice(0, 30).filter((text) => !text.endsWith('00:00:00'))).toEqual([]);
  });

  it('begins its weeks where the culture does', async () => {
    const firstDays = () => createDateGrid(new Date('2026-03-15')).weeks.map(([first]) => first!.getDay());
    expect(new Set(firstDays())).toEqual(new Set([1]));
    await I18nService.init({ supportedCultures: ['en-US'], currentCulture: 'en-US' });
    expect(new Set(firstDays())).toEqual(new Set([0]));
  });
});

describe('the selection', () => {
  // The first day is Monday, 24 February 2025, five days before the first that can be chosen
  const grid = createDateGrid(new Date('2026-03-15T15:30:00'));
  // The afternoon time shows whether a move keeps the time of day.
  const at = (date: string) => selectDate(grid, new Date(`${date}T15:30:00`));
  const summary = ({ selectedDate, selectedWeek, selectedMonth }: ReturnType<typeof at>) =>
    `${write(selectedDate).slice(0, 16)}, week ${selectedWeek}, month ${selectedMonth}`;

  // 16 March 2026 is 385 days after the grid's first day, and 385 / 7 gives week 55. Month 0 is
  // March 2025, so March 2026 is 12. Days before it still count as month 0.
  it.each([
    ['the next day', '2026-03-15', 1, '2026-03-16 15:30, week 55, month 12'],
    ['across the change of clocks', '2026-03-28', 1, '2026-03-29 15:30, week 56, month 12'],
    ['into another month', '2026-03-31', 1, '2026-04-01 15:30, week 57, month 13'],
    ['before the first month', '2025-03-01', -2, '2025-02-27 15:30, week 0, month 0'],
  ])('moves to %s', (_, from, step, expected) => {
    const selection = at(from);
    expect(summary(selectDay(grid, selection, selection.selectedDateIndex + step))).toBe(expected);
  });

  // 30 to 31 March stays in month 12, so the list keeps 20; 1 April is in month 13, and the list
  // follows.
  it('leaves the month list where it was turned to, until the day leaves its month', () => {
    const turned = { ...at('2026-03-30'), selectedMonth: 20 };
    const next = selectDay(grid, turned, turned.selectedDateIndex + 1);
    expect(next.selectedMonth).toBe(20);
    expect(selectDay(grid, next, next.selectedDateIndex + 1).selectedMonth).toBe(13);
  });

  // From 25 March 2026, 56 weeks back is 26 February 2025, before the first selectable date. From
  // 28 March, 53 weeks on is 3 April 2027, after the last. Both give way to the nearest limit,
  // whose midnight replaces 15:30.
  it.each([
    ['the next one', '2026-03-25', 57, '2026-04-01 15:30, week 57, month 13'],
    [
      'the first one, of which only the end can be chosen',
      '2026-03-25',
      0,
      '2025-03-01 00:00, week 0, month 0',
    ],
    [
      'the last one, of which only the start can be chosen',
      '2026-03-28',
      109,
      '2027-03-31 00:00, week 109, month 24',
    ],
    ['the selected one', '2026-03-25', 56, '2026-03-25 15:30, week 56, month 12'],
  ])('moves by weeks: %s', (_, from, week, expected) => {
    expect(summary(selectWeek(grid, at(from), week))).toBe(expected);
  });
});
