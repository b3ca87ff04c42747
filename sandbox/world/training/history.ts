/*
 * Invents the workouts that a trainee has behind them, from a first day up to yesterday at the
 * latest. createHistory walks through the days, takes the programme's next session or a randomly
 * picked free workout, and lets perform or performFreely make up the results. Days before the
 * assignment go through sessionOn, which lightens the weights. The programme's own sessions are
 * only read here: wherever a workout differs from them, it gets a copy.
 */
import { addDays, atMinute, dayOf, daysBetween, type Day } from '../../days';
import type { Random } from '../random';
import { withOtherWeight } from './loads';
import { createSession, prescribeAt } from './plans';
import type { MemberProgramme, PrescribedExercise, Result, Session, Workout } from './records';
import type { Trainee } from './trainees';
import { emptyFreeSession } from './Training';

const remarks = [
  'Felt strong today.',
  'Last set was hard.',
  'A little pain in the shoulder.',
  'Try five kilos more next time.',
  'Good technique.',
];

/** What members add to a workout on their own. */
const additions = ['treadmill/Walk', 'rower/Row', 'mat/Plank', 'mat/Hamstring stretch', 'machine/Crunch'];

/** Workouts without groups, which somebody can go through without a programme. */
const freeWorkouts = ['First steps on machines', 'Guided strength', 'Endurance base'];

interface HistoryInput {
  trainee: Trainee;
  programme?: MemberProgramme;
  random: Random;
  now: Date;
}

/** The sessions in turn, with days of rest between. */
export function createHistory({ trainee, programme, random, now }: HistoryInput): Workout[] {
  const { member, expertise, hasTrainedForAYear } = trainee;
  const workouts: Workout[] = [];
  const today = dayOf(now);
  // Set only for those with a programme who haven't trained for a year; the others start 365 or 40
  // days back, whatever the date of assignment.
  const beganOn = programme && !hasTrainedForAYear ? dayOf(programme.assignedOn) : undefined;
  let day = addDays(beganOn ?? addDays(today, hasTrainedForAYear ? -365 : -40), random.between(1, 3));
  // Today is left out, so a start that falls on today or later gives an empty history.
  while (day < today) {
    const session = programme
      ? sessionOn(day, workouts.length, programme)
      : createSession(random.pick(freeWorkouts), expertise, '');
    const startedOn = atMinute(day, random.between(7 * 60, 20 * 60));
    workouts.push({
      idCr: 0,
      userId: member.userId,
      facilityId: member.facilityId,
      programmeName: programme?.name ?? '',
      startedOn,
      closedOn: new Date(startedOn.getTime() + random.between(35, 75) * 60_000),
      rating: random.chance(0.7) ? random.between(3, 5) : undefined,
      ...(programme ? perform(session, startedOn, random) : performFreely(session, startedOn, random)),
    });
    day = addDays(day, random.between(2, 4));
  }
  return workouts;
}

const weeksToMoreWeight = 8;

/** As it was then: before the programme was given there was the same with lighter weights. */
function sessionOn(day: Day, index: number, { sessions, assignedOn }: MemberProgramme): Session {
  // Sessions without exercises are passed over in the rotation. At least one must have some, or
  // the index becomes NaN and there is no session to return.
  const planned = sessions.filter(({ exercises }) => exercises.length > 0);
  const session = planned[index % planned.length]!;
  const daysBefore = daysBetween(day, dayOf(assignedOn));
  if (daysBefore <= 0) return session;
  // Each begun stretch of eight weeks before the assignment takes off one weight step: 60 days are
  // 8.6 weeks, so 1.07 stretches, rounded up to an offset of -2.
  const offset = -Math.ceil(daysBefore / 7 / weeksToMoreWeight);
  const exercises = session.exercises.map((one) => ({
    ...one,
    physicalActivityData: withOtherWeight(one, offset),
  }));
  return { ...session, exercises };
}

type Performed = Pick<Workout, 'session' | 'results'>;

function perform(session: Session, startedOn: Date, random: Random): Performed {
  const results = new Map<number, Result>();
  for (const exercise of session.exercises) {
    // A skipped exercise stays in the session but gets no entry in the results.
    if (random.chance(0.06)) continue;
    const load = random.chance(0.12)
      ? withOtherWeight(exercise, random.pick([-1, 1]))
      : exercise.physicalActivityData;
    results.set(exercise.position, resultOf({ ...exercise, physicalActivityData: load }, startedOn, random));
  }
  if (!random.chance(0.2)) return { session, results };
  // The next free position, as positions run from 1 without gaps; a number already in use would
  // overwrite that exercise's result.
  const added = prescribeAt(session.exercises.length + 1, random.pick(additions));
  results.set(added.position, { ...resultOf(added, startedOn, random), isAdded: true });
  // The list is copied because the session may be the programme's own, which would otherwise grow
  // with every such workout.
  return { session: { ...session, exercises: [...session.exercises, added] }, results };
}

function performFreely({ exercises }: Session, startedOn: Date, random: Random): Performed {
  const results = exercises.map(
    (one) => [one.position, { ...resultOf(one, startedOn, random), isAdded: true }] as const,
  );
  // In a free workout nothing was planned, so every exercise counts as added.
  return { session: { ...emptyFreeSession(), exercises }, results: new Map(results) };
}

/**
 * Exercises end four minutes apart by position: the fifth is done 20 minutes after the start.
 */
const resultOf = (
  { position, physicalActivityData }: PrescribedExercise,
  startedOn: Date,
  random: Random,
): Result => ({
  load: physicalActivityData,
  doneOn: new Date(startedOn.getTime() + position * 4 * 60_000),
  isAdded: false,
  notes: random.chance(0.08) ? random.pick(remarks) : '',
  rpe: random.chance(0.6) ? random.between(3, 9) : undefined,
});
