/*
 * Builds the types, staff, contacts and forms that the tests share. The builders spread their last
 * argument over the defaults, so a test states just what matters to it. Dates made with at fall on
 * one fixed day unless the hours run past it.
 */
import type { StaffMember } from '@/services/domain/staff';
import type { TaskTypes } from '@/services/domain/tasks';

import type { ActivityContact, ActivityLists, ActivityType, ActivityForm } from './ActivityForm';
import { operatorOfStaff } from './operators';

/** For tests: a small facility and a form that can be saved. */

export const task = (taskName: string, rest: object = {}): ActivityType => ({
  id: taskName,
  appointmentType: 'task',
  taskType: taskName as TaskTypes,
  taskName,
  text: taskName,
  isAvailable: true,
  allRoles: true,
  maxNumberOfMembers: 1,
  ...rest,
});

/**
 * Unlike a task it is tied to the role coach, so canBeDoneBy accepts sofia and refuses tom.
 */
export const service = (taskName: string, rest: object = {}): ActivityType => ({
  id: taskName,
  appointmentType: 'service',
  taskName,
  text: taskName,
  isAvailable: true,
  roles: [{ id: 'coach' }],
  maxNumberOfMembers: 1,
  duration: 60,
  ...rest,
});

const staff = (staffId: string, role: string, enable = true): StaffMember => ({
  staffId,
  firstName: staffId,
  lastName: 'Lind',
  roles: [{ id: role, name: role }],
  enable,
});

export const [away, sofia, tom] = [
  staff('away', 'coach', false),
  staff('sofia', 'coach'),
  staff('tom', 'desk'),
];

/**
 * Sofia stands last on purpose for a search by role: tom has another one and away is not enabled,
 * so both must be passed over.
 */
export const lists: ActivityLists = {
  types: [],
  roles: [
    { id: 'coach', name: 'Coach' },
    { id: 'desk', name: 'Desk' },
  ],
  staffs: [tom, away, sofia],
  keepsEnd: true,
};

export const contact = (id: string, rest: Partial<ActivityContact> = {}): ActivityContact => ({
  id,
  name: id,
  initials: '',
  done: false,
  ...rest,
});

/**
 * Months count from 0, so 2 is March. Hours above 23 roll over: at(38) is 14:00 on 11 March.
 */
export const at = (hours: number, minutes = 0) => new Date(2027, 2, 10, hours, minutes);

export const form = (rest: Partial<ActivityForm> = {}): ActivityForm => ({
  activityType: task('Talking'),
  operator: operatorOfStaff(sofia),
  members: [contact('ada')],
  done: false,
  date: at(14, 10),
  setTime: false,
  remind: false,
  remindNotes: '',
  instructions: '',
  notes: '',
  liveEvent: false,
  ...rest,
});
