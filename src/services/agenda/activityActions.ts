import {
  type CalendarItem,
  type CalendarItemUser,
  eventTypes,
  type EventType,
} from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import type { PagedRows } from '@/services/lists/PagedRows';
import { settlesWithin } from '@/services/settlesWithin';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { savesInTurn } from '@/services/repository/savesInTurn';
import { whenSaved } from '@/services/repository/whenSaved';

import { withDone, without } from './activityChanges';
import { activityKinds, getUserIds } from './activityKinds';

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

interface Options {
  /** The home tab tells the other screens of a deleted task once the platform has agreed, all others at once. */
  isHome: boolean;
  /** They are those of this contact: nobody else is marked in an appointment, or leaves a deleted one. */
  userId?: string;
}

/** Two saves of one activity go out in their order, also from different screens. */
export const inActivityTurn = savesInTurn();

/** Resolves when the platform has answered the changes made so far, or those of one activity. */
export const whenActivitiesAreSaved = inActivityTurn.whenIdle;

/** How long a screen that opens waits for ticks under way, before it loads without them. */
const PATIENCE_MS = 1000;

export const areActivitiesSaved = (id?: string): Promise<boolean> =>
  settlesWithin(PATIENCE_MS, whenActivitiesAreSaved(id));

/** Ticks and deletes the activities of a list. A change shows at once, and goes back alone when it is refused. */
export function activityActions(list: PagedRows<CalendarItem>, { isHome, userId }: Options) {
  const ownDeletions = new WeakSet<CalendarItem>();
  const find = (id: string) => list.getCurrent().rows.find((row) => row.id === id);

  return {
    async markAsDone(...[id, done, isMultiUserTask, type, date, all = []]: Parameters<MarkTaskAsDone>) {
      const { mark } = activityKinds[type];
      if (!mark) return;
      const isAlone = !!userId && type === eventTypes.service;
      const users = isAlone ? all.filter((user) => user.userId === userId) : all;
      const tellOthers = (isDone: boolean) =>
        EventAggregatorService.publishTaskDoneChanged({
          taskId: id,
          done: isDone,
          userIds: getUserIds(users),
        });
      tellOthers(done);
      try {
        if (!isHome && !find(id)) throw new Error(`Activity ${id} has left the list`);
        await whenSaved(
          list.attempt(withDone(id, done), () =>
            inActivityTurn(id, () => mark({ ...find(id), id, isMultiUserTask, date, users }, done)),
          ),
          // Somebody else may have been there
          () => isAlone && EventAggregatorService.publishServiceErrored(id),
        );
      } catch (error) {
        // The contacts' counts have moved with the tick: they go back, too
        const isSaved = error instanceof PlatformError && error.isSavedAfterAll;
        if (isSaved) void isSaved.then((answer) => answer || tellOthers(!done));
        else tellOthers(!done);
        if (isHome && type === eventTypes.task) NotificationService.showGeneralFailure(error);
        else NotificationService.showFailure(error);
      }
    },

    async delete(id: string) {
      const item = find(id);
      const remove = item && activityKinds[item.type].delete;
      if (!remove) return;
      const isLeft = !!userId && item.type === eventTypes.service;
      const tellOthers = () => {
        ownDeletions.add(item);
        EventAggregatorService.publishTaskDeleted(item);
      };
      if (!isHome && !isLeft) tellOthers();
      try {
        await whenSaved(
          list.attempt(without(id), () => inActivityTurn(id, () => remove(item, userId))),
          () => {
            if (isLeft) EventAggregatorService.publishServiceErrored(id);
            else if (isHome && item.type === eventTypes.task) tellOthers();
          },
        );
      } catch (error) {
        if (item.type === eventTypes.service) {
          // Some of its people may be unbooked all the same: every screen looks who is left
          EventAggregatorService.publishServiceErrored(id);
          NotificationService.showFailure(error);
        } else NotificationService.showGeneralFailure(error);
      }
    },

    /** The item of a "taskDeleted" that this list has published itself: the platform may still refuse it. */
    isOwnDeletion: (item: CalendarItem): boolean => ownDeletions.has(item),
  };
}
