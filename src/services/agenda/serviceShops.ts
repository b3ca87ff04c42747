import { serviceBookingResults } from '@/services/domain/calendar';
import { dateFormats, I18nService } from '@/services/I18nService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { getApiDate } from '@/services/repository/apiDates';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { holdSession } from '@/services/repository/savesInTurn';
import { sendSurely, sendUnlessDone } from '@/services/repository/sendSurely';

import { type BookingIds, findBookings } from './places';
import { hasOldServicesBooking } from './serviceBookingSettings';

export interface ServiceToBook {
  serviceId: string;
  staffId: string;
  startTime: Date;
  /** None where the staff member's own timetable says how long it takes. */
  endTime?: Date;
  notes?: string;
  instructions?: string;
  liveEvent?: boolean;
}

/** An appointment as it stands on the platform. */
export interface BookedService extends ServiceToBook {
  /** Of the calendar event. */
  id: string;
  /** Opens a booking of a series. */
  bookingId?: string;
  isSingleOccurrence?: boolean;
  date: Date;
}

export interface ParticipantToBook {
  userId: string;
  participated?: boolean;
  /** Why the contact is booked against the rules. The older shop keeps none. */
  notes?: string;
}

/** The platform did not book the contact, and gives its reason as one of `serviceBookingResults`, or another word. */
export class BookingRefused extends PlatformError {
  constructor(readonly result: string) {
    super();
  }
}

/** Who has taken a contact out: most likely we where no answer came, and they are gone. */
export type UnbookedBy = 'us' | 'somebody else' | 'most likely us';

/** Both calls reject when the platform does not do it. */
export interface ServiceShop {
  /** Otherwise an appointment takes as long as its service always does. */
  keepsEnd: boolean;
  /** Gives the ids that the appointment has from then on. */
  book(service: ServiceToBook, participant: ParticipantToBook): Promise<Partial<BookingIds>>;
  unbook(service: BookedService, userId: string): Promise<UnbookedBy>;
}

const olderShop: ServiceShop = {
  keepsEnd: false,

  async book({ serviceId, staffId, startTime, notes, instructions, liveEvent }, { userId, participated }) {
    const answer = dataOf(
      await RepositoryService.bookService(
        serviceId,
        I18nService.formatDate(startTime, dateFormats.apiPartitionDate),
        startTime.getHours(),
        startTime.getMinutes(),
        userId,
        staffId,
        notes,
        instructions,
        participated,
        liveEvent,
      ),
    );
    requireBooked(answer?.result);
    return { id: answer?.calendarEventId, bookingId: answer?.calendarEventBookingId };
  },

  async unbook({ serviceId, staffId, date, startTime }, userId) {
    const answer = dataOf(
      await RepositoryService.unbookService(
        serviceId,
        I18nService.formatDate(date, dateFormats.apiPartitionDate),
        startTime.getHours(),
        startTime.getMinutes(),
        userId,
        staffId,
      ),
    );
    return requireUnbooked(answer?.result);
  },
};

const newerShop: ServiceShop = {
  keepsEnd: true,

  async book(service, { userId, participated, notes }) {
    const answer = dataOf(
      await RepositoryService.bookServiceV2(
        service.serviceId,
        service.startTime,
        userId,
        service.staffId,
        service.notes,
        service.instructions,
        participated,
        service.liveEvent,
        service.endTime,
        notes,
      ),
    );
    requireBooked(answer?.result);
    return { id: answer?.serviceId, bookingId: answer?.calendarEventBookingId };
  },

  async unbook({ id, date }, userId) {
    const answer = dataOf(await RepositoryService.unbookServiceV2(id, getApiDate(date), userId));
    return requireUnbooked(answer?.result);
  },
};

/** An answer of another kind leaves open what was done. */
function readVerdict(result?: unknown): string {
  if (typeof result !== 'string') throw new PlatformError('', { isOutcomeUnknown: true });
  return result;
}

function requireBooked(result?: unknown): void {
  const verdict = readVerdict(result);
  if (verdict !== serviceBookingResults.booked) throw new BookingRefused(verdict);
}

function requireUnbooked(result?: unknown): UnbookedBy {
  if (readVerdict(result) === serviceBookingResults.failed) throw new PlatformError();
  return 'us';
}

const isBookedAlready = (error: unknown) =>
  error instanceof BookingRefused && error.result === serviceBookingResults.userAlreadyBooked;

/**
 * Books and unbooks one contact at a time, the way the facility does it. Where the answer got lost, and where a second
 * try finds the work done, it looks at what the platform holds: nobody is booked twice, and no booking is reported as
 * missing that is there. Of a long job, whatever is left when somebody else is signed in is not done.
 */
export async function getServiceShop(): Promise<ServiceShop> {
  const shop = (await hasOldServicesBooking()) ? olderShop : newerShop;
  const requireSession = holdSession();
  return {
    keepsEnd: shop.keepsEnd,

    async book(service, participant) {
      let booking: Partial<BookingIds> | undefined;
      const find = async () => (booking = (await findBookings(service)).get(participant.userId));
      const book = async () => {
        requireSession();
        try {
          booking = await shop.book(service, participant);
        } catch (error) {
          if (!isBookedAlready(error) || !(await find().catch(() => undefined))) throw error;
        }
      };
      await sendSurely(book, async () => !!(await find()));
      return booking ?? {};
    },

    async unbook(service, userId) {
      const isGone = async () => !(await findBookings(service)).has(userId);
      requireSession();
      let unbookedBy: UnbookedBy = 'us';
      const unbook = async () => {
        try {
          unbookedBy = await endBooking(shop, service, userId);
        } catch (error) {
          unbookedBy = isOutcomeUnknown(error) ? 'most likely us' : 'somebody else';
          throw error;
        }
      };
      await sendUnlessDone(unbook, isGone);
      return unbookedBy;
    },
  };
}

/** A booking of a series ends in its own way. */
async function endBooking(shop: ServiceShop, service: BookedService, userId: string): Promise<UnbookedBy> {
  const { bookingId, isSingleOccurrence } = service;
  if (isSingleOccurrence !== false || !bookingId) return shop.unbook(service, userId);
  dataOf(await RepositoryService.deleteRecurrentService({ bookingId, userId, doNotRefund: false }));
  return 'us';
}
