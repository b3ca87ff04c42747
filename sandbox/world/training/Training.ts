import { randomUUID } from 'node:crypto';

import { knownRows } from '@/services/domain/testing/knownRows';

import { isSameLoad } from './loads';
import { findPlans, type Plan, type PlanProgramme } from './plans';
import type { Load, MemberProgramme, PrescribedExercise, Result, Session, Workout } from './records';

interface StartedWorkout {
  userId: string;
  facilityId: string;
  session: Session;
  programmeName?: string;
  startedOn: Date;
}

/** What the members train by, and what they have done. */
export class Training {
  /** By the member's user id. */
  readonly programmes = new Map<string, MemberProgramme>();
  /** Ids of programmes in whose place others have come. */
  readonly formerProgrammes = new Set<string>();
  /** Oldest first. */
  readonly workouts: Workout[] = [];
  /** User ids of members whose workouts go on by themselves. */
  readonly onMachines: string[] = [];
  /** What staff have marked, by their user id: ids of exercises and of plans. */
  private readonly favourites = new Map<string, Set<string>>();
  private lastIdCr = 40_000;

  /** Workouts from before the platform was started, oldest first. */
  addPast(workouts: Workout[]): void {
    for (const workout of workouts) {
      this.lastIdCr += 1;
      this.workouts.push({ ...workout, idCr: this.lastIdCr });
    }
  }

  runningWorkout(userId: string): Workout | undefined {
    return this.workouts.findLast((one) => one.userId === userId && !one.closedOn);
  }

  /** Nobody trains twice at once: a workout that still runs ends here. */
  start({ session, programmeName = '', ...who }: StartedWorkout): Workout {
    const running = this.runningWorkout(who.userId);
    if (running) running.closedOn = who.startedOn;
    this.lastIdCr += 1;
    const workout: Workout = {
      ...who,
      idCr: this.lastIdCr,
      session: structuredClone(session),
      programmeName,
      results: new Map(),
    };
    this.workouts.push(workout);
    return workout;
  }

  isFavourite(userId: string, id: string): boolean {
    return this.favourites.get(userId)?.has(id) ?? false;
  }

  markFavourite(userId: string, id: string, isFavourite: boolean): void {
    const marked = this.favourites.get(userId) ?? new Set();
    this.favourites.set(userId, marked);
    if (isFavourite) marked.add(id);
    else marked.delete(id);
  }
}

export const emptyFreeSession = (): Session => ({
  id: randomUUID(),
  name: 'Free workout',
  sessionType: 'Free',
  exercises: [],
  groups: [],
});

export function resultAt({ results }: Workout, position: number): Result {
  const result = results.get(position) ?? { isAdded: false, notes: '' };
  results.set(position, result);
  return result;
}

export function markDone(workout: Workout, position: number, load: Load, doneOn: Date): void {
  Object.assign(resultAt(workout, position), { load, doneOn });
}

export type ExerciseStatus = 'ToDo' | 'Done' | 'DoneAsModified' | 'Added';

export function statusOf(
  { physicalActivityData }: PrescribedExercise,
  result: Result | undefined,
): ExerciseStatus {
  if (result?.isAdded) return 'Added';
  if (!result?.load) return 'ToDo';
  return isSameLoad(result.load, physicalActivityData) ? 'Done' : 'DoneAsModified';
}

/** A plan's programme as somebody's own; all phases of a weekly plan, one after the other. */
export function programmeFromPlan({ name, goalType, minutes, ...plan }: Plan, chosen: PlanProgramme[]) {
  const sessions = chosen.flatMap(({ sessions: ofPhase, level }) =>
    ofPhase.map((session) => ({
      ...structuredClone(session),
      id: randomUUID(),
      name: chosen.length > 1 ? `Phase ${level}: ${session.name}` : session.name,
    })),
  );
  return {
    id: randomUUID(),
    name,
    description: `${plan.timesPerWeek} workouts a week of about ${minutes} minutes.`,
    nutritionalTips: 'Drink enough, and eat something light an hour before you train.',
    lifestyleTips: 'Sleep is when your body gets stronger: keep regular hours.',
    pictureUrl: plan.pictureUrl,
    editMode: 'Edit',
    progressionsEnabled: true,
    specificGoalType: goalType,
    workoutRotationModeType: 'Cyclical',
    expertiseLevelType: knownRows(chosen)[0].expertise,
    expirationMode: 'ByWeeks',
    expirationValue: 8,
    targetWorkouts: plan.timesPerWeek,
    planAuthor: 'Kelvora',
    sessions,
  };
}

/** The plan of a programme's id, with that programme. */
export function findPlanProgramme(id: string): [Plan, PlanProgramme] | undefined {
  for (const plan of findPlans()) {
    const programme = plan.programmes.find((one) => one.id === id);
    if (programme) return [plan, programme];
  }
  return undefined;
}
