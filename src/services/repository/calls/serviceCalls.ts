/*
 * Reads, books, changes and cancels services. The newer calls take a `Date` and split it here into
 * a date and a time of day, while the older pair expects the caller to have done so and sends the
 * facility's id along. Two kinds of id are in use: detail, update and recurrent delete go by the
 * booking's id, whereas the calls with an `eventId` go by the booked occurrence. Apart from the
 * cached list of services, the calls keep nothing between them.
 */
import type { FacilityService, ServiceBookingResult, ServiceUpdate } from '@/services/domain/calendar';
import { getApiDate, getApiPartitionDate } from '@/services/repository/apiDates';
import { mapGetServiceDetailResponse } from '@/services/repository/mappers/calendarMappers';
import { cachedFor2Hours, platform, signedIn, url } from '@/services/repository/platform';

/**
 * Hours and minutes are those of the device's time zone, and seconds are dropped: 09:05:40 gives
 * `startHour` 9 and `startMinutes` 5.
 */
const startOf = (time: Date) => ({ startHour: time.getHours(), startMinutes: time.getMinutes() });
/**
 * Has field names of its own, so that start and end can be spread into the same body without one
 * overwriting the other.
 */
const endOf = (time: Date) => ({ endHour: time.getHours(), endMinutes: time.getMinutes() });

/** Booked services. Facilities on the older booking are served by `bookService` and `unbookService`. */
export const serviceCalls = {
  // The answer may be up to two hours old, so a service just added to the facility can be absent
  // from it.
  getFacilityServices: () =>
    platform.request<{ services?: FacilityService[] }>({
      url: url.facility`/core/facility/${signedIn.facilityId}/services`,
      options: cachedFor2Hours,
    }),

  // Takes the id of the booking, not the `eventId` that the notes and participation calls below
  // expect.
  getServiceDetail: (bookingId: string) =>
    platform.request({
      method: 'get',
      url: url.booking`/pro/services/${bookingId}`,
      mapper: mapGetServiceDetailResponse,
    }),

  // With `onlyNotesChanged` the spread gets `false` and adds nothing: date, times and
  // `doNotRefund` are then absent from the body. Otherwise all of them go together. A move to
  // 18:30 until 19:15 sends 18 and 30 as the start, 19 and 15 as the end, with `doNotRefund` false
  // unless it was given. The notes and instructions are sent in both cases.
  updateService: (update: ServiceUpdate) =>
    platform.request({
      method: 'put',
      url: url.booking`/pro/services/${update.bookingId}`,
      body: {
        userId: update.userId,
        conflictNotes: update.contactNotes,
        ...(!update.onlyNotesChanged && {
          doNotRefund: update.doNotRefund ?? false,
          partitionDate: getApiPartitionDate(update.date),
          ...startOf(update.startTime),
          ...endOf(update.endTime),
        }),
        notes: update.notes,
        instructions: update.instructions,
      },
      // Both ids are taken from the answer and not from `update`, so a caller should go on with
      // these.
      mapper: (booked: { calendarEventId: string; calendarEventBookingId: string }) => ({
        id: booked.calendarEventId,
        bookingId: booked.calendarEventBookingId,
      }),
    }),

  deleteRecurrentService: ({
    bookingId,
    userId,
    doNotRefund,
  }: {
    bookingId: string;
    userId: string;
    /**
     * Passed on as it is, even when undefined; `updateService` fills in false instead.
     */
    doNotRefund?: boolean;
  }) =>
    platform.request({
      method: 'delete',
      url: url.booking`/pro/services/${bookingId}`,
      body: { userId, doNotRefund },
      // The body of the answer is dropped, so the data tells nothing about what was deleted.
      mapper: () => true,
    }),

  /** Answers with the rules that stand against the booking. */
  canBookService: (
    serviceCatalogId: string,
    start: Date,
    userId: string,
    staffId: string,
    liveEvent?: boolean,
  ) =>
    platform.request<{ status?: string[] }>({
      method: 'get',
      url: url.calendar`/v2/pro/service/CanBook`,
      query: {
        serviceCatalogId,
        date: getApiDate(start),
        ...startOf(start),
        userId,
        staffId,
        liveEvent,
      },
    }),

  // `start` supplies both the date and the time of day. Without an `end`, null or undefined,
  // spreading it adds no fields at all and the request names no end time. Of a given `end` only
  // hour and minutes are sent, not its date. The optional arguments go by their order, several
  // neighbours share a type, and the compiler won't notice two of them swapped.
  bookServiceV2: (
    serviceCatalogId: string,
    start: Date,
    userId: string,
    staffId: string,
    notes?: string,
    instructions?: string,
    participated?: boolean,
    liveEvent?: boolean,
    end?: Date | null,
    participantNotes?: string,
  ) =>
    platform.request<ServiceBookingResult>({
      url: url.calendar`/v2/pro/service/book`,
      body: {
        serviceCatalogId,
        staffId,
        date: getApiDate(start),
        ...startOf(start),
        liveEvent,
        notes,
        instructions,
        userId,
        participated,
        participantNotes,
        ...(end && endOf(end)),
      },
    }),

  /** `partitionDate`: "YYYYMMDD". */
  bookService: (
    serviceId: string,
    partitionDate: string,
    startHour: number,
    startMinutes: number,
    userId: string,
    staffId: string,
    notes?: string,
    instructions?: string,
    participated?: boolean,
    liveEvent?: boolean,
  ) =>
    platform.request<ServiceBookingResult>({
      url: url.facility`/core/service/${serviceId}/Book`,
      body: {
        facilityId: signedIn.facilityId,
        partitionDate,
        startHour,
        startMinutes,
        userId,
        staffId,
        notes,
        instructions,
        participated,
        liveEvent,
      },
    }),

  /** `partitionDate`: "YYYYMMDD". */
  unbookService: (
    serviceId: string,
    partitionDate: string,
    startHour: number,
    startMinutes: number,
    userId: string,
    staffId: string,
  ) =>
    platform.request<{ result?: string }>({
      url: url.facility`/core/service/${serviceId}/UnBook`,
      body: {
        facilityId: signedIn.facilityId,
        partitionDate,
        startHour,
        startMinutes,
        userId,
        staffId,
      },
    }),

  /** `eventId`: the booked occurrence. `day`: "YYYY-MM-DD". */
  unbookServiceV2: (eventId: string, day: string, userId: string) =>
    platform.request<{ result?: string }>({
      url: url.calendar`/v2/pro/Service/Unbook`,
      body: { partitionDate: day, serviceId: eventId, userId, doNotRefund: false },
    }),

  // Both texts are sent each time, and a missing one goes as an empty text. Whoever changes only
  // the notes must therefore pass the present instructions too.
  updateServiceNotesAndInstructions: (eventId: string, notes?: string, instructions?: string) =>
    platform.request({
      url: url.calendar`/v2/pro/service/UpdateNotesAndInstructions`,
      body: { serviceId: eventId, notes: notes || '', instructions: instructions || '' },
    }),

  /** `day`: "YYYY-MM-DD" or YYYYMMDD. `participationsStatus`: from a member's user id to whether they took part. */
  updateServiceContactsParticipations: (
    eventId: string,
    day: string | number,
    participationsStatus: Record<string, boolean>,
  ) =>
    platform.request({
      url: url.calendar`/v2/pro/service/UpdateContactsParticipations`,
      body: { serviceId: eventId, partitionDate: day, participationsStatus },
    }),

  /** The free start times of a day ("YYYY-MM-DD"); `staffId` may be "role_" and a role id. */
  getServiceAvailabilites: (serviceId: string, day: string, staffId: string, liveEvent?: boolean) =>
    platform.request<{ availabilities?: { startHour: number; startMinutes: number }[] }>({
      url: url.calendar`/v1/core/service/${serviceId}/Availability`,
      body: {
        facilityId: signedIn.facilityId,
        day,
        onlyTheseStaffs: [staffId],
        liveEvent,
      },
    }),
};
