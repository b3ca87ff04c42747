import { whenActivitiesAreSaved } from '@/services/agenda/activityActions';
import { useEvents } from '@/services/useEvents';

import { type ContactChange, withActivity, withoutActivity } from './contactChanges';
import type { OpenContact } from './OpenContact';

/** Keeps the open page true to what other screens change. */
export function useContactNews(contactId: string, contact: OpenContact): void {
  /**
   * Counts at once what an activity changes. The platform has the last word: it may yet refuse a tick or a deletion,
   * and knows who of several contacts is done, or has left.
   */
  const note = (change: ContactChange) => {
    contact.update(change);
    void whenActivitiesAreSaved().then(contact.readAgain);
  };

  useEvents({
    taskAdded: (task) => note(withActivity({ ...task, wasDone: true })),
    taskUpdated: (task) => note(withActivity(task)),
    taskDeleted: (task) => note(withoutActivity(task)),
    taskDoneChanged({ done, userIds }) {
      const users = userIds.map((userId) => ({ userId }));
      note(withActivity({ done, wasDone: !done, isMultiUserTask: true, users }));
    },
    pushOpened: (id) => id === contactId && void contact.readAgain(),
    // To prescribe may count as an interaction
    userTrainingProgramUpdated: () => void contact.readAgain(),
    contactDataUpdated: (id) => id === contactId && void contact.readAgain(),
  });
}
