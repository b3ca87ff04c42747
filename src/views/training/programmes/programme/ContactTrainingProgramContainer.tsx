/*
 * Reads a member's programme and progress, follows the workout that runs, and turns presses on the
 * page into navigation or a confirmed deletion. The outer component holds only a version that
 * serves as the `key` of the inner one: raising it discards the inner state and starts over. The
 * inner one answers events by reading again, by dropping one session or by asking for that
 * restart. Where a right or a needed value is missing, the view gets undefined in place of a
 * handler.
 */
import { useState } from 'react';

import { texts } from '@/i18n/texts';
import { type PlannedSessionId, WorkloadType, WorkoutSessionType } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PAGE_AGE_MS, useRecord } from '@/services/records/useRecord';
import { useTrying } from '@/services/records/useRunning';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { getExpertiseValue } from '@/services/training/expertise';
import { useEvents } from '@/services/useEvents';
import { changeProgramme, withoutSession } from '@/services/workouts/changeProgramme';
import { useRunningWorkout } from '@/services/workouts/running/useRunningWorkout';
import { useTrainingNews } from '@/services/workouts/useTrainingNews';

import { canViewProgrammes } from '../canViewProgrammes';
import { ContactTrainingProgram } from './ContactTrainingProgram';
import { loadMemberProgramme, withoutSessionOf } from './memberProgramme';

type Props = ScreenProps<MainRoutes, 'contactTrainingProgram'>;

/**
 * The programme that a member trains by. When another screen has changed or replaced it, the old one goes at once:
 * nobody starts a workout of it any more.
 */
export function ContactTrainingProgramContainer({ route }: Props) {
  const [version, setVersion] = useState(0);
  return <Programme key={version} route={route} onOutdated={() => setVersion((current) => current + 1)} />;
}

function Programme({ route, onOutdated }: Props & { onOutdated: () => void }) {
  const { userId, contactId = '' } = route.params;
  const canView = canViewProgrammes();
  const member = useRecord(
    `programme and progress of ${userId}`,
    () => loadMemberProgramme(userId),
    PAGE_AGE_MS,
  );
  // Hooks cannot be skipped, so a missing right is expressed by passing no user.
  const running = useRunningWorkout(canView ? userId : undefined);
  const [isDeleting, tryToDelete] = useTrying();

  useTrainingNews(userId, member.readAgain);
  useEvents({
    // An update that comes during a deletion may be its own. Starting over would then discard the
    // state that the deletion still works on, so the record is only read again.
    userTrainingProgramUpdated: () => (isDeleting ? void member.readAgain() : onOutdated()),
    userWorkoutSessionDeleted({ workoutSessionId }) {
      // The row goes at once; the read that follows picks up whatever else has changed.
      member.update(withoutSessionOf(workoutSessionId));
      void member.readAgain();
    },
  });

  // Undefined until the programme is there, and `onOpenSession` with it: no session can be opened
  // before its level is known.
  const expertise = member.data?.programme?.expertiseLevel;
  const openSession = ({ id, type, inProgress }: WorkoutSession) =>
    NavigationService.goToContactWorkoutSession({
      userId,
      contactId,
      workoutSessionId: inProgress && type === WorkoutSessionType.Free ? undefined : id,
      workloadType: WorkloadType.Absolute,
      expertiseLevel: getExpertiseValue(expertise?.type),
      hasTrainingProgram: true,
      inProgress,
    });

  // `attempt` gets both the change to the data held and the work itself, so that the row can
  // return when the work fails.
  const deleteSession = (id: PlannedSessionId) =>
    tryToDelete(async () => {
      try {
        await member.attempt(withoutSessionOf(id), async () => {
          await changeProgramme(userId, withoutSession(id));
        });
      } catch (error) {
        // Somebody may have started it
        void running.readAgain();
        // Passed on so that `attempt` and `tryToDelete` do not take a failed deletion for a
        // finished one.
        throw error;
      }
    });
  // `onCancel` closes the swiped row again when the question is answered with no.
  const confirmDeletion = (id: PlannedSessionId, onCancel: () => void) =>
    NotificationService.showAlertPrompt(
      t(texts.deleteWorkout),
      t(texts.confirmDeleteWorkout),
      t(texts.delete),
      () => void deleteSession(id),
      onCancel,
    );

  // Deleting needs this right alone, renewing also the right to view. Choosing from the library
  // needs a contact as well: a route without one gives '', which counts as missing.
  const canManage = PermissionsUtils.userCanManageContactTrainingProgram();
  return (
    <ContactTrainingProgram
      member={member}
      running={running}
      onRefresh={() => Promise.all([member.reload(), running.reload()])}
      onOpenSession={expertise && openSession}
      onDeleteSession={canManage ? confirmDeletion : undefined}
      onOpenGeneralData={canView ? () => NavigationService.goToTrainingProgramGeneralData(userId) : undefined}
      onOpenResults={
        PermissionsUtils.userCanViewResults()
          ? () => NavigationService.goToContactTrainingProgramResults(userId)
          : undefined
      }
      onRenew={canView && canManage ? () => NavigationService.goToRenewTrainingProgram(userId) : undefined}
      onChooseFromLibrary={
        canManage && contactId
          ? () => NavigationService.goToUserTrainingMandatoryData({ contactId, hasTrainingProgram: true })
          : undefined
      }
    />
  );
}
