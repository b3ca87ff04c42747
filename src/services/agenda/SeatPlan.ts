import { DateUtils } from '@/services/DateUtils';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { whenAnswered } from '@/services/connection';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isOfEndedSession, PlatformError } from '@/services/PlatformError';
import { beforeSaving } from '@/services/repository/beforeSaving';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { holdSession, savesInTurn } from '@/services/repository/savesInTurn';

import { describeSeat, explainBookings } from './bookingNotices';
import { type Attendee, isOnTheWay, isSettled, locate, reseat, type Seat } from './seats';
import { getServiceShop } from './serviceShops';

const prefix = 'seatPlan';

const getOwnPrefix = () => {
  const { facilityId, user } = RepositoryService.session;
  return `${prefix}_${facilityId}_${user?.id}_`;
};

/** Two moves may be about the same people: one waits until the other has come as far as it can. */
const inTurn = savesInTurn();

/**
 * Brings people from seat to seat. The session may end on the way, or the system close the app: so the phone keeps what is
 * under way, for who has begun it and in which facility, and `followSeatPlans` goes on from there.
 */
export class SeatPlan {
  /** By their names, plans are in the order in which they were made. */
  constructor(private readonly name = getOwnPrefix() + Date.now()) {}

  /** As the user has just asked for it. */
  carryOut(attendees: Attendee[]): Promise<Attendee[]> {
    return inTurn(prefix, async () => {
      const shop = await beforeSaving(getServiceShop());
      const found = await beforeSaving(locate(attendees));
      return this.keepWhileOnTheWay(await reseat(found, shop, { onStep: this.keep }));
    });
  }

  /** Where everybody is by now whom a move has left on the way. */
  async locate(attendees: Attendee[]): Promise<Attendee[]> {
    return this.keepWhileOnTheWay(await beforeSaving(locate(attendees)));
  }

  /**
   * The same without anybody waiting for it: tries until the platform has said where everybody stands, or until somebody
   * else is signed in. An hour that begins meanwhile is neither left nor taken any more; one that had begun when the user
   * `asked` was meant as it is.
   */
  async complete(attendees: Attendee[], asked = new Date(0)): Promise<void> {
    const requireSession = holdSession();
    const isOpen = ({ startTime }: Seat) => startTime > new Date() || startTime < asked;
    let latest = attendees;
    const move = async () => {
      await this.keep(latest);
      latest = await locate(latest);
      latest = await reseat(latest, await getServiceShop(), { isOpen, onStep: this.keep });
      requireSession();
      if (latest.some(({ isUncertain }) => isUncertain))
        throw new PlatformError('', { isOutcomeUnknown: true });
    };
    try {
      await whenAnswered(async () => {
        requireSession();
        await inTurn(prefix, move);
      });
    } catch (reason) {
      if (isOfEndedSession(reason)) return;
      latest = latest.map((one) => {
        const { userId, name, wanted, isUncertain } = one;
        return isUncertain ? { userId, name, wanted, reason } : { ...one, reason };
      });
    }
    await this.forget();
    tellLeftBehind(latest);
  }

  /** What is to come, unless nobody gives up an hour for another one. A phone that can't keep it stops no save. */
  private readonly keep = async (attendees: Attendee[]): Promise<void> => {
    const moving = attendees.filter((attendee) => !attendee.isLeftAlone && !isSettled(attendee));
    const givesUpAnHour = ({ seat, former, wanted, isUncertain }: Attendee) =>
      wanted && (former ?? (!isUncertain && seat));
    if (!moving.some(givesUpAnHour)) return this.forget();
    await RepositoryService.session
      .persistItem(this.name, JSON.stringify(moving))
      .catch(LoggingService.error);
  };

  /** Whoever has arrived may be cancelled later: the next start must not book them again. */
  private async keepWhileOnTheWay(attendees: Attendee[]): Promise<Attendee[]> {
    if (!attendees.some(isOnTheWay)) await this.forget();
    return attendees;
  }

  async forget(): Promise<void> {
    await RepositoryService.session.deletePersistedItem(this.name).catch(LoggingService.error);
  }
}

const times = ['date', 'startTime', 'endTime'];

/** Nobody knows how far they came. A damaged record counts as absent. */
function readAttendees(text: string): Attendee[] {
  try {
    const kept: Attendee[] = JSON.parse(text, (key, value) =>
      times.includes(key) ? new Date(value) : value,
    );
    return kept.map((one) => ({
      ...one,
      former: one.isUncertain ? one.former : (one.seat ?? one.former),
      isUncertain: true,
    }));
  } catch {
    return [];
  }
}

/** Names whoever is not where they should be; no screen shows which activity is meant. */
function tellLeftBehind(attendees: Attendee[]): void {
  const ids = attendees.flatMap(({ seat, former }) => [seat?.id ?? '', former?.id ?? '']);
  new Set(ids).forEach(EventAggregatorService.publishServiceErrored);
  const context = { date: new Date(), staffId: RepositoryService.session.staff?.staffId };
  const notice = explainBookings(attendees, { ...context, isShared: true });
  const wanted = attendees.find((attendee) => attendee.wanted)?.wanted;
  if (notice && wanted)
    NotificationService.showErrorSticky(`${wanted.serviceName}, ${describeSeat(wanted, context)}\n${notice}`);
}

const isPast = ({ seat, former, wanted }: Attendee) =>
  [seat, former, wanted].every((one) => !one || DateUtils.countDays(one.startTime, new Date()) > 0);

/**
 * Goes on with what whoever is signed in had to leave unfinished. The names of members don't stay on the phone when the day
 * has passed: then anybody in their facility hears where they are.
 */
async function completeKeptPlans(): Promise<void> {
  const requireSession = holdSession();
  const { facilityId, user } = RepositoryService.session;
  const kept = await RepositoryService.getItemsWithPrefix(prefix);
  for (const { key, value } of kept.sort((a, b) => a.key.localeCompare(b.key))) {
    requireSession();
    const plan = new SeatPlan(key);
    const attendees = readAttendees(value);
    const isOver = attendees.every(isPast);
    if (key.startsWith(getOwnPrefix()) || (isOver && key.startsWith(`${prefix}_${facilityId}_`))) {
      await plan.complete(attendees);
    } else if (isOver) {
      await plan.forget();
      // Nobody can look for them from another facility
      if (key.includes(`_${user?.id}_`)) tellLeftBehind(attendees);
    }
  }
}

/** While somebody is signed in to a facility: finishes what they had to leave there unfinished. */
export function followSeatPlans(): () => void {
  const complete = () => void completeKeptPlans().catch(LoggingService.error);
  complete();
  return EventAggregatorService.follow({ userAuthenticatedInFacility: complete });
}
