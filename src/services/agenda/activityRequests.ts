import {
  type CalendarItem,
  type CalendarItemUser,
  eventTypes,
  type EventType,
} from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { getApiDate } from '@/services/repository/apiDates';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { hasOldServicesBooking } from './serviceBookingSettings';

/** The platform said no; the message is its own text for the user, if it gave one. */
export class Refusal extends Error {
  constructor(
    message?: string,
    /** The participants of a service who were unbooked before another one was refused. */
    readonly unbookedUserIds: string[] = [],
  ) {
    super(message);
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
    check(await RepositoryService.markTaskAsDone(id, done, isMultiUserTask));
  } else if (type === eventTypes.service) {
    const participations = Object.fromEntries(getUserIds(users).map((userId) => [userId, done]));
    check(await RepositoryService.updateServiceContactsParticipations(id, getApiDate(date), participations));
  }
}

/** Rejects when the platform does not delete the task, or keeps a participant of the service booked. */
export async function sendDeletion(item: CalendarItem): Promise<void> {
  if (item.type === eventTypes.task) {
    check(await RepositoryService.deleteTask(item.id, item.isMultiUserTask));
  } else if (item.type === eventTypes.service) {
    const isOldBooking = await hasOldServicesBooking();
    const userIds = getUserIds(item.users);
    const answers = await Promise.all(userIds.map((userId) => unbook(item, userId, isOldBooking)));
    const refused = answers.find(isRefused);
    if (refused)
      throw new Refusal(
        refused.getErrorMessage(),
        userIds.filter((_, position) => !isRefused(answers[position])),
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

function check(response: ApiResponse): void {
  if (isRefused(response)) throw new Refusal(response.getErrorMessage());
}

/** A refusal to unbook can also come as a successful answer. */
function isRefused(response: ApiResponse): boolean {
  const { result } = (response.data ?? {}) as { result?: unknown };
  return response.hasErrors() || result === 'Failed';
}
