/*
 * Carries the class screen's reads and writes to the platform. Loading joins four answers into one
 * occurrence, with the contacts looked up afterwards for the people on the lists. Booking,
 * check-in, participation and removal from the waiting list judge the answer they get, and what
 * doesn't count as an outcome ends in refuse. The PlatformError thrown there tells callers whether
 * the platform may have acted all the same.
 */
import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import {
  type CalendarEventParticipants,
  type CanBookClassResult,
  checkInResults,
  type ClassBookingResult,
  classUnbookingResults,
} from '@/services/domain/calendar';
import { appFilter } from '@/services/domain/platform';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { findContacts } from '@/services/repository/findContacts';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import {
  type ClassAddress,
  type ClassOccurrence,
  type ClassPeople,
  mapDetail,
  mapPeople,
} from './classOccurrence';
import { readClassRules } from './classRules';

const externalBookingKey = 'kvc_thirdpartyclassbooking';

/**
 * The requests run side by side, and one that rejects fails the whole load. The contacts have to
 * wait, because their user ids come from the participants' answer.
 */
export async function loadClass({ id, partitionDate }: ClassAddress): Promise<ClassOccurrence> {
  const [detail, people, settings, classSettings] = await Promise.all([
    RepositoryService.getCalendarEventDetails(id, partitionDate),
    RepositoryService.getCalendarEventParticipants(id, partitionDate),
    RepositoryService.getFacilitySettings(appFilter.kvc, [externalBookingKey]),
    RepositoryService.getFacilityClassSettings(),
  ]);
  // Without the detail there is no class to show, whereas the other three answers have fallbacks:
  // empty lists, rules that are all off, and a class that isn't read-only.
  const occurrence = requireData(detail);
  const rules = readClassRules(dataOf(classSettings));
  return {
    ...mapDetail(occurrence, partitionDate),
    ...rules,
    ...(await addContacts(dataOf(people), rules.checkInEnabled)),
    readOnly: dataOf(settings)?.extendedSettings?.[externalBookingKey] === 'true',
  };
}

/** The lists do without the contacts' pictures and risks when these were never had. */
async function addContacts(
  people: CalendarEventParticipants = {},
  checkInEnabled: boolean,
): Promise<ClassPeople> {
  // One lookup serves both lists, which mapPeople then matches by user id.
  const userIds = [people.participants ?? [], people.waitingList ?? []].flat().map(({ userId }) => userId);
  return mapPeople(people, await findContacts(userIds), checkInEnabled);
}

/**
 * With no answer or no users the set is empty, so nobody counts as in penalty.
 */
export async function loadUsersInPenalty(): Promise<Set<string>> {
  const users = dataOf(await RepositoryService.getClassPenalties())?.users ?? [];
  return new Set(users.map(({ userId }) => userId));
}

export async function checkBooking(
  { id }: ClassAddress,
  date: Date,
  userId: string,
): Promise<CanBookClassResult> {
  return requireData(await RepositoryService.canBookClass({ classId: id, userId, partitionDate: date }));
}

/**
 * Returns refusals such as a full class as normal results, for the caller to put into words. It
 * throws when the answer is neither text nor a boolean.
 */
export async function sendBooking(
  { id, partitionDate }: ClassAddress,
  userId: string,
  note?: string,
): Promise<ClassBookingResult> {
  const result = dataOf(await RepositoryService.bookClass(userId, id, partitionDate, note))?.result;
  return isVerdict(result) ? result : refuse(result);
}

/** An answer of another kind leaves open what the platform has done. */
const isVerdict = <Result>(answer: Result | undefined): answer is Result =>
  ['string', 'boolean'].includes(typeof answer);

/**
 * The return type never lets callers use this as the last branch of an expression. A text or
 * boolean answer marks the outcome as known, undefined marks it as unknown.
 */
function refuse(answer: unknown, message?: string): never {
  throw new PlatformError(message, { isOutcomeUnknown: !isVerdict(answer) });
}

/**
 * Results that aren't listed here still fail, but without a text of their own.
 */
const checkInRefusals: Record<string, TextKey | undefined> = {
  [checkInResults.alreadyCheckedIn]: texts.alreadyCheckedIn,
  [checkInResults.checkInClosed]: texts.checkInClosed,
  [checkInResults.userNotExists]: texts.memberNotInFacility,
};

export async function sendCheckIn({ id, partitionDate }: ClassAddress, userId: string): Promise<void> {
  const result = dataOf(await RepositoryService.checkIn(userId, id, partitionDate));
  if (result === checkInResults.checkedIn) return;
  // A missing result finds no reason here, so refuse gets undefined and reports the outcome as
  // unknown.
  const reason = checkInRefusals[result ?? ''];
  refuse(result, reason && t(reason));
}

/** Where the facility checks nobody in, the class is entered among the contact's activities. */
export async function sendParticipation(
  { id, partitionDate }: ClassAddress,
  userId: string,
  { startTime, endTime, physicalActivityId }: ClassOccurrence,
): Promise<void> {
  // The platform gets the length in seconds and the start with its offset: a class from 18:00 to
  // 19:00 is sent as 3600.
  const answer = dataOf(
    await RepositoryService.trackClass(
      userId,
      id,
      partitionDate,
      I18nService.dateDiff(endTime, startTime, 'seconds'),
      I18nService.formatDate(startTime, dateFormats.apiDateTimeOffset),
      physicalActivityId,
    ),
  );
  // An explicit false is a known refusal, while a missing answer leaves the outcome unknown.
  if (answer?.saveResult !== true) refuse(answer?.saveResult);
}

export async function sendUnbooking({ id, partitionDate }: ClassAddress, userId: string): Promise<void> {
  dataOf(await RepositoryService.unbookClass(userId, id, partitionDate));
}

export async function sendRemovalFromWaitingList(
  { id, partitionDate }: ClassAddress,
  userId: string,
): Promise<void> {
  const result = dataOf(await RepositoryService.removeFromWaitingList(userId, id, partitionDate));
  // Any other result throws, so a caller that gets past this call can count on the removal.
  if (result !== classUnbookingResults.removed) refuse(result);
}
