import { whenActivitiesAreSaved } from '@/services/agenda/activityActions';
import { useEvents } from '@/services/useEvents';

import {
  isSameAssignment,
  staffsOf,
  withActivity,
  withInteractionNow,
  withoutActivity,
  withStaffs,
} from './contactChanges';
import type { OpenContact } from './OpenContact';

/** Keeps the open page true to what other screens change. */
export function useContactNews(contactId: string, contact: OpenContact): void {
  /** Lists tell of a tick and of a deletion before the platform has agreed. */
  const readOnceSaved = () => void whenActivitiesAreSaved().then(contact.readAgain);

  useEvents({
    taskAdded: (task) => contact.update(withActivity({ ...task, wasDone: true })),
    taskUpdated: (task) => contact.update(withActivity(task)),
    taskDeleted(task) {
      contact.update(withoutActivity(task));
      readOnceSaved();
    },
    taskDoneChanged({ done, userIds }) {
      const users = userIds.map((userId) => ({ userId }));
      contact.update(withActivity({ done, wasDone: !done, isMultiUserTask: true, users }));
      readOnceSaved();
    },
    pushOpened: (id) => id === contactId && void contact.readAgain(),
    userTrainingProgramUpdated: () => contact.update(withInteractionNow),
    assignedStaffAdded({ contactId: changed, ...staff }) {
      if (changed !== contactId) return;
      contact.update((data) =>
        withStaffs(data, [...staffsOf(data).filter((other) => !isSameAssignment(staff, other)), staff]),
      );
    },
    contactDataUpdated({ contactId: changed, firstName, lastName, mobilePhoneNumber, phoneNumber }) {
      if (changed !== contactId) return;
      contact.update((data) => ({
        ...data,
        user: { ...data.user, firstName, lastName, mobilePhoneNumber, phoneNumber },
      }));
      // There is more on the page than the news tells
      void contact.readAgain();
    },
  });
}
