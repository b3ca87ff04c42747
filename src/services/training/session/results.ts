import type { PhysicalActivity } from '@/services/domain/workouts';

import { isPhysicalActivityDoneAtRound } from '../rounds';

/** What has been done of an exercise, and what was said about it: all of it, or one round of a group's exercise. */

const inRound = <Round extends object>(
  rounds: Round[] | undefined,
  round: number,
  changes: Partial<Round>,
): Round[] | undefined => rounds?.map((one, index) => (index === round ? { ...one, ...changes } : one));

export function getNotes({ notes, prescribed, performed }: PhysicalActivity, round?: number): string {
  if (round === undefined) return notes ?? '';
  return performed?.rounds?.[round]?.notes || prescribed?.rounds?.[round]?.notes || '';
}

export function withNotes(exercise: PhysicalActivity, round: number | undefined, notes: string) {
  if (round === undefined) return { ...exercise, notes };
  const { prescribed, performed } = exercise;
  return {
    ...exercise,
    notes: undefined,
    prescribed: prescribed && { ...prescribed, rounds: inRound(prescribed.rounds, round, { notes }) },
    performed: performed && { ...performed, rounds: inRound(performed.rounds, round, { notes }) },
  };
}

export const getRpe = ({ performed }: PhysicalActivity, round?: number): number | undefined =>
  round === undefined ? performed?.RPE : performed?.rounds?.[round]?.RPE;

export function withEffort(exercise: PhysicalActivity, round: number | undefined, RPE: number) {
  const { performed } = exercise;
  if (!performed) return exercise;
  const rounds = round === undefined ? performed.rounds : inRound(performed.rounds, round, { RPE });
  return { ...exercise, performed: { ...performed, RPE, rounds } };
}

/** Added exercises too, which never have the status of a done one. */
export const hasResults = (exercise: PhysicalActivity, round?: number): boolean =>
  round === undefined ? !!exercise.performed : isPhysicalActivityDoneAtRound(exercise, round);

/** An exercise as it is prescribed, with what has been done of it in `source`. Nothing is prescribed to what is done. */
export function withResultsOf(source: PhysicalActivity, exercise: PhysicalActivity): PhysicalActivity {
  const { performed, status, notes, position } = source;
  const known = source.prescribed?.rounds;
  if (known ? known.every((_, round) => hasResults(source, round)) : performed) return source;
  const { prescribed } = exercise;
  const rounds = prescribed?.rounds?.map((round, index) =>
    hasResults(source, index) ? (known?.[index] ?? round) : { ...round, notes: known?.[index]?.notes },
  );
  return {
    ...exercise,
    position,
    status,
    notes,
    performed,
    prescribed: prescribed && { ...prescribed, rounds },
  };
}
