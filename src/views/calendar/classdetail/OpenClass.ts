import { texts } from '@/i18n/texts';
import { type ClassBookingResult, classBookingResults } from '@/services/domain/calendar';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import type { Change } from '@/services/lists/OptimisticState';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { OpenRecord } from '@/services/records/OpenRecord';
import { beforeSaving } from '@/services/repository/beforeSaving';
import { savesInTurn } from '@/services/repository/savesInTurn';
import { sendSurely, sendUnlessDone } from '@/services/repository/sendSurely';

import {
  type ClassAddress,
  type ClassOccurrence,
  type ClassParticipant,
  type ClassPeople,
  isListed,
  withAdded,
  without,
  withTracked,
} from './classOccurrence';
import {
  loadClass,
  loadUsersInPenalty,
  sendBooking,
  sendCheckIn,
  sendParticipation,
  sendRemovalFromWaitingList,
  sendUnbooking,
} from './classRequests';

/** The same class on another day is another record. */
export const nameOf = ({ id, partitionDate }: ClassAddress): string => `class ${id} ${partitionDate}`;

const listsAfterBooking: { [Result in ClassBookingResult]?: keyof ClassPeople } = {
  [classBookingResults.booked]: 'participants',
  [classBookingResults.userAddedToWaitingList]: 'waitingList',
};

export interface ContactToBook {
  userId: string;
  name: string;
  /** They move up from the waiting list. */
  isInWaitingList: boolean;
  /** What is known of somebody who is not on the lists yet. */
  contact?: FacilityUserItem;
}

/** Two saves of one contact go out in their order, also when the screen was left and opened again between them. */
const inTurn = savesInTurn();

/**
 * One occurrence of a class while its screen is open. Changes show at once, and one that is refused takes back itself
 * alone. Whatever it is that changes the number of booked contacts, the other screens hear of it, also after this
 * screen was left.
 */
export class OpenClass extends OpenRecord<ClassOccurrence> {
  private knownEnrolled?: number;
  private usersInPenalty?: Set<string>;
  private countSaving = 0;

  constructor(readonly address: ClassAddress) {
    super(nameOf(address), () => loadClass(address));
    this.state.subscribe(() => this.tellEnrolled(this.loaded.participants.length));
  }

  private tellEnrolled(enrolled: number): void {
    if (enrolled === this.knownEnrolled) return;
    this.knownEnrolled = enrolled;
    const { id, partitionDate } = this.address;
    EventAggregatorService.publishClassUpdated({ id, partitionDate: Number(partitionDate), enrolled });
  }

  /** Checks the contact in, or records that they took part where nobody is checked in. */
  track(userId: string): Promise<void> {
    const send = () =>
      this.loaded.checkInEnabled
        ? sendCheckIn(this.address, userId)
        : sendParticipation(this.address, userId, this.loaded);
    return this.save(withTracked(userId, new Date()), () =>
      this.inTurn(userId, async () => {
        try {
          await sendSurely(send, async () => !!(await this.find(userId))?.participated);
        } catch (error) {
          if (!isOutcomeUnknown(error)) await this.requireListed(userId);
          throw error;
        }
      }),
    );
  }

  unbook(userId: string): Promise<void> {
    const isDone = (found?: ClassParticipant) => !found || found.isInWaitingList;
    return this.save(without('participants', userId), () =>
      this.sendUnlessDone(userId, () => sendUnbooking(this.address, userId), isDone),
    );
  }

  removeFromWaitingList(userId: string): Promise<void> {
    const isDone = (found?: ClassParticipant) => !found?.isInWaitingList;
    return this.save(without('waitingList', userId), () =>
      this.sendUnlessDone(userId, () => sendRemovalFromWaitingList(this.address, userId), isDone),
    );
  }

  /** Colleagues work on the same lists: what they have done meanwhile shows after the last of several quick taps. */
  private async save(change: Change<ClassOccurrence>, send: () => Promise<void>): Promise<void> {
    this.countSaving++;
    await this.attempt(change, send).finally(() => this.countSaving--);
    if (!this.countSaving) void this.readAgain();
  }

  private inTurn<Result>(userId: string, send: () => Promise<Result>): Promise<Result> {
    return inTurn(`${this.name} ${userId}`, send);
  }

  /** A contact as the class has them by now, whatever the screen shows. */
  private async find(userId: string): Promise<ClassParticipant | undefined> {
    const { participants, waitingList } = await loadClass(this.address);
    return [...participants, ...waitingList].find((one) => one.userId === userId);
  }

  /** Fails where a colleague has taken the contact off the lists. */
  private async requireListed(userId: string): Promise<void> {
    if (!(await beforeSaving(this.find(userId)))) throw new PlatformError(t(texts.noLongerBooked));
  }

  private sendUnlessDone(
    userId: string,
    send: () => Promise<void>,
    isDone: (found?: ClassParticipant) => boolean,
  ): Promise<void> {
    return this.inTurn(userId, () => sendUnlessDone(send, async () => isDone(await this.find(userId))));
  }

  /** The list of them is loaded once for the life of the screen. */
  async isInPenalty(userId: string): Promise<boolean> {
    this.usersInPenalty ??= await loadUsersInPenalty();
    return this.usersInPenalty.has(userId);
  }

  /** Gives the platform's verdict. Its lists tell more of the contact once they are read again. */
  async book(
    { userId, contact, isInWaitingList }: ContactToBook,
    note?: string,
  ): Promise<ClassBookingResult | undefined> {
    const now = new Date();
    let result: ClassBookingResult | undefined;
    const isDone = (found?: ClassParticipant) => {
      if (!found || (found.isInWaitingList && isInWaitingList)) return false;
      result = found.isInWaitingList
        ? classBookingResults.userAddedToWaitingList
        : classBookingResults.booked;
      return true;
    };
    await this.attempt(
      (latest) => {
        // The contact shows on it once the platform has answered
        const list = result && listsAfterBooking[result];
        return list && !isListed(latest, { userId, isInWaitingList })
          ? withAdded(list, userId, contact, now)(latest)
          : latest;
      },
      () =>
        this.sendUnlessDone(
          userId,
          async () => {
            if (isInWaitingList) await this.requireListed(userId);
            result = await sendBooking(this.address, userId, note);
          },
          isDone,
        ),
    );
    return result;
  }
}
