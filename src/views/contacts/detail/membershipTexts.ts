/*
 * Words the dates of a membership and tells whether it has ended. Every function reads its day
 * through readDay, so a missing day is handled alike: it reads as "None" and never counts as
 * expired.
 */
import { texts } from '@/i18n/texts';
import { DateUtils } from '@/services/DateUtils';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';

const readDay = (day: string | undefined) => readApiDate(day, dateFormats.apiDate);

export const getMembershipDay = (day: string | undefined): string =>
  I18nService.formatDate(readDay(day), dateFormats.dateWithMonthNameShort) || t(texts.none);

export function getMembershipDayWithAge(day: string | undefined): string {
  const date = readDay(day);
  // On 10 March, 5 March gives "5 Mar 2027 (5 dd)". Without a date there is no age and no
  // brackets.
  const age = date && DateUtils.getLastInteractionDateFromNow(date);
  return getMembershipDay(day) + (age ? ` (${age})` : '');
}

/** The last day itself still counts. */
export function hasMembershipExpired(expiresOn: string | undefined): boolean {
  const lastDay = readDay(expiresOn);
  // The last day gives 0 and is still valid, the day after gives 1.
  return !!lastDay && DateUtils.countDays(lastDay, new Date()) > 0;
}
