import { WorkoutSessionType } from '@/services/domain/training';
import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoggingService } from '@/services/LoggingService';
import { isOutcomeUnknown } from '@/services/PlatformError';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findExercise, updateExercise } from '@/services/training/session/exercises';

import type { OpenWorkout } from './OpenWorkout';

/** An exercise that has been sent to a workout as an added one. */
interface Addition {
  exercise: PhysicalActivity;
  /** No answer came. */
  isLost?: boolean;
  /** The workout has been seen with it. */
  hasArrived?: boolean;
}

/** By the ids of the exercises. One whose answer got lost stays until the user has seen what became of it. */
const additions = new WeakMap<OpenWorkout, Map<string, Addition>>();

const additionsTo = (running: OpenWorkout) => additions.get(running) ?? new Map<string, Addition>();

export async function sendAddition(
  running: OpenWorkout,
  exercise: PhysicalActivity,
  send: () => Promise<void>,
): Promise<void> {
  const own = additionsTo(running);
  const addition: Addition = { exercise };
  additions.set(running, own.set(exercise.id, addition));
  try {
    await send();
  } catch (error) {
    addition.isLost = isOutcomeUnknown(error);
    if (!addition.isLost) own.delete(exercise.id);
    throw error;
  }
}

/** Where the workout has an exercise after all whose adding got no answer. */
export function findLostAddition(running: OpenWorkout, exerciseId: string): number | undefined {
  const addition = additionsTo(running).get(exerciseId);
  return addition?.isLost && addition.hasArrived ? addition.exercise.position : undefined;
}

export const forgetAddition = (running: OpenWorkout, exerciseId: string): void =>
  void additionsTo(running).delete(exerciseId);

/** The workout has been loaded: what was written and prescribed with an added exercise follows it. */
export function receiveAdditions(running: OpenWorkout): void {
  for (const [id, addition] of additionsTo(running)) {
    const { position, notes } = addition.exercise;
    const { session } = running.getCurrent();
    if (!session || addition.hasArrived || findExercise(session, position)?.id !== id) continue;
    addition.hasArrived = true;
    if (!addition.isLost) forgetAddition(running, id);
    if (session.type === WorkoutSessionType.Free) void keepPrescription(running, session, addition.exercise);
    if (notes) running.dispatch({ type: 'noted', position, notes });
    const { userId } = running.workout;
    EventAggregatorService.publishUserWorkoutSessionUpdated(
      userId,
      running.getCurrent().session!,
      false,
      true,
    );
  }
}

/** Free workouts forget what was prescribed. The phone's copy forgets whatever it isn't given. */
async function keepPrescription(
  { workout }: OpenWorkout,
  session: WorkoutSession,
  { prescribed, position }: PhysicalActivity,
) {
  const { setInProgressUserWorkoutItemsPrescribed: keep } = RepositoryService;
  const withIt = updateExercise(session, position, (done) => ({ ...done, prescribed }));
  await keep(workout.userId, withIt).catch(LoggingService.error);
}
