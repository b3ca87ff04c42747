import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { PlatformError } from '@/services/PlatformError';
import { sendSurely } from '@/services/repository/sendSurely';
import { isAdded } from '@/services/training/session/findAgain';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';
import { askForWorkoutOfToday } from '@/services/workouts/askForWorkout';
import { untilKnown } from '@/services/workouts/untilKnown';

import { getAdded, getOpenSession } from './addedExercise';
import { expectAddition } from './additions';
import { sendAsDone } from './markPositions';
import type { OpenWorkout } from './OpenWorkout';
import { sendToRunning } from './sendToRunning';

/** The last try of each, with the workout right before: nobody may know yet whether it has worked. */
const tries = new WeakMap<OpenWorkout, { exercise: PhysicalActivity; before: WorkoutSession }>();

/** Makes an exercise that only the phone knows part of the running workout, as a done one. */
export async function markAddedExercise(added: OpenWorkout, running: OpenWorkout): Promise<void> {
  const { userId } = added.workout;
  const chosen = added.whenReplaced([getAdded(added).position]);
  const send = async () => {
    if (!(await chosen)) throw new PlatformError();
    const before = getOpenSession(running);
    const last = tries.get(added);
    if (last && isAdded(before, last.before, last.exercise)) return;
    // A connected machine may have taken the place that it was shown at
    const exercise = { ...getAdded(added), position: getWorkoutSessionPhysicalActivityToAddPosition(before) };
    tries.set(added, { exercise, before });
    await sendSurely(
      () => sendAsDone(userId, exercise, exercise.position, undefined, true),
      async () => isAdded(await askForWorkoutOfToday(userId, before.idCr!), before, exercise),
    );
  };
  await untilKnown(sendToRunning(userId, getOpenSession(added).idCr)(send));
  expectAddition(running, { added, ...tries.get(added)! });
}
