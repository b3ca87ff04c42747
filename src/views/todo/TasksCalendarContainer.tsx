/*
 * Lists the activities that the staff member's filters ask for. The filters are state here; the
 * flags made from them serve both the search and `lists`, so that new activities are judged by the
 * same rule as fetched ones. What `useDebouncedTicks` returns is spread after the activities and
 * so replaces their properties of the same name.
 */
import { useState } from 'react';

import { TaskList } from '@/components/tasklist/TaskList';
import { isOwnActivity } from '@/services/agenda/activityKinds';
import { permissions } from '@/services/domain/staff';
import { onDeleteGoBackToView, taskStatus } from '@/services/domain/tasks';
import { sortOrder } from '@/services/domain/platform';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { defaultFilters, getTypeFlags } from './taskFilters';
import { TasksCalendarHeader } from './TasksCalendarHeader';
import { useDebouncedTicks } from './useDebouncedTicks';
import { usePagedActivities } from './usePagedActivities';

/** All activities, whatever their day. It opens with the default filters every time. */
export function TasksCalendarContainer() {
  // Read once on mounting; a permission that changes later counts when the screen is opened anew.
  const [canViewAllContacts] = useState(() =>
    RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts),
  );
  const [filters, setFilters] = useState(defaultFilters);
  const { onlyMine, onlyWhoIsIn, includeRoleTasks } = getTypeFlags(filters);

  const activities = usePagedActivities({
    filters,
    showsDone: filters.statusFilter,
    // Who is in is known to the platform alone, hence `undefined`, which makes a new activity
    // cause a reading anew. Otherwise everything belongs here, unless only one's own activities
    // are asked for.
    lists: (item) => (onlyWhoIsIn ? undefined : !onlyMine || isOwnActivity(item, includeRoleTasks)),
    search: ({ start, end }) =>
      RepositoryService.getStaffTasks(
        RepositoryService.getLoggedStaffId(),
        null,
        null,
        onlyMine,
        onlyWhoIsIn,
        includeRoleTasks,
        filters.statusFilter ? taskStatus.done : taskStatus.toDo,
        sortOrder.desc,
        start,
        end,
      ),
  });

  return (
    <TaskList
      {...activities}
      {...useDebouncedTicks(activities, filters)}
      header={
        <TasksCalendarHeader
          filters={filters}
          canViewAllContacts={canViewAllContacts}
          onApplyFilters={setFilters}
        />
      }
      isForCalendar
      editDeletionGoBackTo={onDeleteGoBackToView.taskscalendar}
    />
  );
}
