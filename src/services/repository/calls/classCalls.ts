/*
 * Reads a facility's class rules and penalties, asks whether a member may book, and books, unbooks
 * or checks members in. Each method builds one request and returns what `platform.request` gives,
 * so no state is kept here. `canBookClass` takes a Date and converts it with `getApiDate`, whereas
 * the booking, participation and tracking calls send `partitionDate` on exactly as the caller
 * gives it. Which address and body `bookClass` uses is decided anew at each call.
 */
import type { CheckInResult, ClassBookingResult, FacilityClassSettings } from '@/services/domain/calendar';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { getApiDate } from '@/services/repository/apiDates';
import { isFacilityEnabledForNewShop } from '@/services/repository/calls/settingsCalls';
import { mapUserCanBookClassResponse } from '@/services/repository/mappers/calendarMappers';
import { cachedFor2Hours, platform, signedIn, url } from '@/services/repository/platform';

/** What becomes of one member in one occurrence of a class. */
const changeParticipation =
  <Answer>(change: string) =>
  (userId: string, classId: string, partitionDate: number | string) =>
    platform.request<Answer>({
      url: url.facility`/core/calendarevent/${classId}/${change}`,
      body: { partitionDate, userId },
    });

export const classCalls = {
  // Needs no `cacheKey` of its own, unlike the groups call with the same options, because the
  // facility id is part of the address.
  getFacilityClassSettings: () =>
    platform.request<FacilityClassSettings>({
      url: url.facility`/core/facility/${signedIn.facilityId}/ClassSettings`,
      options: cachedFor2Hours,
    }),

  // `users` is optional in the answer, so a caller has to treat a missing list like an empty one.
  getClassPenalties: () =>
    platform.request<{ users?: { userId: string }[] }>({
      url: url.facility`/core/facility/${signedIn.facilityId}/GetEventPenalties`,
      body: { onlyUsersInPenalty: true },
    }),

  // The two ids are both strings, so naming them in an object keeps them from being swapped. The
  // positional calls below take `userId` first and `classId` second.
  canBookClass: ({
    classId,
    userId,
    partitionDate,
  }: {
    classId: string;
    userId: string;
    partitionDate: Date;
  }) =>
    platform.request({
      method: 'get',
      url: url.calendar`/v2/pro/class/CanBook`,
      query: { ClassId: classId, UserId: userId, PartitionDate: getApiDate(partitionDate) },
      mapper: mapUserCanBookClassResponse,
    }),

  /** `notes` say why a rule was broken; only facilities on the new shop keep them. */
  bookClass: (userId: string, classId: string, partitionDate: number | string, notes?: string) =>
    platform.request<{ result: ClassBookingResult }>(
      isFacilityEnabledForNewShop()
        ? {
            url: url.calendar`/v2/pro/class/Book`,
            body: { classId, partitionDate, userId, notes },
          }
        : {
            url: url.facility`/core/calendarevent/${classId}/Book`,
            body: { partitionDate, userId },
          },
    ),

  unbookClass: changeParticipation<string>('Unbook'),
  removeFromWaitingList: changeParticipation<string>('RemoveFromWaitingList'),
  checkIn: changeParticipation<CheckInResult>('checkin'),

  /** Enters the class among the member's activities; `seconds` is its duration. */
  trackClass: (
    userId: string,
    classId: string,
    partitionDate: number | string,
    seconds: number,
    performedDate: string,
    physicalActivityId: string | undefined,
  ) =>
    platform.request<{ saveResult?: boolean }>({
      url: url.facility`/training/user/${userId}/TrackClass`,
      body: {
        duration: { name: PhysicalProperty.Duration, value: seconds, um: 'Sec' },
        extData: { kvc_calendareventid: classId, kvc_calendarpartitiondate: partitionDate },
        facilityId: signedIn.facilityId,
        performedDate,
        physicalActivityId,
      },
    }),
};
