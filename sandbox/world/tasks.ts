import { knownRows } from '@/services/domain/testing/knownRows';

import { addDays, type Day } from '../days';
import type { Cast } from './cast';
import type { Facility } from './facilities';
import type { Member } from './members';
import { Random, stableId } from './random';
import { roles, type Role } from './roles';
import type { StaffMember } from './staff';
import type { TaskType } from './taskTypes';

export interface Task {
  taskId: string;
  facilityId: string;
  libraryTaskTypeId: string;
  type: string;
  subTaskType: string;
  name: string;
  color: string;
  /** A staff id, or "role_" and a role id. */
  assignedTo: string;
  day: Day;
  /** In minutes since midnight; none for a task of the whole day. */
  time?: { start: number; end: number };
  maxNumberOfMembers: number;
  members: { userId: string; done: boolean }[];
  sendReminder: boolean;
  reminderNotes: string;
  instructions: string;
  notes: string;
  liveEvent: boolean;
  measurementDescriptorId?: string;
  physicalActivitiesTestTypeId?: string;
}

/** Done with one of its members, done at all. */
export const isDone = (task: Task) => task.members.some((one) => one.done);

export const roleAssignee = (role: Pick<Role, 'id'>) => `role_${role.id}`;

interface TasksInput {
  facility: Facility;
  types: TaskType[];
  staff: StaffMember[];
  members: Member[];
  today: Day;
}

class TaskMaker {
  readonly tasks: Task[] = [];

  constructor(private readonly input: Pick<TasksInput, 'facility' | 'types'>) {}

  add(typeName: string, day: Day, assignedTo: string, who: Member[], rest: Partial<Task> = {}): void {
    const type = this.input.types.find((one) => one.taskType === typeName);
    if (!type) throw new Error(`No task type ${typeName}`);
    this.tasks.push({
      taskId: stableId(`task ${this.input.facility.url} ${day} ${this.tasks.length} ${typeName}`),
      facilityId: this.input.facility.id,
      libraryTaskTypeId: type.id,
      type: type.taskType,
      subTaskType: '',
      name: type.taskName,
      color: type.color,
      assignedTo,
      day,
      maxNumberOfMembers: type.maxNumberOfMembers,
      members: who.map(({ userId }) => ({ userId, done: false })),
      sendReminder: false,
      reminderNotes: '',
      instructions: '',
      notes: '',
      liveEvent: false,
      ...rest,
    });
  }
}

const at = (start: number, minutes: number) => ({ time: { start: start * 60, end: start * 60 + minutes } });
const done = (...who: Member[]) => ({ members: who.map(({ userId }) => ({ userId, done: true })) });

/** Sofia's day and what she has let slip, told one by one: tests and demonstrations count on them. */
export function createSofiasTasks(input: TasksInput, cast: Cast): Task[] {
  const sofia = input.staff.find((one) => one.firstName === 'Sofia');
  if (!sofia) throw new Error('Sofia does not work here');
  const me = sofia.staffId;
  const { today } = input;
  const maker = new TaskMaker(input);

  maker.add('Talking', today, me, [cast.anna], {
    instructions: 'Has not been here for two weeks: ask how she is.',
  });
  maker.add('Measurement', today, me, [cast.daniel], at(9, 20));
  maker.add('TrainingProgram', today, me, [cast.clara], {
    ...at(10.5, 45),
    notes: 'Wants to run ten kilometres in spring.',
  });
  maker.add('Induction', today, me, [cast.longName], at(13, 60));
  maker.add('Appointment', today, me, [cast.clara, cast.noor, cast.marcus, cast.victor], {
    ...at(15, 60),
    name: 'Back care in a small group',
  });
  maker.add('FollowUp', today, me, [cast.hana], {
    ...at(16.5, 20),
    subTaskType: 'Phone',
    sendReminder: true,
  });
  maker.add('Meeting', today, me, [cast.peter], { ...at(8, 30), ...done(cast.peter) });
  maker.add('Talking', today, roleAssignee(roles.coach), [cast.grace], { name: 'Welcome back' });
  maker.add('GuestPass', today, roleAssignee(roles.fitnessDirector), [cast.mia], {
    name: 'Offer a guest pass',
  });

  maker.add('FollowUp', addDays(today, -1), me, [cast.anna], at(17, 20));
  maker.add('Talking', addDays(today, -3), me, [cast.marcus]);
  maker.add('Measurement', addDays(today, -6), me, [cast.daniel], at(11, 20));
  maker.add('Appointment', addDays(today, -9), me, [cast.anna, cast.longName], at(18, 60));
  maker.add('Talking', addDays(today, -2), roleAssignee(roles.coach), [cast.grace]);

  // One day that has more than anybody can do, all of it at once.
  const fullDay = addDays(today, 17);
  for (const [index, member] of input.members.slice(0, 42).entries()) {
    const start = 8 + (index % 14) * 0.5;
    maker.add('Meeting', fullDay, me, [member], {
      ...at(start, 45 + (index % 4) * 30),
      name: `Review ${index + 1}`,
    });
  }

  // Asks to plan another activity.
  maker.add('ScheduleActivity', addDays(today, 1), me, [cast.noor], { subTaskType: 'Review' });
  return maker.tasks;
}

const everydayTypes = [
  'Talking',
  'Talking',
  'Meeting',
  'FollowUp',
  'Measurement',
  'TrainingProgram',
  'PhysicalActivityTest',
  'Appointment',
];

/**
 * The weeks around today, for everybody who works here. What lies behind is done, but for a few. Of the demo account
 * today is told one by one, and so is what its roles have to do.
 */
export function createEverydayTasks(input: TasksInput & { demoStaff?: StaffMember }): Task[] {
  const { facility, staff, members, today, demoStaff } = input;
  const random = new Random(`tasks ${facility.url}`);
  const maker = new TaskMaker(input);
  const active = members.filter((member) => member.status === 'Member');
  const workers = staff.filter((one) => one.enable && one.isAssignable);
  for (let offset = -45; offset <= 75; offset += 1) {
    const day = addDays(today, offset);
    for (let index = 0; index < 14; index += 1) {
      // Every third belongs to the first in the list, who is the one that looks at the calendar.
      const worker = index % 3 === 0 ? knownRows(workers)[0] : random.pick(workers);
      const type = random.pick(everydayTypes);
      const who = random.sample(active, type === 'Appointment' ? random.between(2, 5) : 1);
      const isForRole = random.chance(0.08);
      if (offset === 0 && demoStaff && (isForRole || worker === demoStaff)) continue;
      maker.add(type, day, isForRole ? roleAssignee(roles.coach) : worker.staffId, who, {
        ...(random.chance(0.6) ? at(random.between(14, 40) / 2, random.pick([15, 30, 45])) : {}),
        ...(offset < 0 && random.chance(0.97) ? done(...who) : {}),
      });
    }
  }
  return maker.tasks;
}
