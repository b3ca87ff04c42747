import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

import { updateExercise } from './exercises';
import { keepRecords } from './keepRecords';
import { appendItem, mergeSessions } from './mergeSessions';
import { withEffort, withNotes, withResultsOf } from './results';
import { settleChange } from './settleChange';

/** An open session twice. Unsent is where the two differ. */
export interface OpenSession {
  /** As last loaded, or as accepted in a save. */
  platform: WorkoutSession;
  /** What all screens draw, with every change made here. */
  shown: WorkoutSession;
}

export type SessionEvent =
  | { type: 'loaded'; session: WorkoutSession }
  | { type: 'changed'; position: number; change: (latest: PhysicalActivity) => PhysicalActivity }
  /** The exercise that was asked for with another target, strategy or mode has come. */
  | { type: 'replaced'; position: number; by: PhysicalActivity }
  | { type: 'added'; item: WorkoutItem }
  | { type: 'noted'; position: number; notes: string }
  | { type: 'notesSaved'; position: number; notes: string }
  | { type: 'effortSaved'; positions: number[]; rpe: number }
  /** `begun`: what was shown when the save began. Whatever was typed since is not saved. */
  | { type: 'saved'; begun: WorkoutSession; sent: WorkoutSession }
  /** "Do not save": of the items named, or of all. */
  | { type: 'dropped'; itemIds?: string[] };

/** Everything that happens to an open session. */
export function reduceSession({ platform, shown }: OpenSession, event: SessionEvent): OpenSession {
  switch (event.type) {
    case 'loaded':
      return share(event.session, mergeSessions(platform, shown, event.session));
    case 'changed':
      return {
        platform,
        shown: updateExercise(shown, event.position, (exercise) =>
          settleChange(exercise, event.change(exercise)),
        ),
      };
    case 'replaced':
      return {
        platform,
        shown: updateExercise(shown, event.position, (exercise) =>
          exercise.id === event.by.id ? withResultsOf(exercise, keepTicks(exercise, event.by)) : exercise,
        ),
      };
    case 'added':
      return { platform, shown: appendItem(shown, event.item) };
    case 'noted':
      return { platform, shown: note(shown, event) };
    case 'notesSaved':
      return { platform: note(platform, event), shown };
    case 'effortSaved':
      return { platform: rate(platform, event), shown: rate(shown, event) };
    case 'saved':
      return share(event.sent, mergeSessions(event.begun, shown, event.sent));
    case 'dropped':
      return { platform, shown: drop(shown, platform, event.itemIds) };
  }
}

/** Where the two say the same they are the same, so that the few differences are found at once. */
const share = (platform: WorkoutSession, shown: WorkoutSession): OpenSession => ({
  platform: keepRecords(shown, platform),
  shown,
});

const note = (session: WorkoutSession, { position, notes }: { position: number; notes: string }) =>
  updateExercise(session, position, (exercise, round) => withNotes(exercise, round, notes));

const rate = (session: WorkoutSession, { positions, rpe }: { positions: number[]; rpe: number }) =>
  positions.reduce(
    (rated, position) =>
      updateExercise(rated, position, (exercise, round) => withEffort(exercise, round, rpe)),
    session,
  );

function drop(shown: WorkoutSession, platform: WorkoutSession, itemIds?: string[]): WorkoutSession {
  if (!itemIds) return platform;
  const workoutItems = shown.workoutItems.map((item) =>
    itemIds.includes(item.id) ? (platform.workoutItems.find(({ id }) => id === item.id) ?? item) : item,
  );
  return { ...shown, workoutItems };
}

/** Sets that were ticked before the new ones came. */
function keepTicks({ prescribed: ticked }: PhysicalActivity, by: PhysicalActivity): PhysicalActivity {
  const { prescribed } = by;
  const steps = prescribed?.steps.map((step, index) => ({ ...step, done: ticked?.steps[index]?.done }));
  return steps ? { ...by, prescribed: { ...prescribed!, steps } } : by;
}
