import { PhysicalActivityStatus } from '@/services/domain/training';
import type { PerformedRound, PrescribedRound } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { isDone } from '@/services/training/performedResults';
import { mapPhysicalActivityRoundProperties } from '@/services/training/rounds';

import { mapPhysicalActivity } from './activity';
import type { PlatformActivity } from './records';

/** Without the choices that only an editor needs: those of the first round hold for all. */
const originOf = ({
  id,
  performed,
  prescribed,
  ...activity
}: PhysicalActivity): PrescribedRound['origin'] => ({
  ...activity,
  prescribed: prescribed && { ...prescribed, availableStrategies: [], availableTargets: [], constraints: [] },
});

const mapPrescribedRound = (
  activity: PhysicalActivity,
  index: number,
  [first = activity]: PhysicalActivity[],
): PrescribedRound => {
  const { prescribed } = first.equalRoundsWorkloads ? first : activity;
  return {
    id: String(index),
    properties: mapPhysicalActivityRoundProperties(prescribed?.steps ?? [], prescribed?.properties ?? []),
    origin: originOf(activity),
  };
};

const mapPerformedRound = ({ status, performed }: PhysicalActivity, index: number): PerformedRound => ({
  id: String(index),
  properties: mapPhysicalActivityRoundProperties(performed?.steps ?? [], performed?.properties ?? []),
  status,
  doneOn: performed?.doneOn,
  done: isDone(status),
  RPE: performed?.RPE,
  notes: performed?.notes,
});

/** Rounds that are done make the exercise done; one that was modified makes all of it so. */
function getStatus(rounds: PhysicalActivity[]): PhysicalActivity['status'] {
  const statuses = rounds.map(({ status }) => status);
  const { DoneAsModified, Done } = PhysicalActivityStatus;
  return [DoneAsModified, Done].find((status) => statuses.includes(status)) ?? statuses[0];
}

/**
 * The platform keeps an exercise of a group once for every round; here it is one exercise with rounds. `isPerformed`:
 * somebody has begun with this exercise.
 */
export function mapExerciseWithRounds(activities: PlatformActivity[]): PhysicalActivity {
  const rounds = activities.map(mapPhysicalActivity);
  // Groups leave out an exercise that no round has.
  const first = rounds[0]!;
  const isPerformed = rounds.some(({ performed }) => performed);
  return {
    ...first,
    status: getStatus(rounds),
    prescribed: first.prescribed && { ...first.prescribed, rounds: rounds.map(mapPrescribedRound) },
    performed: isPerformed
      ? {
          properties: [],
          steps: [],
          target: '',
          ...first.performed,
          rounds: rounds.map(mapPerformedRound),
          doneOn: rounds.map(({ performed }) => performed?.doneOn).findLast(Boolean),
        }
      : undefined,
  };
}
