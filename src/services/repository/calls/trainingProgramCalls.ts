/*
 * Reads, creates, saves, renews and assigns the training programme of the member whose userId the
 * caller passes. A programme can be read mapped, for the app's own model, or as the platform sends
 * it; both ways build the same request through programDetails. Saving likewise takes either a
 * TrainingProgram, which is mapped first, or a finished request. Saving and renewing both answer
 * with nothing but the id of the programme.
 */
import { trainingPropgramEditModeTypes } from '@/services/domain/training';
import type { ProgramRenewal, TrainingProgram } from '@/services/domain/trainingPrograms';
import type { SaveTrainingProgramRequest } from '@/services/domain/trainingRequests';
import {
  mapGetUserTrainingProgramCurrentProgressResponse,
  mapGetUserTrainingProgramResponse,
  mapGetUserTrainingProgramSummaryResponse,
  type PlatformProgram,
} from '@/services/repository/mappers/training/program';
import { mapSaveTrainingProgramRequest } from '@/services/repository/mappers/training/saveRequest';
import { platform, signedIn, url } from '@/services/repository/platform';

interface SavedProgram {
  userTrainingProgramId: string;
}

/**
 * Picks the id out of the answer, so that nothing else the platform sends along reaches the
 * callers of a save or a renewal.
 */
const mapSaved = ({ userTrainingProgramId }: SavedProgram): SavedProgram => ({ userTrainingProgramId });

/**
 * The readers take their parameters from this function's type: a parameter added here reaches both
 * of them, and their requests cannot drift apart.
 */
const programDetails = (
  userId: string,
  showPhysicalActivities: boolean,
  showWorkloads: boolean,
  showAvailablePhysicalActivities: boolean,
) => ({
  url: url.facility`/training/user/${userId}/GetUserTrainingProgram`,
  body: { showPhysicalActivities, showWorkloads, showAvailablePhysicalActivities },
});

/** A member's programme. */
export const trainingProgramCalls = {
  getUserTrainingProgramMapped: (...details: Parameters<typeof programDetails>) =>
    platform.request({ ...programDetails(...details), mapper: mapGetUserTrainingProgramResponse }),

  // Gives the platform's own form, where userTrainingProgramDetails may be missing; callers have
  // to allow for that.
  getUserTrainingProgram: (...details: Parameters<typeof programDetails>) =>
    platform.request<{ userTrainingProgramDetails?: PlatformProgram }>(programDetails(...details)),

  /** A blank one to fill in. */
  getNewUserTrainingProgramDetail: (userId: string) =>
    platform.request({
      url: url.facility`/Training/User/${userId}/NewUserTrainingProgram`,
      body: { userId },
      mapper: mapGetUserTrainingProgramResponse,
    }),

  // Maps the programme and leaves the rest to saveUserTrainingProgram. It calls that by the
  // object's name and not through this, so it still works when passed around as a bare function.
  saveUserTrainingProgramMapped: (userId: string, program: TrainingProgram) =>
    trainingProgramCalls.saveUserTrainingProgram(userId, mapSaveTrainingProgramRequest(program)),

  saveUserTrainingProgram: (userId: string, userTrainingProgram: SaveTrainingProgramRequest) =>
    platform.request({
      url: url.facility`/training/user/${userId}/SaveUserTrainingProgram`,
      body: { userTrainingProgram },
      mapper: mapSaved,
    }),

  // userId goes into the path only, and readOnly is taken out of the renewal because it travels as
  // editMode: true gives the readOnly mode, false or undefined gives edit. editMode stands after
  // the spread, so it wins over a field of that name in the renewal.
  renewUserTrainingProgram: ({ userId, readOnly, ...renewal }: ProgramRenewal) =>
    platform.request({
      url: url.facility`/Training/User/${userId}/RenewUserTrainingProgram`,
      body: {
        ...renewal,
        editMode: readOnly ? trainingPropgramEditModeTypes.readOnly : trainingPropgramEditModeTypes.edit,
      },
      mapper: mapSaved,
    }),

  // Needs no body: the user in the path is all that is asked for.
  getUserTrainingProgramSummary: (userId: string) =>
    platform.request({
      url: url.facility`/training/user/${userId}/TrainingProgramSummary`,
      mapper: mapGetUserTrainingProgramSummaryResponse,
    }),

  getUserTrainingProgramCurrentProgress: (userId: string) =>
    platform.request({
      url: url.facility`/training/user/${userId}/GetTPLastStartedWorkouts`,
      mapper: mapGetUserTrainingProgramCurrentProgressResponse,
    }),

  /** One programme of a plan. */
  assignTrainingProgram: (userId: string, libraryTrainingProgramId: string) =>
    platform.request({
      url: url.facility`/training/user/${userId}/AssignTrainingProgram`,
      body: { assignedByFacilityId: signedIn.facilityId, libraryTrainingProgramId },
    }),

  /** A plan as a whole. */
  assignLibraryTrainingPlan: (userId: string, libraryTrainingPlanId: string) =>
    platform.request({
      url: url.facility`/training/user/${userId}/AssignLibraryTrainingPlan`,
      body: { libraryTrainingPlanId },
    }),
};
