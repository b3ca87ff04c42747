import { isOutcomeUnknown } from '@/services/PlatformError';
import { beforeSaving } from '@/services/repository/beforeSaving';

import type { FindBookings } from './appointments';
import {
  type BookedService,
  BookingRefused,
  type ParticipantToBook,
  type ServiceShop,
  type ServiceToBook,
} from './serviceShops';

/** One contact's place in an appointment, with all that it takes to book it again. */
export interface Seat extends Omit<BookedService, keyof ServiceToBook>, ServiceToBook {
  participant: ParticipantToBook;
  /** What the user is told of it. */
  serviceName?: string;
  staffName?: string;
}

/** Somebody whom a save concerns: where they are booked, and where they shall be. */
export interface Attendee {
  userId: string;
  name: string;
  /** None: they are booked nowhere. */
  seat?: Seat;
  /** None: they leave. */
  wanted?: Seat;
  /** What they have given up for the wanted seat, and get back when they can't have that. */
  former?: Seat;
  /** No answer came to the last request: they have `seat`, or nothing. */
  isUncertain?: boolean;
  /** Their booking was cancelled elsewhere. */
  isGone?: boolean;
  /** Why they don't have what was wanted. */
  reason?: unknown;
}

const minuteOf = (time?: Date) => time && Math.floor(time.getTime() / 60_000);

const slotOf = ({ serviceId, staffId, startTime, endTime }: Seat): string =>
  [serviceId, staffId, minuteOf(startTime), minuteOf(endTime)].join(' ');

/** As far as anybody knows, they have what they should have. */
export const hasWanted = ({ seat, wanted }: Pick<Attendee, 'seat' | 'wanted'>): boolean =>
  seat && wanted ? slotOf(seat) === slotOf(wanted) : !seat && !wanted;

export const isSettled = (attendee: Attendee): boolean => hasWanted(attendee) && !attendee.isUncertain;

/** They have given up their hour and have no other one yet, or nobody knows. Another try can go on from there. */
export const isOnTheWay = ({ seat, wanted, former, isUncertain, isGone }: Attendee): boolean =>
  !!isUncertain || (!seat && !!wanted && !!former && !isGone);

/**
 * Gives everybody the seat that they shall have. All leave the old ones before anybody takes a new one: they may stand in
 * each other's way. Who can't leave stays, and who is refused gets the old seat back. What comes out can be handed in
 * again, also with other wishes, to go on from there. `onLocated` gets what is about to be done, before any of it is.
 */
export async function reseat(
  attendees: Attendee[],
  shop: Pick<ServiceShop, 'book' | 'unbook'>,
  findBookings: FindBookings,
  onLocated?: (attendees: Attendee[]) => Promise<void>,
): Promise<Attendee[]> {
  const leave = async (attendee: Attendee, seat: Seat): Promise<Attendee> => {
    try {
      await shop.unbook(seat, attendee.userId);
      return { ...attendee, seat: undefined, former: seat };
    } catch (reason) {
      return isOutcomeUnknown(reason)
        ? { ...attendee, former: seat, isUncertain: true, reason }
        : { ...attendee, reason };
    }
  };

  const take = async (attendee: Attendee, seat: Seat): Promise<Attendee> => {
    let silence: unknown;
    const book = () =>
      shop.book(seat, seat.participant).catch((error: unknown) => {
        if (isOutcomeUnknown(error)) silence = error;
        throw error;
      });
    try {
      const { id = '', bookingId } = await book().catch((error: unknown) => {
        // They have given up their hour: one lost request must not cost them the new one
        if (!attendee.former || error instanceof BookingRefused) throw error;
        return book();
      });
      return { ...attendee, seat: { ...seat, id, bookingId, isSingleOccurrence: true } };
    } catch (error) {
      // Once it may have been booked, a refusal can mean that it was
      const reason = attendee.reason ?? silence ?? error;
      return silence ? { ...attendee, seat, isUncertain: true, reason } : { ...attendee, reason };
    }
  };

  const steps: ((attendee: Attendee) => Attendee | Promise<Attendee>)[] = [
    (one) => (one.seat && !hasWanted(one) ? leave(one, one.seat) : one),
    (one) => (!one.seat && one.wanted ? take(one, one.wanted) : one),
    (one) => (!one.seat && one.wanted && one.former ? take(one, one.former) : one),
  ];
  let latest = await locate(attendees, findBookings);
  await onLocated?.(latest);
  for (const step of steps) latest = await Promise.all(latest.map((one) => (one.isGone ? one : step(one))));
  return latest;
}

/** Looks where those are who have to move, or of whom nobody knows. Some may have been cancelled meanwhile. */
function locate(attendees: Attendee[], findBookings: FindBookings): Promise<Attendee[]> {
  const answers = new Map<string, ReturnType<FindBookings>>();
  const ask = (seat: Seat) => {
    const slot = slotOf(seat);
    const answer = answers.get(slot) ?? beforeSaving(findBookings(seat));
    answers.set(slot, answer);
    return answer;
  };
  return Promise.all(
    attendees.map(async ({ reason: _, ...attendee }): Promise<Attendee> => {
      const { userId, seat, former, wanted, isUncertain } = attendee;
      if (isSettled(attendee) || !(seat || isUncertain)) return attendee;
      for (const place of isUncertain ? [seat, former, wanted] : [seat]) {
        if (!place) continue;
        // Without its service and staff member nobody can look for it: then the booking stands as it was loaded
        if (!place.serviceId || !place.staffId) return attendee;
        const ids = (await ask(place)).get(userId);
        if (ids) return { ...attendee, seat: { ...place, ...ids }, isUncertain: false };
      }
      return { ...attendee, seat: undefined, isUncertain: false, isGone: !isUncertain };
    }),
  );
}
