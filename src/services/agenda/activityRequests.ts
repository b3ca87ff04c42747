import {
  type CalendarItem,
  type CalendarItemUser,
  eventTypes,
  type EventType,
} from '@/services/domain/tasks';
import { PlatformError } from '@/services/PlatformError';
import { getApiDate } from '@/services/repository/apiDates';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { getServiceShop } from './serviceShops';

/** Of the participants of a service, some are unbooked and another one is not. */
export class PartlyUnbooked extends PlatformError {
  constructor(
    refusal: PlatformError,
    readonly unbookedUserIds: string[],
  ) {
    super(refusal.message, refusal);
  }
}

/** An activity whose tick was tapped, with its new state. */
export interface DoneChange {
  id: string;
  done: boolean;
  isMultiUserTask?: boolean;
  type: EventType;
  date: Date;
  users: CalendarItemUser[];
}

export const getUserIds = (users: CalendarItemUser[] = []): string[] =>
  users.flatMap(({ userId }) => userId ?? []);

/** Rejects when the platform does not take the change. Every participant of a service gets the same mark. */
export async function sendDone({ id, done, isMultiUserTask, type, date, users }: DoneChange): Promise<void> {
  if (type === eventTypes.task) {
    dataOf(await RepositoryService.markTaskAsDone(id, done, isMultiUserTask));
  } else if (type === eventTypes.service) {
    const participations = Object.fromEntries(getUserIds(users).map((userId) => [userId, done]));
    dataOf(await RepositoryService.updateServiceContactsParticipations(id, getApiDate(date), participations));
  }
}

/** Rejects when the platform does not delete the task, or keeps a participant of the service booked. */
export async function sendDeletion(item: CalendarItem): Promise<void> {
  if (item.type === eventTypes.task) {
    dataOf(await RepositoryService.deleteTask(item.id, item.isMultiUserTask));
  } else if (item.type === eventTypes.service) {
    const shop = await getServiceShop();
    const userIds = getUserIds(item.users);
    const answers = await Promise.allSettled(userIds.map((userId) => shop.unbook(item, userId)));
    const refused = answers.find(({ status }) => status === 'rejected') as PromiseRejectedResult | undefined;
    if (refused)
      throw new PartlyUnbooked(
        refused.reason,
        userIds.filter((_, position) => answers[position].status === 'fulfilled'),
      );
  }
}
