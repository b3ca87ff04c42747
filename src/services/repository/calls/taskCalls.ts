/*
 * Lists, saves and closes tasks, and lists the calendar's appointments. Task lists are cut by
 * `from` and `to` and ask for tasks of several users as one entry; `isMultiUserTask` is then
 * passed along when such an entry is marked or deleted. The appointment lists come from the
 * calendar service instead, as reads with a query, and are paged by `pager` and `pageSize`.
 * Nothing is cached here, so a list asked for after a change is requested anew.
 */
import { calendarEventsTypes } from '@/services/domain/calendar';
import {
  taskStatus,
  type PlatformTask,
  type TaskSearchResult,
  type TaskStatus,
  type TaskType,
} from '@/services/domain/tasks';
import { getApiDate } from '@/services/repository/apiDates';
import type { SaveTaskRequest } from '@/services/repository/mappers/taskMappers';
import { platform, signedIn, url } from '@/services/repository/platform';

/** The calendar service's word for tasks among its events. */
const appointmentKinds = [calendarEventsTypes.service, 'Task'];

/** A task that has lost its time of day says so. */
const noTimes = { startHourTime: null, startMinuteTime: null, endHourTime: null, endMinuteTime: null };

export const taskCalls = {
  // A null date stays null in the body instead of being formatted. `from` and `to` fall back with
  // `??`, so that 0, the start of a list, is sent as 0 and only a missing value becomes null.
  // `onlyMine` is turned round into `allStaff`.
  getStaffTasks: (
    staffId: string,
    dateFrom: Date | null,
    dateTo: Date | null,
    onlyMine: boolean,
    onlyWhoIsIn: boolean,
    includeRoleTasks: boolean | null,
    statusFilter: TaskStatus,
    sortType?: string,
    from?: number,
    to?: number,
  ) =>
    platform.request<TaskSearchResult>({
      url: url.facility`/core/staff/${staffId}/Tasks`,
      body: {
        dateFrom: dateFrom && getApiDate(dateFrom),
        dateTo: dateTo && getApiDate(dateTo),
        allStaff: !onlyMine,
        onlyWhoIsIn,
        includeRoleTasks,
        groupMultiUserTasks: true,
        statusFilter,
        sortType,
        from: from ?? null,
        to: to ?? null,
      },
    }),

  // Here the page is required, and there are no dates to limit the list by.
  getContactTasks: (
    facilityUserId: string,
    statusFilter: TaskStatus,
    sortType: string | undefined,
    from: number,
    to: number,
  ) =>
    platform.request<TaskSearchResult>({
      url: url.facility`/core/facilityuser/${facilityUserId}/Tasks`,
      body: { statusFilter, groupMultiUserTasks: true, sortType, from, to },
    }),

  // The filter works only when both flags are set. With either one off the list is returned as it
  // came, types that can't be assigned included.
  getTaskTypes: (showOnlyAssignable: boolean, showOnlyAvailable: boolean, onlyOrvantaTaskType: boolean) =>
    platform.request({
      url: url.core`/core/facility/${signedIn.facilityId}/LibraryTaskTypeItems`,
      body: { showOnlyAssignable, showOnlyAvailable, onlyOrvantaTaskType },
      // Among the maker's own types the platform also sends those that nobody can be given.
      mapper: (types: TaskType[]) =>
        showOnlyAssignable && onlyOrvantaTaskType ? types.filter((type) => type.isAssignable) : types,
    }),

  getTaskDetail: (taskId: string) =>
    platform.request<PlatformTask>({ url: url.facility`/core/task/${taskId}/Details` }),

  // Asked for apart from the details: `getTaskDetail` doesn't bring these values by its declared
  // type.
  getTaskExtendedData: (taskId: string) =>
    platform.request<{ extendedData?: Record<string, string> }>({
      url: url.facility`/core/task/${taskId}/ExtendedData`,
    }),

  // The order of the spreads matters. The null times come first, so times in `task` replace them:
  // a task with only a start at 9:30 sends 9 and 30, and null for both end fields. `subType` comes
  // last and carries the value of `subTaskType`.
  saveTask: (task: SaveTaskRequest) =>
    platform.request<{ task: PlatformTask }>({
      url: url.facility`/core/facility/${signedIn.facilityId}/SaveTask`,
      body: { ...noTimes, ...task, subType: task.subTaskType },
    }),

  markTaskAsDone: (taskId: string, done: boolean, isMultiUserTask?: boolean) =>
    platform.request({
      url: url.facility`/core/task/${taskId}/markasdone`,
      body: { done, isMultiUserTask },
    }),

  deleteTask: (taskId: string, isMultiUserTask?: boolean) =>
    platform.request({
      url: url.facility`/core/task/${taskId}/delete`,
      body: { isMultiUserTask },
    }),

  // Asks for services and tasks in one list, so `pager` and `pageSize` count the two kinds
  // together.
  getStaffAppointmentsList: (
    onlyMine: boolean,
    onlyWhosIn: boolean,
    includeTasksForRoles: boolean,
    statusFilter: string,
    sortTypes: string,
    pager: number,
    pageSize: number,
  ) =>
    platform.request({
      method: 'get',
      url: url.calendar`/v2/pro/calendarevent/staffCalendarEvents`,
      query: {
        calendarEventTypes: appointmentKinds,
        sortTypes,
        statusFilter,
        onlyMine,
        onlyWhosIn,
        includeTasksForRoles,
        pager,
        pageSize,
      },
    }),

  // `done` picks one of two statuses, so finished and open appointments take two calls.
  getContactAppointmentsList: (userId: string, done: boolean, pager: number, pageSize: number) =>
    platform.request({
      method: 'get',
      url: url.calendar`/v2/pro/calendarevent/userCalendarEvents`,
      query: {
        userId,
        calendarEventTypes: appointmentKinds,
        statusFilter: done ? taskStatus.done : taskStatus.toDo,
        pager,
        pageSize,
      },
    }),
};
