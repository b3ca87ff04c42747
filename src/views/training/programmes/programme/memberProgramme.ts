import type { PlannedSessionId } from '@/services/domain/training';
import type { TrainingProgram, TrainingProgramSummary } from '@/services/domain/trainingPrograms';
import { requireData } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { canViewProgrammes } from '../canViewProgrammes';

export interface MemberProgramme {
  /** With its sessions, but not with what is in them. None where the member has none. */
  programme?: TrainingProgram;
  summary?: TrainingProgramSummary;
  /** When each session was last started, as far as one may know. */
  lastStarted: Partial<Record<PlannedSessionId, Date>>;
}

/** Everything at once: it is there after one answer's time. */
export async function loadMemberProgramme(userId: string): Promise<MemberProgramme> {
  if (!canViewProgrammes()) return { lastStarted: {} };
  const [programme, summary, progress] = await Promise.all([
    RepositoryService.getUserTrainingProgramMapped(userId, false, false, false),
    RepositoryService.getUserTrainingProgramSummary(userId),
    PermissionsUtils.userCanManageContactTrainingProgram()
      ? RepositoryService.getUserTrainingProgramCurrentProgress(userId)
      : undefined,
  ]);
  return {
    programme: requireData(programme).trainingProgram,
    summary: requireData(summary).trainingProgramSummary,
    lastStarted: Object.fromEntries(
      (progress ? requireData(progress).workoutSessions : []).map(({ id, startDate }) => [id, startDate]),
    ),
  };
}

export const withoutSessionOf =
  (id: PlannedSessionId) =>
  ({ programme, ...member }: MemberProgramme): MemberProgramme => ({
    ...member,
    programme: programme && {
      ...programme,
      workoutSessions: programme.workoutSessions.filter((session) => session.id !== id),
    },
  });
