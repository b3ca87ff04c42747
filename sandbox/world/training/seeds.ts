import { addDays, atMinute, dayOf } from '../../days';
import type { Cast } from '../cast';
import type { Member } from '../members';
import { Random } from '../random';
import type { StaffMember } from '../staff';
import { findExercise } from './exercises';
import { expertiseLevels } from './goals';
import { findPlans } from './plans';
import type { Load, MemberProgramme, PrescribedExercise, Result, Session, Workout } from './records';
import { markDone, programmeFromPlan, Training } from './Training';

export interface Trainee {
  member: Member;
  /** From 1 to 3. */
  expertise: number;
  /** One that tests and demonstrations count on; chance picks for the others. */
  planName?: string;
  /** In the middle of a workout when the platform starts. */
  trainsNow?: boolean;
}

/** Of the members called by name those who train by a programme, and a few dozen others who have a coach. */
export function createTrainees(cast: Cast | undefined, regulars: Member[]): Trainee[] {
  const others = regulars
    .filter((one) => one.status === 'Member' && one.assignedStaffs.length > 0)
    .slice(0, 32);
  return [
    ...(cast
      ? [
          { member: cast.clara, expertise: 2, planName: 'Toned all over' },
          { member: cast.anna, expertise: 1, planName: 'A healthy back' },
          { member: cast.marcus, expertise: 3, planName: 'More breath' },
          { member: cast.grace, expertise: 2, planName: 'Strength in three days' },
          { member: cast.noor, expertise: 2, planName: 'Guided strength' },
          { member: cast.daniel, expertise: 1, planName: 'First weeks in the gym', trainsNow: true },
        ]
      : []),
    ...others.map((member, index) => ({ member, expertise: (index % 3) + 1 })),
  ];
}

/** What a coach writes beside an exercise, by its movement. */
const instructions: Record<string, string[]> = {
  Push: ['Breathe out when you push.', 'Slowly back to the start.'],
  Pull: ['Slowly back to the start.', 'No swinging.'],
  Squat: ['Stop when the knee hurts.', 'Heels stay on the floor.'],
  Hinge: ['Back straight, hips go back.', 'Light weight until the movement is right.'],
  Stretch: ['Breathe calmly, do not bounce.'],
  Hold: ['Better short and clean than long.'],
  Locomotion: ['You should still be able to talk.'],
};

const remarks = [
  'Felt strong today.',
  'Last set was hard.',
  'A little pain in the shoulder.',
  'Try five kilos more next time.',
  'Good technique.',
];

/** Programmes and the weeks since they were given, for those who train by one. */
export function createTraining(trainees: Trainee[], staff: StaffMember[], now: Date): Training {
  const training = new Training();
  const past: Workout[] = [];
  for (const trainee of trainees) {
    const { member } = trainee;
    const random = new Random(`training ${member.userId}`);
    const programme = createProgramme(trainee, staff, random, now);
    training.programmes.set(member.userId, programme);
    past.push(...createPastWorkouts(member, programme, random, now));
  }
  past.sort((a, b) => a.startedOn.getTime() - b.startedOn.getTime());
  training.addPast(past);
  for (const { member, trainsNow } of trainees) if (trainsNow) letTrain(training, member, now);
  return training;
}

function createProgramme(
  { member, expertise, planName }: Trainee,
  staff: StaffMember[],
  random: Random,
  now: Date,
): MemberProgramme {
  const plans = findPlans();
  const plan = plans.find((one) => one.name === planName) ?? random.pick(plans);
  const chosen = plan.isWeekly ? plan.programmes : [plan.programmes[expertise - 1]];
  const assignedOn = atMinute(addDays(dayOf(now), -random.between(12, 50)), random.between(9 * 60, 19 * 60));
  const coachId = member.assignedStaffs[0]?.staffId;
  const coach = staff.find((one) => one.staffId === coachId) ?? random.pick(staff);
  const programme = programmeFromPlan(plan, chosen);
  for (const { exercises } of programme.sessions) addInstructions(exercises, random);
  return {
    ...programme,
    expertiseLevelType: expertiseLevels[expertise - 1],
    userId: member.userId,
    assignedOn,
    lastUpdate: assignedOn,
    lastUpdateBy: `${coach.firstName} ${coach.lastName}`,
  };
}

/** The same words in every round of a group. */
function addInstructions(exercises: PrescribedExercise[], random: Random): void {
  for (const exercise of exercises) {
    const { physicalActivityId } = exercise;
    const texts = instructions[findExercise(physicalActivityId)?.movement ?? ''];
    const before = exercises.find((one) => one.physicalActivityId === physicalActivityId);
    if (before !== exercise) exercise.notes = before?.notes ?? '';
    else if (texts && random.chance(0.25)) exercise.notes = random.pick(texts);
  }
}

/** The sessions in turn, with days of rest between. */
function createPastWorkouts(
  member: Member,
  programme: MemberProgramme,
  random: Random,
  now: Date,
): Workout[] {
  const workouts: Workout[] = [];
  const today = dayOf(now);
  let day = addDays(dayOf(programme.assignedOn), random.between(1, 3));
  while (day < today) {
    const session = programme.sessions[workouts.length % programme.sessions.length];
    const startedOn = atMinute(day, random.between(7 * 60, 20 * 60));
    workouts.push({
      idCr: 0,
      userId: member.userId,
      facilityId: member.facilityId,
      session,
      programmeName: programme.name,
      startedOn,
      closedOn: new Date(startedOn.getTime() + random.between(35, 75) * 60_000),
      rating: random.chance(0.7) ? random.between(3, 5) : undefined,
      results: createResults(session, startedOn, random),
    });
    day = addDays(day, random.between(2, 4));
  }
  return workouts;
}

function createResults(session: Session, startedOn: Date, random: Random): Map<number, Result> {
  const results = new Map<number, Result>();
  for (const { position, physicalActivityData } of session.exercises) {
    if (random.chance(0.06)) continue;
    results.set(position, {
      load: random.chance(0.12) ? withOtherWeight(physicalActivityData, random) : physicalActivityData,
      doneOn: new Date(startedOn.getTime() + position * 4 * 60_000),
      isAdded: false,
      notes: random.chance(0.08) ? random.pick(remarks) : '',
      rpe: random.chance(0.6) ? random.between(3, 9) : undefined,
    });
  }
  return results;
}

function withOtherWeight(load: Load, random: Random): Load {
  const difference = random.pick([-5, 5]);
  return {
    ...load,
    steps: load.steps.map((step) => ({
      ...step,
      stepData: step.stepData.map((one) =>
        one.name === 'IsoWeight' ? { ...one, value: Math.max(5, Number(one.value) + difference) } : one,
      ),
    })),
  };
}

function letTrain(training: Training, { userId, facilityId }: Member, now: Date): void {
  const programme = training.programmes.get(userId);
  if (!programme) return;
  const minutesAgo = (minutes: number) => new Date(now.getTime() - minutes * 60_000);
  const [session] = programme.sessions;
  const workout = training.start({
    userId,
    facilityId,
    session,
    programmeName: programme.name,
    startedOn: minutesAgo(25),
  });
  for (const { position, physicalActivityData } of session.exercises.slice(0, 3)) {
    markDone(workout, position, physicalActivityData, minutesAgo(25 - position * 5));
  }
}
