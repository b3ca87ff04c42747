import { TaskUtils } from '@/services/agenda/TaskUtils';
import { calendarEventsTypes } from '@/services/domain/calendar';
import { permissions } from '@/services/domain/staff';
import { type CalendarItem, taskStatus, type TaskStatus } from '@/services/domain/tasks';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { dataOf } from '@/services/repository/dataOf';
import type { ToDoViewState } from './toDoViewState';

type Filters = ToDoViewState['filters'];

/** More tasks than anybody does in a day. */
const MOST_TASKS = 50;

const getStaffId = () => RepositoryService.getLoggedStaff().staff?.staffId ?? '';

function getOwnTasks(status: TaskStatus, day: Date | null, onlyWhoIsIn: boolean, { onlyMine }: Filters) {
  const includeRoleTasks =
    !onlyMine && RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts);
  return RepositoryService.getStaffTasks(getStaffId(), day, day, true, onlyWhoIsIn, includeRoleTasks, status);
}

/** The tasks, booked services and classes of today, in the order of the day. */
export async function loadTodoAndClasses(filters: Filters): Promise<CalendarItem[]> {
  const today = new Date();
  const staffId = getStaffId();
  const status = filters.showDoneTasks ? taskStatus.all : taskStatus.toDo;
  const [classes, services, tasks, facilityServices] = await Promise.all([
    RepositoryService.getStaffEvents(staffId, today, today, calendarEventsTypes.class).then(dataOf),
    RepositoryService.getStaffEvents(staffId, today, today, calendarEventsTypes.service).then(dataOf),
    getOwnTasks(status, today, false, filters).then(dataOf),
    RepositoryService.getFacilityServices().then(dataOf),
  ]);
  const items = [
    ...(tasks?.items ?? []).slice(0, MOST_TASKS).map(TaskUtils.mapTask),
    ...TaskUtils.mapServices(services?.eventItems ?? [], facilityServices?.services, !filters.showDoneTasks),
    ...(classes?.eventItems ?? []).map(TaskUtils.mapClass),
  ];
  return items.sort(TaskUtils.sortTasks);
}

/** What was not done in time, with contacts who are in the facility now. */
export async function loadExpiredTasks(filters: Filters): Promise<CalendarItem[]> {
  const tasks = dataOf(await getOwnTasks(taskStatus.expired, null, true, filters));
  return (tasks?.items ?? []).map(TaskUtils.mapTask);
}
