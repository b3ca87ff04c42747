import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';

import { getPhysicalActivityToMarkAsDone } from '../markAsDone';
import { isPerformedPropertyDifferentFromPrescribed } from '../performedResults';
import { findProperty, formatPropertyValues } from '../propertyValues';
import { findExercise } from './exercises';

/**
 * Exercises that are found again in a workout which others change, too: other phones, connected machines, the member. What is
 * planned keeps its position. What is added moves on when somebody else adds something in its place.
 */

const getSingles = ({ workoutItems }: WorkoutSession): PhysicalActivity[] =>
  workoutItems.filter(({ group }) => !group).flatMap(({ physicalActivities }) => physicalActivities);

/** Where the exercise stands `now` that stood at `position` before; none where it is gone. */
export function findAgain(now: WorkoutSession, before: WorkoutSession, position: number): number | undefined {
  const known = findExercise(before, position);
  if (!known) return undefined;
  // Two of a kind are told apart by when they were done
  const doneOn = known.performed?.doneOn?.getTime();
  const moved = getSingles(now).find(
    ({ id, performed }) => id === known.id && !!doneOn && performed?.doneOn?.getTime() === doneOn,
  );
  if (moved) return moved.position;
  return findExercise(now, position)?.id === known.id ? position : undefined;
}

/** The exercise that was sent to be added to the workout as it was `before`, as far as it is there `now`. */
export function findAdded(
  now: WorkoutSession,
  before: WorkoutSession,
  sent: PhysicalActivity,
): PhysicalActivity | undefined {
  const known = getSingles(before).map(({ position }) => findAgain(now, before, position));
  const added = getSingles(now).filter(
    ({ id, performed, position }) => id === sent.id && performed && !known.includes(position),
  );
  return (
    added.find((one) => wasDoneAs(one, sent)) ??
    added.find(({ position }) => position === sent.position) ??
    added[0]
  );
}

/** The same as an answer to whether it was saved: a machine or a colleague may have reported the same exercise. */
export function isAdded(...where: Parameters<typeof findAdded>): boolean | undefined {
  const found = findAdded(...where);
  if (!found) return false;
  return wasDoneAs(found, where[2]) || undefined;
}

/** As far as the platform says so: it leaves out some values, and machines count others. */
function wasDoneAs({ performed, isCardio }: PhysicalActivity, sent: PhysicalActivity): boolean {
  const { prescribed } = getPhysicalActivityToMarkAsDone(sent);
  if (!performed || !prescribed) return false;
  return [prescribed, ...prescribed.steps].every(({ properties }, index) => {
    const done = index ? performed.steps[index - 1] : performed;
    return (
      done &&
      properties.every((property) => {
        const value = findProperty(done.properties, property.physicalProperty);
        const { displayValue: rightValue } = formatPropertyValues(property, property.displayValue, '');
        return !value || !isPerformedPropertyDifferentFromPrescribed({ ...value, rightValue }, isCardio);
      })
    );
  });
}
