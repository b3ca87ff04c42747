import type { PlannedSessionId } from '@/services/domain/training';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import type { WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { isEqual } from '@/services/isEqual';
import { PlatformError } from '@/services/PlatformError';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { mapSaveTrainingProgramRequest } from '@/services/repository/mappers/training/saveRequest';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { savesInTurn } from '@/services/repository/savesInTurn';
import { sendSurely } from '@/services/repository/sendSurely';

const inTurn = savesInTurn();

type Change = (programme: TrainingProgram) => TrainingProgram | Promise<TrainingProgram>;

/**
 * The one way to save a member's programme: reads it fresh and whole, saves what `change` makes of it, and tells every
 * screen. Gives what was saved. Rejects when it was not saved, also when the change throws because it does not fit what
 * it finds; the failure is the caller's to report.
 */
export const changeProgramme = (userId: string, change: Change): Promise<TrainingProgram> =>
  saveInTurn(userId, async () => {
    const found = await loadProgramme(userId);
    if (!found) throw new PlatformError();
    return [found, await change(found)];
  });

/**
 * Makes the member a new programme out of a blank one. It takes the place of the one with the id `replaced`: a member
 * who has another one by now keeps it, and the promise rejects.
 */
export const createProgramme = (
  userId: string,
  fillIn: Change,
  replaced?: string,
): Promise<TrainingProgram> =>
  saveInTurn(userId, async () => {
    const found = await loadProgramme(userId);
    if (found?.id !== replaced) throw new PlatformError();
    const blank = dataOf(await RepositoryService.getNewUserTrainingProgramDetail(userId))?.trainingProgram;
    if (!blank) throw new PlatformError();
    return [found, await fillIn(blank)];
  });

/** A change of one session, for `changeProgramme`. Fails where the programme no longer has it. */
export const inSession =
  (id: PlannedSessionId, change: (session: WorkoutSession) => WorkoutSession) =>
  (programme: TrainingProgram): TrainingProgram => {
    const { workoutSessions } = programme;
    if (!workoutSessions.some((session) => session.id === id)) throw new PlatformError();
    return {
      ...programme,
      workoutSessions: workoutSessions.map((session) => (session.id === id ? change(session) : session)),
    };
  };

/** Deletes one session, for `changeProgramme`. Whoever was faster has done the same. */
export const withoutSession =
  (id: PlannedSessionId) =>
  (programme: TrainingProgram): TrainingProgram => ({
    ...programme,
    workoutSessions: programme.workoutSessions.filter((session) => session.id !== id),
  });

const loadProgramme = async (userId: string) =>
  dataOf(await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false))?.trainingProgram;

/** `prepare` gives what the member had before, and what they are to have. */
function saveInTurn(
  userId: string,
  prepare: () => Promise<[before: TrainingProgram | undefined, wanted: TrainingProgram]>,
): Promise<TrainingProgram> {
  return inTurn(userId, async () => {
    if (!PermissionsUtils.userCanManageContactTrainingProgram()) throw new PlatformError();
    const [before, wanted] = await prepare();
    await sendSurely(
      async () => {
        const answer = await RepositoryService.saveUserTrainingProgramMapped(userId, wanted);
        requireData(answer);
      },
      async () => !isEqual(contentOf(await loadProgramme(userId)), contentOf(before)),
    );
    EventAggregatorService.publishUserTrainingProgramUpdated();
    return wanted;
  });
}

/** Without what each load makes anew. */
const contentOf = (programme: TrainingProgram | undefined) =>
  programme && mapSaveTrainingProgramRequest(programme);
