import { isOutcomeUnknown } from '@/services/PlatformError';

import { listPlaces, type Place } from './places';
import { type BookedService, BookingRefused, type ParticipantToBook, type ServiceShop } from './serviceShops';

/** One contact's place in an appointment, with all that it takes to book it again. */
export interface Seat extends BookedService {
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
  /** Their other appointments when the move began, by id: these are no places that somebody has given them since. */
  besides?: string[];
  /** No answer came to the last request: they have `seat`, or nothing. */
  isUncertain?: boolean;
  /** Somebody else has given them another hour since, or cancelled them: nobody moves them then. */
  isLeftAlone?: boolean;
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
export const isOnTheWay = ({ seat, wanted, former, isUncertain, isLeftAlone }: Attendee): boolean =>
  !isLeftAlone && (!!isUncertain || (!seat && !!wanted && !!former));

/** Whoever takes somebody out at the same time gives them another hour in the next moment. */
const A_MOMENT_MS = 1000;

interface Course {
  /** Whether that hour may still be left or taken. */
  isOpen?: (seat: Seat) => boolean;
  /** Gets where everybody stands before each step: the app may be closed during any. */
  onStep?: (attendees: Attendee[]) => Promise<void>;
}

/**
 * Gives everybody the seat that they shall have. All leave the old ones before anybody takes a new one: they may stand in
 * each other's way. Who can't leave stays, who is refused gets the old seat back, and whom somebody else has taken or placed
 * meanwhile is left alone. What comes out can be handed in again, also with other wishes, once `locate` has looked where
 * everybody is by then.
 */
export async function reseat(
  attendees: Attendee[],
  { book, unbook }: Pick<ServiceShop, 'book' | 'unbook'>,
  { isOpen = () => true, onStep }: Course = {},
): Promise<Attendee[]> {
  let latest = attendees.map(({ reason: _, ...one }): Attendee => one);
  /** Something went wrong, and that has taken its time: somebody else may have placed them meanwhile. */
  let isInDoubt = false;
  const lookAgain = async () => {
    await new Promise((resolve) => setTimeout(resolve, A_MOMENT_MS));
    latest = await locate(latest).catch(() => latest);
    isInDoubt = false;
  };

  const leave = async (attendee: Attendee, seat: Seat): Promise<Attendee> => {
    try {
      const unbookedBy = await unbook(seat, attendee.userId);
      isInDoubt ||= unbookedBy === 'most likely us';
      return { ...attendee, seat: undefined, former: seat, isLeftAlone: unbookedBy === 'somebody else' };
    } catch (reason) {
      return isOutcomeUnknown(reason)
        ? { ...attendee, former: seat, isUncertain: true, reason }
        : { ...attendee, reason };
    }
  };

  const take = async (attendee: Attendee, seat: Seat): Promise<Attendee> => {
    try {
      const { id = '', bookingId } = await book(seat, seat.participant);
      return { ...attendee, seat: { ...seat, id, bookingId, isSingleOccurrence: true } };
    } catch (error) {
      const reason = attendee.reason ?? error;
      if (isOutcomeUnknown(error))
        return { ...attendee, seat: { ...seat, id: '', bookingId: undefined }, isUncertain: true, reason };
      isInDoubt ||= !!attendee.former && !(error instanceof BookingRefused);
      return { ...attendee, reason };
    }
  };
  const takeWanted = (one: Attendee) =>
    !one.seat && one.wanted && isOpen(one.wanted) ? take(one, one.wanted) : one;

  const steps: ((attendee: Attendee) => Attendee | Promise<Attendee>)[] = [
    (one) =>
      one.seat && !hasWanted(one) && isOpen(one.seat) && isOpen(one.wanted ?? one.seat)
        ? leave(one, one.seat)
        : one,
    takeWanted,
    // They have given up their hour: one hiccup must not cost them the new one
    (one) => (one.former && !(one.reason instanceof BookingRefused) ? takeWanted(one) : one),
    (one) => (!one.seat && one.wanted && one.former && isOpen(one.former) ? take(one, one.former) : one),
  ];
  for (const step of steps) {
    if (isInDoubt) await lookAgain();
    await onStep?.(latest);
    latest = await Promise.all(latest.map((one) => (one.isLeftAlone ? one : step(one))));
  }
  if (latest.some(({ isLeftAlone }) => isLeftAlone)) await lookAgain();
  return latest;
}

/** Looks where everybody is by now who had a seat, or may have one. */
export function locate(attendees: Attendee[]): Promise<Attendee[]> {
  const seatsOf = ({ seat, former, wanted }: Attendee) => [seat, former, wanted].flatMap((one) => one ?? []);
  const staffIds = attendees.flatMap(seatsOf).map(({ staffId }) => staffId);
  const days = new Map<string, Promise<Place[]>>();
  const listDay = ({ serviceId, startTime }: Seat) => {
    const day = `${serviceId} ${startTime.toDateString()}`;
    const places = days.get(day) ?? listPlaces(serviceId, startTime, staffIds);
    days.set(day, places);
    return places;
  };
  return Promise.all(
    attendees.map(async (attendee) => {
      const { userId, seat, former, besides } = attendee;
      if (!former && (!seat || isSettled(attendee))) return attendee;
      const days = await Promise.all(seatsOf(attendee).map(listDay));
      const places = days.flat().filter((one) => one.userId === userId);
      const found = findSeat(
        attendee,
        places.filter(({ id }) => !besides?.includes(id)),
      );
      const others = places.map(({ id }) => id).filter((id) => id !== found.seat?.id);
      return { ...attendee, isUncertain: false, besides: besides ?? others, ...found };
    }),
  );
}

const isAt = (place: Place, { serviceId, staffId, startTime }: Seat) =>
  place.serviceId === serviceId &&
  place.staffId === staffId &&
  minuteOf(place.startTime) === minuteOf(startTime);

/**
 * They are where the last request left them, or where they shall be. If they stand anywhere else, somebody has placed them
 * there since. That may also be the hour that they had given up: booked again, it has another id.
 */
function findSeat(
  { seat, former, wanted, isUncertain, isLeftAlone }: Attendee,
  places: Place[],
): Pick<Attendee, 'seat' | 'isLeftAlone'> {
  const sit = (at: Seat, { id, bookingId }: Place) => ({ seat: { ...at, id, bookingId } });
  const own = seat && places.find((place) => isAt(place, seat) && (!seat.id || place.id === seat.id));
  if (own) return sit(seat, own);
  const reached = wanted && places.find((place) => isAt(place, wanted));
  if (reached) return sit(wanted, reached);

  const given = former ?? (isUncertain ? undefined : seat);
  const [other] = places;
  if (given && other) return { seat: { ...given, ...other }, isLeftAlone: true };
  return { seat: undefined, isLeftAlone: isLeftAlone || (!!seat && !isUncertain) };
}
