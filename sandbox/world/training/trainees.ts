import type { Cast } from '../cast';
import type { Member } from '../members';
import type { Programme } from './records';

export interface Trainee {
  member: Member;
  /** From 1 to 3. */
  expertise: number;
  /** One that tests and demonstrations count on; chance picks for the others. */
  planName?: string;
  /** What the programme has that is not from the plan. */
  programme?: Partial<Programme>;
  /** Has a session for free workouts and one for the circuit room, too. */
  hasOtherSessions?: boolean;
  /** How long ago the programme was given, in weeks; chance decides else. */
  weeksAgo?: number;
  /** Has no programme. */
  trainsFreely?: boolean;
  hasTrainedForAYear?: boolean;
  /** In the middle of a workout when the platform starts. */
  trainsNow?: boolean;
}

/** Of the members called by name those who train, and a few dozen others who have a coach. */
export function createTrainees(cast: Cast | undefined, regulars: Member[]): Trainee[] {
  const others = regulars
    .filter((one) => one.status === 'Member' && one.assignedStaffs.length > 0)
    .slice(0, 32)
    .map((member, index) => ({ member, expertise: (index % 3) + 1 }));
  return [...(cast ? traineesOf(cast) : []), ...others];
}

const traineesOf = (cast: Cast): Trainee[] => [
  { member: cast.clara, expertise: 2, planName: 'Toned all over', hasTrainedForAYear: true },
  // Given for eight weeks.
  { member: cast.anna, expertise: 1, planName: 'A healthy back', weeksAgo: 10 },
  { member: cast.marcus, expertise: 3, planName: 'More breath', hasTrainedForAYear: true },
  {
    member: cast.grace,
    expertise: 2,
    planName: 'Strength in three days',
    programme: { expirationValue: 0 },
    hasTrainedForAYear: true,
  },
  { member: cast.noor, expertise: 2, planName: 'Guided strength', hasTrainedForAYear: true },
  {
    member: cast.hana,
    expertise: 2,
    planName: 'Move freely',
    programme: { editMode: 'ReadOnly' },
    hasOtherSessions: true,
  },
  { member: cast.daniel, expertise: 1, planName: 'First weeks in the gym', trainsNow: true },
  { member: cast.ethan, expertise: 3, trainsFreely: true, hasTrainedForAYear: true },
  { member: cast.longName, expertise: 1, trainsFreely: true, trainsNow: true },
];
