import { isOwnActivity, loadClasses, loadServices, loadTasks } from '@/services/agenda/activityKinds';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { DateUtils } from '@/services/DateUtils';
import { permissions } from '@/services/domain/staff';
import { type CalendarItem, type EventType, taskStatus } from '@/services/domain/tasks';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ToDoViewState } from './toDoViewState';

type Filters = ToDoViewState['filters'];

/** More tasks than anybody does in a day. */
const MOST_TASKS = 50;

const mayIncludeRoles = ({ onlyMine }: Filters) =>
  !onlyMine && RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts);

/** The tasks, booked services and classes of today, in the order of the day. */
export async function loadTodoAndClasses(filters: Filters): Promise<CalendarItem[]> {
  const today = new Date();
  const staffId = RepositoryService.getLoggedStaffId();
  const { showDoneTasks } = filters;
  const loads: Record<Exclude<EventType, 'calendarEvent'>, Promise<CalendarItem[]>> = {
    task: loadTasks(staffId, today, today, {
      status: showDoneTasks ? taskStatus.all : taskStatus.toDo,
      includeRoleTasks: mayIncludeRoles(filters),
    }).then((tasks) => tasks.slice(0, MOST_TASKS)),
    service: loadServices(staffId, today, today, !showDoneTasks),
    class: loadClasses(staffId, today, today),
  };
  const items = await Promise.all(Object.values(loads));
  return items.flat().sort(TaskUtils.sortTasks);
}

/** Whether a new activity is one of them. */
export const isOfToday = (added: CalendarItem, filters: Filters): boolean =>
  DateUtils.isToday(added.date) && isOwnActivity(added, mayIncludeRoles(filters));

/** What was not done in time, with contacts who are in the facility now. */
export const loadExpiredTasks = (filters: Filters): Promise<CalendarItem[]> =>
  loadTasks(RepositoryService.getLoggedStaffId(), null, null, {
    status: taskStatus.expired,
    onlyWhoIsIn: true,
    includeRoleTasks: mayIncludeRoles(filters),
  });
