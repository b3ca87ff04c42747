import { withOtherWeight } from './loads';
import { createSession } from './plans';
import type { PrescribedExercise, Session, Workout } from './records';
import { markDone, resultAt } from './Training';

/** In a free workout: the machines of the first floor, one after the other. */
function nextOnTheFloor({ exercises, sessionType }: Session): PrescribedExercise | undefined {
  if (sessionType !== 'Free') return undefined;
  const isNew = ({ physicalActivityId }: PrescribedExercise) =>
    !exercises.some((one) => one.physicalActivityId === physicalActivityId);
  const next = createSession('First steps on machines', 1, '').exercises.find(isNew);
  const last = Math.max(0, ...exercises.map(({ position }) => position));
  return next && { ...next, position: last + 1 };
}

/**
 * The member goes on to the next exercise, on a machine that reports it; every third is done with more weight than
 * prescribed. Gives its position, or nothing when there is none left.
 */
export function trainOn(workout: Workout, now: Date): number | undefined {
  const { session, results } = workout;
  const toDo = session.exercises.find(({ position }) => !results.get(position)?.load);
  const next = toDo ?? nextOnTheFloor(session);
  if (!next) return undefined;
  if (!toDo) {
    session.exercises.push(next);
    resultAt(workout, next.position).isAdded = true;
  }
  const load = next.position % 3 === 0 ? withOtherWeight(next, 1) : next.physicalActivityData;
  markDone(workout, next.position, load, now);
  return next.position;
}
