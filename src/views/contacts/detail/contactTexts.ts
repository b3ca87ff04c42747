/*
 * Turns the raw fields of a contact into what the pages show: a person, dates read from the
 * platform's formats, and short texts. Missing dates and aspirations have their own outcome, so
 * callers need not check for them first.
 */
import { texts } from '@/i18n/texts';
import type { AspirationMap, FacilityUserDetail } from '@/services/domain/contacts';
import { type Person, toPerson } from '@/services/domain/person';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';

/**
 * Fields of the contact are spread last and win over fields of the same name in its user.
 */
export const getPerson = ({ user, ...contact }: FacilityUserDetail): Person =>
  toPerson({ ...user, ...contact });

export const readLastInteraction = ({ lastInteractionDate }: FacilityUserDetail): Date | undefined =>
  readApiDate(lastInteractionDate, dateFormats.apiDateTime);

/** Since when the contact is in the building, or the day of the last visit. */
export function getLastVisitText({ lastVisitDate, isInFacility }: FacilityUserDetail): string {
  const lastVisit = readApiDate(lastVisitDate, dateFormats.apiDateTimeOffset);
  // Without a readable visit there is nothing to format, even if the contact is marked as in the
  // building.
  if (!lastVisit) return t(texts.none);
  return isInFacility
    ? I18nService.formatDateFromNow(lastVisit)
    : I18nService.formatDate(lastVisit, dateFormats.dateWithMonthNameShort);
}

/** What drives the contact most, and next. */
export function getMainAspirations({
  aspirations = [],
  mainAspiration,
  secondaryAspiration,
}: AspirationMap): string {
  const nameOf = (type?: string) => aspirations.find(({ aspirationType }) => aspirationType === type)?.name;
  // A second aspiration that is not in the list adds no comma: "Move" and "Shape" give "Move,
  // Shape", "Move" alone stays "Move".
  const second = nameOf(secondaryAspiration);
  return (nameOf(mainAspiration) ?? '') + (second ? `, ${second}` : '');
}
