/*
 * Shows a contact's activities page by page, those to do or those done. The chosen tab is state
 * here and goes three ways: to the header, to the search, and to `showsDone`, so that what is
 * fetched and what is taken in from other screens follow the same choice.
 */
import { useState } from 'react';

import { TaskList } from '@/components/tasklist/TaskList';
import { sortOrder } from '@/services/domain/platform';
import { onDeleteGoBackToView, taskStatus } from '@/services/domain/tasks';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { ContactTaskListHeader, type ContactTaskFilter } from './ContactTaskListHeader';
import { usePagedActivities } from './usePagedActivities';

/** The activities of one contact, in two tabs. */
export function ContactTasksContainer({ route }: ScreenProps<MainRoutes, 'contactTasks'>) {
  const { contactId, userId } = route.params;
  // A record, so that a tap on the tab that shows loads it anew too
  const [filters, setFilters] = useState<{ preference: ContactTaskFilter }>({ preference: taskStatus.toDo });
  const { preference } = filters;

  const activities = usePagedActivities({
    filters,
    showsDone: preference === taskStatus.done,
    userId,
    // `!!` makes an activity without users count as not listed. A bare `undefined` would mean that
    // the platform alone knows, and a new activity would then cause a reading anew.
    lists: ({ users }) => !!users?.some((user) => user.userId === userId),
    search: ({ start, end }) =>
      RepositoryService.getContactTasks(contactId, preference, sortOrder.desc, start, end),
  });

  return (
    <TaskList
      {...activities}
      header={
        <ContactTaskListHeader
          contactId={contactId}
          preference={preference}
          onFilterChange={(field) => setFilters({ preference: field })}
        />
      }
      isForSingleContact
      editDeletionGoBackTo={onDeleteGoBackToView.contactTasks}
    />
  );
}
