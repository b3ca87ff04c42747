/*
 * Checks that an all-day event of the phone becomes one calendar item for each day it covers.
 */
import { dateFormats, I18nService } from '@/services/I18nService';

import { mapPhoneEvent } from './loadPhoneEvents';

// Up to 23:59:59 makes nearly 72 hours, which round to 3 days; 23 hours round to 1, and no length
// is raised to 1.
it.each([
  ['as midnights in UTC', '2026-03-28T00:00:00Z', '2026-03-31T00:00:00Z', ['28', '29', '30']],
  ['up to the last second', '2026-03-28T00:00:00', '2026-03-30T23:59:59', ['28', '29', '30']],
  ['of the day on which the clocks change', '2026-03-29T00:00:00', '2026-03-30T00:00:00', ['29']],
  ['without a length', '2026-03-28T00:00:00', '2026-03-28T00:00:00', ['28']],
])('what takes whole days, given %s, shows on each of them', (_, startDate, endDate, days) => {
  const items = mapPhoneEvent({ id: '1', title: 'Holiday', allDay: true, startDate, endDate });
  expect(items.map(({ date }) => I18nService.formatDate(date, dateFormats.dayOfMonth))).toEqual(days);
});
