import type { NamedType } from '@/services/domain/biometrics';
import { appointmentTypes, type FacilityService } from '@/services/domain/calendar';
import type { Person } from '@/services/domain/person';
import type { StaffMember, StaffRole } from '@/services/domain/staff';
import { type TaskType, TaskTypes } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';
import { isEqual } from '@/services/isEqual';

type TypeFields = Pick<TaskType, 'id' | 'taskName' | 'color' | 'isAvailable'> &
  Pick<TaskType, 'maxNumberOfMembers' | 'allRoles' | 'roles' | 'staffIds' | 'duration'>;

/** What can be done with a contact: a kind of task, or a service that is booked with a staff member. */
export type ActivityType = TypeFields & {
  /** Shown on the form: an existing activity keeps the name that it was given. */
  text: string;
} & (
    | ({ appointmentType: typeof appointmentTypes.task } & Pick<TaskType, 'taskType' | 'taskSubTypes'>)
    | ({ appointmentType: typeof appointmentTypes.service } & Pick<
        FacilityService,
        'bookingIntervalIsForStaff' | 'pictureUrl'
      >)
  );

/** Whom the activity is assigned to. */
export type Operator = { id: string; text: string } & (
  { type: 'Role' } | { type: 'Staff'; roles: string[]; person: Person }
);

export interface ActivityContact extends Person {
  /** The contact's user id. */
  id: string;
  facilityUserId?: string;
  /** Only for activities that several contacts share; for one contact the form's own mark counts. */
  done: boolean;
  /** Why the contact is booked against the rules. */
  participantNotes?: string;
}

/** Everything that the staff member can set. Whatever the type or a switch hides is kept, and not sent. */
export interface ActivityForm {
  /** None until the facility's types have arrived. */
  activityType?: ActivityType;
  /** A key of the type's `taskSubTypes`. */
  subType?: string;
  measurementType?: NamedType;
  functionalTestType?: NamedType;
  operator?: Operator;
  /** At most one for a type that takes one. */
  members: ActivityContact[];
  done: boolean;
  /** The day; its time of day says from when the next half hour counts. */
  date: Date;
  /** Off for an activity of the whole day. */
  setTime: boolean;
  /** Both lie on `date`. */
  startTime?: Date;
  endTime?: Date;
  /** In minutes. The end comes earlier where the day is over before; from another start on, all of it counts again. */
  duration?: number;
  remind: boolean;
  remindNotes: string;
  instructions: string;
  notes: string;
  liveEvent: boolean;
}

export type FormChange = (form: ActivityForm) => ActivityForm;

/** What the facility offers, and who works there. */
export interface ActivityLists {
  /** In the order of their names. */
  types: ActivityType[];
  roles: StaffRole[];
  staffs: StaffMember[];
  /** The end of a service can be chosen. Off in the older shop, where each service has its length. */
  keepsEnd: boolean;
}

export const isService = (type: ActivityType | undefined) =>
  type?.appointmentType === appointmentTypes.service;

/** Takes several contacts. */
export const isShared = (type: ActivityType | undefined): boolean => (type?.maxNumberOfMembers ?? 1) > 1;

/** Starts at one of the free times of its staff member. */
export const isStaffScheduled = (type: ActivityType | undefined): boolean =>
  type?.appointmentType === appointmentTypes.service && !!type.bookingIntervalIsForStaff;

/** The task's kind; none for a service. */
export const kindOf = (type: ActivityType | undefined) =>
  type?.appointmentType === appointmentTypes.task ? type.taskType : undefined;

export const subTypesOf = (type: ActivityType | undefined): Record<string, string> =>
  (type?.appointmentType === appointmentTypes.task && type.taskSubTypes) || {};

/** One done contact makes the activity done. */
export const isDone = ({ activityType, done, members }: ActivityForm): boolean =>
  isShared(activityType) ? members.some(({ done }) => done) : done;

/** The form as it is sent. */
export function withoutHidden(form: ActivityForm): ActivityForm {
  const { activityType, setTime, members, done } = form;
  const kind = kindOf(activityType);
  return {
    ...form,
    ...(!setTime && { startTime: undefined, endTime: undefined, remind: false, remindNotes: '' }),
    ...(!isShared(activityType) && { members: members.map((contact) => ({ ...contact, done })) }),
    ...(!isService(activityType) && { liveEvent: false }),
    ...(kind !== TaskTypes.Measurement && { measurementType: undefined }),
    ...(kind !== TaskTypes.PhysicalActivityTest && { functionalTestType: undefined }),
    done: isDone(form),
    date: I18nService.getStartUnitDate(form.date, 'day'),
    duration: undefined,
  };
}

/** Nothing that would be sent has been changed. */
export const isUnchanged = ({ form, initial }: Record<'form' | 'initial', ActivityForm>): boolean =>
  isEqual(withoutHidden(form), withoutHidden(initial));

/** What the other screens are told of the activity before it was changed. */
export const getFormerState = (form: ActivityForm) => ({
  wasDone: isDone(form),
  formerUserIds: form.members.map(({ id }) => id),
});
