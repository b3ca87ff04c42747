import {
  type CalendarItem,
  type CalendarItemUser,
  eventTypes,
  type EventType,
} from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { getApiDate } from '@/services/repository/apiDates';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { hasOldServicesBooking } from './serviceBookingSettings';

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
    const isOldBooking = await hasOldServicesBooking();
    const userIds = getUserIds(item.users);
    const answers = await Promise.allSettled(
      userIds.map(async (userId) => dataOf(await unbook(item, userId, isOldBooking))),
    );
    const refused = answers.find(({ status }) => status === 'rejected') as PromiseRejectedResult | undefined;
    if (refused)
      throw new PartlyUnbooked(
        refused.reason,
        userIds.filter((_, position) => answers[position].status === 'fulfilled'),
      );
  }
}

function unbook(service: CalendarItem, userId: string, isOldBooking: boolean): Promise<ApiResponse> {
  const { id, bookingId, serviceId = '', staffId = '', date, startTime = date } = service;
  if (service.isSingleOccurrence === false && bookingId) {
    return RepositoryService.deleteRecurrentService({ bookingId, userId, doNotRefund: false });
  }
  if (!isOldBooking) return RepositoryService.unbookServiceV2(id, getApiDate(date), userId);
  const partitionDate = I18nService.formatDate(date, dateFormats.apiPartitionDate);
  return RepositoryService.unbookService(
    serviceId,
    partitionDate,
    startTime.getHours(),
    startTime.getMinutes(),
    userId,
    staffId,
  );
}
