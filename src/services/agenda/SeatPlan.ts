import { getId } from '@/services/CommonUtils';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { askUntilAnswered } from '@/services/lists/askUntilAnswered';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { holdSession, savesInTurn } from '@/services/repository/savesInTurn';

import { findBookings } from './appointments';
import { describeSeat, explainBookings } from './bookingNotices';
import { type Attendee, isOnTheWay, isSettled, reseat } from './seats';
import { getServiceShop } from './serviceShops';

const getOwnPrefix = () => {
  const { facilityId, user } = RepositoryService.session;
  return `seatPlan_${facilityId}_${user?.id}`;
};

/**
 * Brings people from seat to seat. The session may end on the way, or the system close the app: so the phone keeps what is
 * under way, for who has begun it and in which facility, and `finishSeatPlans` goes on from there.
 */
export class SeatPlan {
  constructor(private readonly item = `${getOwnPrefix()}_${getId()}`) {}

  async carryOut(attendees: Attendee[]): Promise<Attendee[]> {
    const keep = (located: Attendee[]) => this.keep(located);
    const after = await reseat(attendees, await getServiceShop(), findBookings, keep);
    if (!after.some(isOnTheWay)) await this.forget();
    return after;
  }

  /** What is to come, unless nobody gives up an hour for another one. A phone that can't keep it stops no save. */
  async keep(attendees: Attendee[]): Promise<void> {
    const moving = attendees.filter((attendee) => !attendee.isGone && !isSettled(attendee));
    if (!moving.some(({ seat, former, wanted }) => wanted && (seat ?? former))) return this.forget();
    await RepositoryService.session
      .persistItem(this.item, JSON.stringify(moving))
      .catch(LoggingService.error);
  }

  async forget(): Promise<void> {
    await RepositoryService.session.deletePersistedItem(this.item).catch(LoggingService.error);
  }

  /** Tries until the platform has said where everybody stands, or until somebody else is signed in. */
  settle(attempt: () => Promise<Attendee[]>, onSettled: (attendees: Attendee[]) => void): void {
    const requireSession = holdSession();
    const settle = async () => {
      const attendees = await attempt();
      requireSession();
      if (attendees.some(({ isUncertain }) => isUncertain)) throw new PlatformError();
      await this.forget();
      if (attendees.length) onSettled(attendees);
    };
    askUntilAnswered(async () => {
      try {
        requireSession();
      } catch {
        return;
      }
      await inTurn(this.item, settle);
    });
  }

  /** Goes on with what the phone has kept. */
  finish(): void {
    this.settle(async () => {
      const attendees = await this.read();
      return attendees.length ? this.carryOut(attendees) : [];
    }, tellLeftBehind);
  }

  /** How far they came nobody knows: they are looked for wherever they may be. */
  private async read(): Promise<Attendee[]> {
    const text = await RepositoryService.session.getPersistedItem(this.item);
    return parseAttendees(text).map((attendee) => ({
      ...attendee,
      former: attendee.seat ?? attendee.former,
      isUncertain: true,
    }));
  }
}

const inTurn = savesInTurn();

const times = ['date', 'startTime', 'endTime'];

/** A damaged record counts as absent. */
function parseAttendees(text = '[]'): Attendee[] {
  try {
    return JSON.parse(text, (key, value) => (times.includes(key) ? new Date(value) : value));
  } catch {
    return [];
  }
}

/** Names whoever has not come along; no screen shows which activity is meant. */
function tellLeftBehind(attendees: Attendee[]): void {
  EventAggregatorService.publishServiceErrored('');
  const context = { date: new Date(), staffId: RepositoryService.session.staff?.staffId };
  const notice = explainBookings(attendees, { ...context, isShared: true });
  const wanted = attendees.find((attendee) => attendee.wanted)?.wanted;
  if (notice && wanted)
    NotificationService.showErrorSticky(`${wanted.serviceName}, ${describeSeat(wanted, context)}\n${notice}`);
}

async function finishSeatPlans(): Promise<void> {
  const plans = await RepositoryService.getItemsWithPrefix(getOwnPrefix());
  plans.forEach(({ key }) => new SeatPlan(key).finish());
}

/** While somebody is signed in to a facility: finishes what they had to leave there unfinished. */
export function followSeatPlans(): () => void {
  const finish = () => void finishSeatPlans().catch(LoggingService.error);
  finish();
  return EventAggregatorService.follow({ userAuthenticatedInFacility: finish });
}
