import { sameAsNames, type ValueOf } from './tables';
import type { DropOutRiskLevel } from './contacts';
import type { Person } from './person';

export const taskStatus = {
  toDo: 'ToDo',
  done: 'Done',
  expired: 'Expired',
  toDoNotExpired: 'ToDoNotExpired',
  all: 'All',
} as const;
export type TaskStatus = ValueOf<typeof taskStatus>;

export const TaskTypes = sameAsNames(
  'TrainingProgram',
  'Meeting',
  'Message',
  'Talking',
  'Measurement',
  'ActionPlan',
  'Custom',
  'Opportunity',
  'PhysicalActivityTest',
  'AutomaticMessage',
  'Induction',
  'Appointment',
  'GuestPass',
  'InvitationMessage',
  'Campaign',
  'Assessment',
  'CreateOrvantaId',
  'FollowUp',
  'ScheduleActivity',
);
export type TaskTypes = ValueOf<typeof TaskTypes>;

/** The kinds of activity that lists and calendars show. */
export const eventTypes = {
  task: 'task',
  service: 'service',
  class: 'class',
  calendarEvent: 'calendarEvent',
} as const;
export type EventType = ValueOf<typeof eventTypes>;

/** Drawn for an activity without a colour. */
export const defaultActivityColor = '#fff6a2';

/** Where a detail or edit screen returns after its activity was deleted there. */
export const onDeleteGoBackToView = {
  home: 'home',
  taskscalendar: 'taskscalendar',
  contactTasks: 'contactTasks',
} as const;
export type OnDeleteGoBackToView = ValueOf<typeof onDeleteGoBackToView>;

/** One contact of an activity, or an attendee of a phone event. */
export interface CalendarItemUser extends Person {
  userId?: string;
  /** Services only: this participant took part. */
  done?: boolean;
}

/** Whatever can stand in a day: one record for all lists and calendars. Its times are those of the phone. */
export interface CalendarItem {
  id: string;
  /** Services: opens, edits and unbooks a recurring booking. */
  bookingId?: string;
  /** The id before an edit that replaced the booking. */
  oldId?: string;
  type: EventType;
  name: string;
  date: Date;
  /** Missing where it takes the whole day. */
  startTime?: Date;
  endTime?: Date;
  color?: string;
  participants?: number;
  maxParticipants?: number;
  isMultiUserTask?: boolean;
  /** None for a class. */
  users?: CalendarItemUser[];
  /** None for a class. */
  done?: boolean;
  /** A staff id, or "role_" and a role id. */
  assignedToStaff?: string;
  /** YYYYMMDD; none for a task. */
  partitionDate?: number;
  pictureUrl?: string;
  liveEvent?: boolean;
  /** Services: the facility's service that was booked. */
  serviceId?: string;
  /** Services: the staff member whom the booking belongs to. */
  staffId?: string;
  /** Services: false for one occurrence of a recurring booking. */
  isSingleOccurrence?: boolean;
  /** Classes only. */
  bookingAvailable?: boolean;
  /** Phone events only. */
  spansMultipleDays?: boolean;
}

export interface EnrolledMember {
  userId: string;
  taskStatus?: TaskStatus;
  userFullName?: string;
  userPictureUrl?: string;
  facilityUserPictureUrl?: string;
  dorLevel?: DropOutRiskLevel;
  isNew?: boolean;
  facilityUserId?: string;
}

/** A task as the platform gives it: with one member in the record itself, or with several in a list. */
export interface PlatformTask {
  taskId: string;
  libraryTaskTypeId?: string;
  type: TaskTypes;
  subTaskType?: string;
  name: string;
  color?: string;
  /** A staff id, or "role_" and a role id. */
  assignedToStaff?: string;
  assignedToStaffFullName?: string;
  /** "YYYY-MM-DD" */
  dueDate: string;
  inATimeFrame?: boolean;
  startHour?: number;
  startMinute?: number;
  endHour?: number;
  endMinute?: number;
  isMultiUserTask?: boolean;
  maxNumberOfMembers?: number;
  taskStatus: TaskStatus;
  sendReminder?: boolean;
  reminderNotes?: string;
  instructions?: string;
  notes?: string;
  liveEvent?: boolean;
  physicalActivitiesTestTypeId?: string;
  measurementDescriptorId?: string;

  userId?: string;
  userFullName?: string;
  userPictureUrl?: string;
  facilityUserPictureUrl?: string;
  userDorLevel?: DropOutRiskLevel;
  isNew?: boolean;
  facilityUserId?: string;

  enrolledMembers?: EnrolledMember[];
}

/** `numberOfItems`, where the platform sends it, wins over `totalCount`. */
export interface TaskSearchResult {
  items: PlatformTask[];
  totalCount: number;
  numberOfItems?: number;
}

/** Somebody who takes part in an activity. */
export interface ActivityMember extends Person {
  userId: string;
  /** None when the contact could not be found: then it can't be opened. */
  facilityUserId?: string;
  done: boolean;
  /** Why the contact was booked against the rules, and by whom. */
  notes?: string;
  bookedByStaffFirstName?: string;
  bookedByStaffLastName?: string;
}

/** A task with all that only its own page and form show. */
export interface Task
  extends
    CalendarItem,
    Pick<PlatformTask, 'subTaskType' | 'libraryTaskTypeId' | 'assignedToStaffFullName'>,
    Pick<PlatformTask, 'sendReminder' | 'reminderNotes' | 'instructions' | 'notes'>,
    Pick<PlatformTask, 'physicalActivitiesTestTypeId' | 'measurementDescriptorId'> {
  taskType: TaskTypes;
  isMultiUserTask: boolean;
  /** One that takes a single contact has at most one. */
  users: ActivityMember[];
  done: boolean;
}

/** A new one has no id. */
export interface TaskToSave extends Omit<Task, 'id' | 'type' | 'users'> {
  id?: string;
  users: Pick<ActivityMember, 'userId' | 'done'>[];
}

/** A kind of task that the facility offers. */
export interface TaskType {
  id: string;
  taskName: string;
  taskType: TaskTypes;
  color?: string;
  isAssignable?: boolean;
  isAvailable?: boolean;
  maxNumberOfMembers?: number;
  allRoles?: boolean;
  roles?: { id: string }[];
  staffIds?: string[];
  /** In minutes. */
  duration?: number;
  /** From the sub-type's key to its label. */
  taskSubTypes?: Record<string, string>;
}
