import type { PhysicalActivityProperty, PrescribedRound } from '@/services/domain/workloads';
import type { PhysicalActivity, WorkoutItem } from '@/services/domain/workouts';

/** The values of one round: those of the exercise, marked as such, then those of its first step. */
export const mapPhysicalActivityRoundProperties = <Property extends PhysicalActivityProperty>(
  steps: { properties: Property[] }[],
  properties: Property[],
): Property[] => [
  ...properties.map((property) => ({ ...property, isExerciseProperty: true })),
  ...(steps[0]?.properties ?? []),
];

/** An exercise with fewer rounds than its group repeats its last one. */
const roundAt = ({ prescribed }: PhysicalActivity, index: number): PrescribedRound | undefined =>
  prescribed?.rounds?.[index] ?? prescribed?.rounds?.at(-1);

/** Rounds that are equal all have the values of the first one that is still to do. */
function getValuesInRound(activity: PhysicalActivity, roundIndex: number): PrescribedRound | undefined {
  if (!activity.equalRoundsWorkloads) return roundAt(activity, roundIndex);
  const rounds = activity.prescribed?.rounds;
  return rounds?.find((_, index) => !isPhysicalActivityDoneAtRound(activity, index)) ?? rounds?.[0];
}

/** An exercise of a group as it is done in one round, from 0: its steps and values are that round's. */
export function getPhysicalActivityInRound(activity: PhysicalActivity, roundIndex: number): PhysicalActivity {
  const round = roundAt(activity, roundIndex);
  const values = getValuesInRound(activity, roundIndex);
  if (!round || !values) return activity;

  const exercise = round.origin ?? activity;
  const { prescribed = activity.prescribed } = exercise;
  if (!prescribed) return activity;
  const [firstStep, ...otherSteps] = prescribed.steps;
  const ofStep = values.properties.filter((property) => !property.isExerciseProperty);
  return {
    ...exercise,
    id: activity.id,
    prescribed: {
      ...prescribed,
      properties: values.properties.filter((property) => property.isExerciseProperty),
      steps:
        firstStep || ofStep.length
          ? [{ ...(firstStep ?? { id: round.id }), properties: ofStep }, ...otherSteps]
          : [],
    },
  };
}

/** Every exercise that has rounds gets `count` more, each like its last. */
export const addRounds = (item: WorkoutItem, count: number): WorkoutItem => ({
  ...item,
  physicalActivities: item.physicalActivities.map((activity) => {
    const { prescribed } = activity;
    const last = prescribed?.rounds?.at(-1);
    if (!prescribed?.rounds || !last) return activity;
    const { rounds } = prescribed;
    const added = Array.from({ length: Math.max(count, 0) }, (_, index) => ({
      ...last,
      id: String(rounds.length + index),
    }));
    return { ...activity, prescribed: { ...prescribed, rounds: [...rounds, ...added] } };
  }),
});

export const isPhysicalActivityDoneAtRound = (activity: PhysicalActivity, roundIndex: number): boolean =>
  activity.performed?.rounds?.[roundIndex]?.done === true;
