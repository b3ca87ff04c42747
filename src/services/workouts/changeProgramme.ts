import type { PlannedSessionId } from '@/services/domain/training';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import type { WorkoutSession } from '@/services/domain/workouts';

/**
 * The one way to save a member's programme: reads it fresh and whole, saves what `change` makes of it, and tells every
 * screen. Gives what was saved. Rejects when it was not saved, also when the change throws because it does not fit what
 * it finds; the failure is the caller's to report.
 */
export function changeProgramme(
  _userId: string,
  _change: (programme: TrainingProgram) => TrainingProgram | Promise<TrainingProgram>,
): Promise<TrainingProgram> {
  throw new Error('Not built yet');
}

/** A change of one session, for `changeProgramme`. Fails when the programme no longer has it; none deletes it. */
export const inSession =
  (_id: PlannedSessionId, _change: (session: WorkoutSession) => WorkoutSession | undefined) =>
  (_programme: TrainingProgram): TrainingProgram => {
    throw new Error('Not built yet');
  };
