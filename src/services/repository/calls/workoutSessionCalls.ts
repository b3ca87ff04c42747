/*
 * Covers a member's workout sessions: reading one, starting a planned or a free one, closing it,
 * and looking up what was performed. Three helpers build url and body, and each is shared by a
 * call with a mapper and one that returns the platform's own form. Starting a session also tells
 * in which facility it happens, taken from signedIn. The member is passed in by the caller and may
 * be another person than the signed-in user.
 */
import { ActivityHistoryArea, activityHistoryItemTypes, type IdCr } from '@/services/domain/training';
import type { ActivityHistorySearch } from '@/services/domain/trainingHistory';
import { mapGetContactActivityHistoryResponse } from '@/services/repository/mappers/training/history';
import {
  mapGetPerformedWorkoutSessionByIdCrResponse,
  mapGetUserWorkoutSessionResponse,
  type PlatformSession,
} from '@/services/repository/mappers/training/session';
import { platform, signedIn, url } from '@/services/repository/platform';

/**
 * The session id may be undefined here, and it stands second, before the two flags.
 */
const sessionDetails = (
  userId: string,
  workoutSessionId: string | undefined,
  showWorkloads: boolean,
  showAvailablePhysicalActivities: boolean,
) => ({
  url: url.facility`/training/user/${userId}/GetUserWorkoutSession`,
  body: { workoutSessionId, showWorkloads, showAvailablePhysicalActivities },
});

/**
 * A performed session is asked for by its idCr together with its partitionDate; the types demand
 * both.
 */
const performedSession = (userId: string, idCr: IdCr, partitionDate: string | number) => ({
  url: url.facility`/training/user/${userId}/GetPerformedWorkoutSessionByIdCr`,
  body: { idCr, partitionDate },
});

const activityHistory = (userId: string, body: object) => ({
  url: url.facility`/training/user/${userId}/ActivityHistory`,
  body,
});

/** A member's sessions, to come, running and performed. */
export const workoutSessionCalls = {
  /** Without a session id: the one that runs. */
  getUserWorkoutSessionMapped: (
    userId: string,
    showWorkloads: boolean,
    showAvailablePhysicalActivities = false,
    workoutSessionId?: string,
  ) =>
    platform.request({
      ...sessionDetails(userId, workoutSessionId, showWorkloads, showAvailablePhysicalActivities),
      mapper: mapGetUserWorkoutSessionResponse,
    }),

  // Takes its arguments in the order of sessionDetails, with the session id second, whereas the
  // mapped call has it last and optional. Arguments can't be moved from one call to the other
  // unchanged.
  getUserWorkoutSession: (...details: Parameters<typeof sessionDetails>) =>
    platform.request<{ workoutSession?: PlatformSession }>(sessionDetails(...details)),

  startUserWorkoutSession: (userId: string, userWorkoutSessionId: string) =>
    platform.request({
      url: url.facility`/training/user/${userId}/StartWorkoutSession`,
      body: { userWorkoutSessionId, startInFacilityId: signedIn.facilityId },
    }),

  startUserFreeWorkoutSession: (userId: string) =>
    platform.request({
      url: url.facility`/training/user/${userId}/StartFreeSession`,
      body: { startInFacilityId: signedIn.facilityId },
      // Keeps only the idCr of the session just started, which getPerformedWorkoutSessionByIdCr
      // also takes, there with a partitionDate.
      mapper: ({ idCr }: { idCr: IdCr }) => ({ idCr }),
    }),

  // Names no session: the request carries just the user.
  closeUserWorkoutSession: (userId: string) =>
    platform.request({ url: url.facility`/training/user/${userId}/closeworkoutsession` }),

  getContactPerformedWorkoutSession: (...session: Parameters<typeof performedSession>) =>
    platform.request({
      ...performedSession(...session),
      mapper: mapGetPerformedWorkoutSessionByIdCrResponse,
    }),

  getPerformedWorkoutSessionByIdCr: (...session: Parameters<typeof performedSession>) =>
    platform.request<PlatformSession>(performedSession(...session)),

  // GymFloor narrows the history to workout sessions; with another activityType, or none,
  // justThisType is undefined and the type is left open. The limit of 20 steps in only when limit
  // is undefined, so an explicit 0 is sent as 0.
  getContactActivityHistoryMapped: ({ userId, activityType, limit = 20, pager }: ActivityHistorySearch) =>
    platform.request({
      ...activityHistory(userId, {
        justThisType:
          activityType === ActivityHistoryArea.GymFloor ? activityHistoryItemTypes.workoutSession : undefined,
        limit,
        page: pager,
      }),
      mapper: mapGetContactActivityHistoryResponse,
    }),

  // Sets no default limit, and takes the item type as the platform's own string, without
  // translating an ActivityHistoryArea.
  getContactActivityHistory: (userId: string, justThisType?: string, limit?: number, pager?: number) =>
    platform.request(activityHistory(userId, { justThisType, limit, pager })),
};
