/*
 * Turns what the app knows of an exercise into platform requests, and the answers back into domain
 * objects. An exercise of the running session is addressed by its `position`; notes and effort
 * also need the `idCr` of that session. Prescribed exercises take another way: they are asked for
 * by id, with the present exercise's loads sent along so that the answer can carry them over. The
 * calls keep no state of their own; facility id and address are read from `signedIn` when a
 * request is built, so a facility must have been entered first.
 */
import type { IdCr } from '@/services/domain/training';
import type { WorkoutItemRequest } from '@/services/domain/trainingRequests';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { mapPhysicalActivity } from '@/services/repository/mappers/training/activity';
import { mapGetPhysicalActivityHistoryResponse } from '@/services/repository/mappers/training/history';
import type { PhysicalActivityExe, PlatformActivity } from '@/services/repository/mappers/training/records';
import { mapGetUserTrainingProgramWorkoutItemResponse } from '@/services/repository/mappers/training/replacement';
import {
  mapToDonePhysicalActivity,
  mapToGenericPhysicalActivityData,
} from '@/services/repository/mappers/training/workloadsRequest';
import { platform, signedIn, url } from '@/services/repository/platform';
import { getPhysicalActivityToMarkAsDone } from '@/services/training/markAsDone';

/**
 * The body of the answer is not read: the data is this fixed object, so failures have to be looked
 * for in the response's errors.
 */
const succeeded = () => ({ success: true });

/** The exercises of a session. */
export const physicalActivityCalls = {
  /** Of an exercise in a group one round is done, from 0. */
  markPhysicalActivityAsDone: (
    userId: string,
    activity: PhysicalActivity,
    position: number,
    roundIndex?: number,
    isAdded = false,
  ) =>
    platform.request({
      url: url.facility`/training/user/${userId}/markphysicalactivityasdone`,
      body: {
        newPrescribedPhysicalActivity: mapToDonePhysicalActivity(
          getPhysicalActivityToMarkAsDone(activity, roundIndex),
          position,
        ),
        position,
        isAdded,
        CreateOvsBuffer: false,
      },
      mapper: (done: { performedPhysicalActivityId: string; physicalActivityId: string }) => ({
        performedPhysicalActivityId: done.performedPhysicalActivityId,
        physicalActivityId: done.physicalActivityId,
      }),
    }),

  // `fillPerformed` is on unless the caller turns it off, while the call for a prescribed exercise
  // below sends it as false.
  getCurrentWorkoutPhysicalActivity: (userId: string, position: number, fillPerformed = true) =>
    platform.request({
      url: url.facility`/training/user/${userId}/getcurrentsessionphysicalactivity`,
      body: { position, fillPerformed },
      mapper: ({ userPhysicalActivity }: { userPhysicalActivity: PlatformActivity }) => ({
        physicalActivity: mapPhysicalActivity(userPhysicalActivity),
      }),
    }),

  /** An exercise as it is prescribed to a member: to add it, or in the place of another one. */
  getUserTrainingProgramWorkoutItem: (request: WorkoutItemRequest) =>
    platform.request({
      url: url.workout`/${signedIn.facilityUrl}/Training/PhysicalActivity/${request.physicalActivityId}/GetReplacingPhysicalActivity`,
      body: {
        facilityId: signedIn.facilityId,
        addInGroup: request.addInGroup,
        fillPerformed: false,
        showCalculatedProperties: true,
        workloadType: request.workloadType,
        expertiseLevel: request.expertise || undefined,
        physicalActivityId: request.physicalActivity?.id,
        basedOnThisUser: request.userId || undefined,
        workloads:
          request.physicalActivity &&
          mapToGenericPhysicalActivityData(request.physicalActivity, !!request.rounds),
        newStrategy: request.newStrategy || undefined,
        newExecutionMode: request.newExecutionMode || undefined,
        newTarget: request.newTarget || undefined,
        extData: request.extData,
      },
      // The mapper needs the request as well as the answer. `request.rounds`, for example, is not
      // a field of the body: there it only decides, as true or false, how the present loads are
      // mapped.
      mapper: (exe: PhysicalActivityExe) => mapGetUserTrainingProgramWorkoutItemResponse(exe, request),
    }),

  // No round is sent, only the position. When the second round was marked as done just before, the
  // note shows up in that round, as the test of a running workout checks.
  updatePerformedPhysicalActivityNotes: (userId: string, idCr: IdCr, position: number, notes: string) =>
    platform.request({
      method: 'put',
      url: url.workout`/v2/pro/user/updatePerformedPhysicalActivityNotes`,
      body: { idCr, position, notes, userId },
      mapper: succeeded,
    }),

  /** `rpe`: 1 to 10. */
  updatePerformedPhysicalActivityRPE: (userId: string, idCr: IdCr, position: number, rpe: number) =>
    platform.request({
      method: 'put',
      url: url.workout`/v2/pro/user/updatePerformedPhysicalActivityRpe`,
      body: { idCr, position, rpe, userId },
      mapper: succeeded,
    }),

  // Without a `limit` 20 entries are asked for. There is no offset, so a longer history takes a
  // larger limit.
  getPhysicalActivityHistory: (userId: string, physicalActivityId: string, limit = 20) =>
    platform.request({
      method: 'get',
      url: url.workout`/v2/pro/user/GetExerciseHistory`,
      query: { userId, physicalActivityId, limit },
      mapper: mapGetPhysicalActivityHistoryResponse,
    }),
};
