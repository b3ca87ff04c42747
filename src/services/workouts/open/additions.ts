import { WorkoutSessionType } from '@/services/domain/training';
import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoggingService } from '@/services/LoggingService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findPlace, updateExercise } from '@/services/training/session/exercises';
import { findAdded } from '@/services/training/session/findAgain';

import type { OpenWorkout } from './OpenWorkout';

/** An exercise that the platform has added to a running workout. */
interface Addition {
  /** Where it is on screen by itself. */
  added: OpenWorkout;
  exercise: PhysicalActivity;
  /** The workout right before. */
  before: WorkoutSession;
}

/** By workout, those that it has not been seen with yet. */
const additions = new WeakMap<OpenWorkout, Set<Addition>>();

export const expectAddition = (running: OpenWorkout, addition: Addition): void =>
  void additions.set(running, new Set(additions.get(running)).add(addition));

/** The workout has been loaded: what was written and prescribed with an added exercise follows it. */
export function receiveAdditions(running: OpenWorkout): void {
  const expected = additions.get(running) ?? new Set();
  for (const addition of expected) {
    const { added, exercise, before } = addition;
    const session = running.getCurrent().session!;
    const position = findAdded(session, before, exercise)?.position;
    if (position === undefined) continue;
    expected.delete(addition);
    const { prescribed } = exercise;
    if (session.type === WorkoutSessionType.Free)
      void keepPrescription(running, session, { position, prescribed });
    // Also those that were written while it was being sent
    const { notes } = added.getCurrent().session!.workoutItems[0]!.physicalActivities[0]!;
    if (notes) running.dispatch({ type: 'noted', position, notes });
    showAddedExercise(added, running, position);
    // Who has closed its screen meanwhile is at something else
    if (!added.isFollowed) continue;
    const { publishUserWorkoutSessionUpdated: publish } = EventAggregatorService;
    publish(running.workout.userId, running.getCurrent().session!, false, true);
  }
}

/** Once it is done, the running workout has the truth of it. */
export function showAddedExercise(added: OpenWorkout, running: OpenWorkout, position: number): void {
  const { session } = running.getCurrent();
  const place = session && findPlace(session, position);
  if (place) added.begin({ ...session, workoutItems: [place.item] });
}

/** Free workouts forget what was prescribed. The phone's copy forgets whatever it isn't given. */
async function keepPrescription(
  { workout }: OpenWorkout,
  session: WorkoutSession,
  { prescribed, position }: Pick<PhysicalActivity, 'prescribed' | 'position'>,
) {
  const { setInProgressUserWorkoutItemsPrescribed: keep } = RepositoryService;
  const withIt = updateExercise(session, position, (done) => ({ ...done, prescribed }));
  await keep(workout.userId, withIt).catch(LoggingService.error);
}
