import type { WorkloadsChoice } from '@/services/domain/workloads';
import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { isEqual } from '@/services/isEqual';

import { findExercise, updateExercise } from './exercises';
import { isSamePrescription } from './isSamePrescription';
import { keepPositions } from './keepPositions';
import { keepRecords } from './keepRecords';
import { keepSets } from './keepSets';
import { appendItem, mergeSessions } from './mergeSessions';
import { withEffort, withNotes, withResultsOf } from './results';
import { settleChange } from './settleChange';

/** An open session twice. Unsaved is where the two differ, and no save under way is bringing it. */
export interface OpenSession {
  /** As last loaded, or as accepted in a save. */
  platform: WorkoutSession;
  /** As the platform will have it once the save under way has succeeded. */
  coming?: WorkoutSession;
  /** What all screens draw, with every change made here. */
  shown: WorkoutSession;
  /** Exercises that somebody else has just changed or deleted, and that stay here as they are: a save would overrule that. */
  overruled?: PhysicalActivity[];
}

export type SessionEvent =
  | { type: 'loaded'; session: WorkoutSession }
  | { type: 'changed'; position: number; change: (latest: PhysicalActivity) => PhysicalActivity }
  /** An exercise was asked for with another target, strategy or mode … */
  | { type: 'asked'; position: number; choice: WorkloadsChoice }
  /** … and has come, or could not be had. */
  | { type: 'replaced'; position: number; choice: WorkloadsChoice; by?: PhysicalActivity }
  | { type: 'added'; item: WorkoutItem }
  | { type: 'noted'; position: number; notes: string }
  | { type: 'notesSaved'; position: number; notes: string }
  | { type: 'effortSaved'; position: number; rpe: number }
  /** A save begins with what is shown. Whatever is typed from now on is not saved by it. */
  | { type: 'saving' }
  | { type: 'saved'; sent: WorkoutSession }
  | { type: 'notSaved' }
  /** "Do not save": of the items named, or of all. */
  | { type: 'dropped'; itemIds?: string[] };

/** Everything that happens to an open session. */
export function reduceSession(open: OpenSession, event: SessionEvent): OpenSession {
  const { platform, coming, shown } = open;
  switch (event.type) {
    case 'loaded': {
      const session = keepPositions(event.session, platform, shown);
      return {
        ...take(platform, shown, session),
        coming: coming && mergeSessions(platform, coming, session).session,
      };
    }
    case 'changed':
      return {
        ...open,
        shown: updateExercise(shown, event.position, (exercise) =>
          settleChange(exercise, event.change(exercise)),
        ),
      };
    case 'asked':
      return {
        ...open,
        shown: updateExercise(shown, event.position, (exercise) => withAsked(exercise, event.choice)),
      };
    case 'replaced':
      return { ...open, shown: replace(shown, event), coming: coming && replace(coming, event) };
    case 'added':
      return { ...open, shown: appendItem(shown, event.item) };
    case 'noted':
      return { ...open, shown: note(shown, event) };
    case 'notesSaved':
      return { ...open, platform: note(platform, event) };
    case 'effortSaved':
      return { ...open, platform: rate(platform, event), shown: rate(shown, event) };
    case 'saving':
      return { ...open, coming: shown };
    case 'saved':
      return take(coming ?? platform, shown, keepPositions(event.sent, platform, shown));
    case 'notSaved':
      return { platform, shown };
    case 'dropped':
      return { ...open, shown: drop(shown, coming ?? platform, event.itemIds) };
  }
}

/** The ids of the items that leaving would lose: the platform has them differently, and no save is bringing them. */
export const getUnsavedItems = ({ platform, coming = platform, shown }: OpenSession): string[] =>
  shown.workoutItems.flatMap(({ id, physicalActivities }) =>
    physicalActivities.every((exercise) => {
      const known = findExercise(coming, exercise.position);
      return known && isSamePrescription(known, exercise);
    })
      ? []
      : id,
  );

/** The platform has `latest` now. Where the two say the same they are the same, so that the few differences are found at once. */
function take(before: WorkoutSession, mine: WorkoutSession, latest: WorkoutSession): OpenSession {
  const { session: shown, overruled } = mergeSessions(before, mine, latest);
  return { platform: keepRecords(shown, latest, before), shown, overruled };
}

const note = (session: WorkoutSession, { position, notes }: { position: number; notes: string }) =>
  updateExercise(session, position, (exercise, round) => withNotes(exercise, round, notes));

const rate = (session: WorkoutSession, { position, rpe }: { position: number; rpe: number }) =>
  updateExercise(session, position, (exercise, round) => withEffort(exercise, round, rpe));

function drop(shown: WorkoutSession, saved: WorkoutSession, itemIds?: string[]): WorkoutSession {
  if (!itemIds) return saved;
  const workoutItems = shown.workoutItems.flatMap((item) =>
    itemIds.includes(item.id) ? (saved.workoutItems.find(({ id }) => id === item.id) ?? []) : item,
  );
  return { ...shown, workoutItems };
}

const withAsked = (exercise: PhysicalActivity, asked: WorkloadsChoice | undefined): PhysicalActivity =>
  exercise.prescribed ? { ...exercise, prescribed: { ...exercise.prescribed, asked } } : exercise;

/** Nobody waits for an answer any more that was given up meanwhile. */
const replace = (
  session: WorkoutSession,
  { position, choice, by }: Extract<SessionEvent, { type: 'replaced' }>,
) =>
  updateExercise(session, position, (exercise) => {
    if (!isEqual(exercise.prescribed?.asked, choice)) return exercise;
    const asking = withAsked(exercise, undefined);
    return by && by.id === asking.id
      ? withResultsOf(asking, keepTicks(asking, keepSets(asking, by)))
      : asking;
  });

/** Sets that were ticked before the new ones came. */
function keepTicks({ prescribed: ticked }: PhysicalActivity, by: PhysicalActivity): PhysicalActivity {
  const { prescribed } = by;
  const steps = prescribed?.steps.map((step, index) => ({ ...step, done: ticked?.steps[index]?.done }));
  return steps ? { ...by, prescribed: { ...prescribed!, steps } } : by;
}
