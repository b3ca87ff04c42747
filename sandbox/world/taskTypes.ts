/*
 * Builds the kinds of task a facility can plan, from two tables of short descriptions. Each row
 * gives type, name and colour, and `createTaskTypes` adds the defaults, an id and the mark that
 * tells the platform's rows from the facility's own.
 */
import type { Facility } from './facilities';
import { stableId } from './random';
import { roles, type Role } from './roles';

export interface TaskType {
  id: string;
  facilityId: string;
  /**
   * Not unique within a facility: "Talking" stands in both tables. Use `id` to point to one type.
   */
  taskType: string;
  taskName: string;
  color: string;
  isAssignable: boolean;
  isAvailable: boolean;
  maxNumberOfMembers: number;
  /** Nobody in `roles` means everybody. */
  roles: Role[];
  duration: number;
  /**
   * From the key a task stores to the text people read, such as Phone to "By phone".
   */
  taskSubTypes: Record<string, string>;
  /** Of the platform's own catalogue; the others are the facility's. */
  isOfPlatform: boolean;
}

/**
 * The optional last part holds only what differs from the defaults in `createTaskTypes`.
 */
type Description = [taskType: string, taskName: string, color: string, rest?: Partial<TaskType>];

const ofFacility: Description[] = [
  ['Talking', 'Talk', '#ffd166'],
  ['Meeting', 'Meeting', '#8ecae6', { duration: 30 }],
  ['Induction', 'Induction', '#95d5b2', { duration: 60 }],
  [
    'FollowUp',
    'Follow-up',
    '#f4a261',
    { duration: 20, taskSubTypes: { Phone: 'By phone', InClub: 'In the club' } },
  ],
  ['Measurement', 'Measurement', '#cdb4db', { duration: 20 }],
  ['PhysicalActivityTest', 'Fitness test', '#ffafcc', { duration: 45 }],
  ['TrainingProgram', 'Training programme review', '#a2d2ff', { duration: 45 }],
  ['Appointment', 'Small group session', '#b7e4c7', { duration: 60, maxNumberOfMembers: 8 }],
  ['GuestPass', 'Guest pass', '#e9c46a', { roles: [roles.director], isAssignable: false }],
];

const ofPlatform: Description[] = [
  ['Talking', 'Talking', '#ffd166'],
  ['Message', 'Message', '#bde0fe'],
  ['Custom', 'Other activity', '#fff6a2'],
  ['ActionPlan', 'Action plan', '#d8e2dc'],
  ['Opportunity', 'Opportunity', '#fec89a'],
  [
    'ScheduleActivity',
    'Schedule an activity',
    '#e2ece9',
    {
      taskSubTypes: {
        TarvixInduction: 'Induction to the circuit',
        FollowUp: 'Follow-up',
        AssignTrainingProgram: 'Assign a training programme',
        RenewTrainingProgram: 'Renew the training programme',
        Assessment: 'Assessment',
        Review: 'Review',
      },
    },
  ],
  ['AutomaticMessage', 'Automatic message', '#dee2ff', { isAssignable: false }],
  ['InvitationMessage', 'Invitation', '#dee2ff', { isAssignable: false }],
  ['Campaign', 'Campaign', '#dee2ff', { isAssignable: false }],
  ['Assessment', 'Assessment', '#cdb4db', { isAvailable: false }],
  ['CreateOrvantaId', 'Create an account', '#d8e2dc'],
];

/**
 * The facility's own rows come first, so a search by `taskType` that takes the first match finds
 * its "Talk" before the platform's "Talking". The table's index, 0 or 1, goes into the id to keep
 * those two apart; swapping the tables would change ids and `isOfPlatform`. As `rest` is spread
 * last, a guest pass ends up restricted to directors and not assignable.
 */
export const createTaskTypes = (facility: Facility): TaskType[] =>
  [ofFacility, ofPlatform].flatMap((descriptions, index) =>
    descriptions.map(([taskType, taskName, color, rest]) => ({
      id: stableId(`task type ${facility.url} ${index} ${taskType}`),
      facilityId: facility.id,
      taskType,
      taskName,
      color,
      isAssignable: true,
      isAvailable: true,
      maxNumberOfMembers: 1,
      roles: [],
      duration: 0,
      taskSubTypes: {},
      isOfPlatform: index === 1,
      ...rest,
    })),
  );
