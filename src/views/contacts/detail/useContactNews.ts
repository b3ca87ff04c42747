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
  useEvents({
    taskAdded: (task) => contact.update(withActivity({ ...task, wasDone: true })),
    taskUpdated: (task) => contact.update(withActivity(task)),
    taskDeleted(task) {
      contact.update(withoutActivity(task));
      // Lists tell of it before the platform has agreed, and nobody tells of a refusal
      void whenActivitiesAreSaved().then(contact.readAgain);
    },
    taskDoneChanged: ({ done, userIds }) =>
      contact.update(
        withActivity({
          done,
          wasDone: !done,
          isMultiUserTask: true,
          users: userIds.map((userId) => ({ userId })),
        }),
      ),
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
    },
  });
}
