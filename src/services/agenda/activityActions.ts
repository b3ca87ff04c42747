import {
  type CalendarItem,
  type CalendarItemUser,
  eventTypes,
  type EventType,
} from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { I18nService } from '@/services/I18nService';
import { serialiseByKey } from '@/services/lists/serialiseByKey';
import { showError } from '@/services/notices';

import { getUserIds, Refusal, sendDeletion, sendDone } from './activityRequests';

/** The activities of a screen. A change shows at once and is taken back, it alone, when `send` rejects. */
export interface ActivityList {
  find(id: string): CalendarItem | undefined;
  attemptDone(id: string, done: boolean, send: () => Promise<void>): Promise<void>;
  attemptRemoval(id: string, send: () => Promise<void>): Promise<void>;
}

/** What a row reports when its tick is tapped. */
export type MarkTaskAsDone = (
  id: string,
  done: boolean,
  isMultiUserTask: boolean | undefined,
  type: EventType,
  date: Date,
  users: CalendarItemUser[] | undefined,
) => void;

/** What a row reports when its delete button is tapped. */
export type DeleteTask = (id: string, isMultiUserTask?: boolean) => void;

/**
 * Ticks and deletes the activities of a list. The home tab (`isHome`) tells the other screens of a deleted task once
 * the platform has agreed, and of an unbooked service never; the lists of all activities tell them at once.
 */
export function activityActions(list: ActivityList, { isHome }: { isHome: boolean }) {
  const inTurn = serialiseByKey();
  const beingDeleted = new Set<string>();

  const report = (error: unknown, isExplained: boolean) =>
    showError((isExplained && error instanceof Refusal && error.message) || I18nService.t('S30'));

  return {
    async markAsDone(...[id, done, isMultiUserTask, type, date, users = []]: Parameters<MarkTaskAsDone>) {
      EventAggregatorService.publishTaskDoneChanged({ taskId: id, done, userIds: getUserIds(users) });
      const send = () => sendDone({ id, done, isMultiUserTask, type, date, users });
      try {
        await list.attemptDone(id, done, () => inTurn(id, send));
      } catch (error) {
        report(error, !isHome || type === eventTypes.service);
      }
    },

    async delete(id: string) {
      const item = list.find(id);
      if (!item) return;
      beingDeleted.add(id);
      if (!isHome) EventAggregatorService.publishTaskDeleted(item);
      try {
        await list.attemptRemoval(id, () => inTurn(id, () => sendDeletion(item)));
        if (isHome && item.type === eventTypes.task) EventAggregatorService.publishTaskDeleted(item);
      } catch (error) {
        report(error, item.type === eventTypes.service);
      } finally {
        beingDeleted.delete(id);
      }
    },

    /** Whether a "taskDeleted" is this list's own, which may still be refused. */
    isBeingDeleted: (id: string): boolean => beingDeleted.has(id),
  };
}
