/*
 * Connects the screen of a member's workout with its data: it loads the workout and the member's
 * name, builds the actions and passes all of it to the view. The workout is found by the route's
 * planned id or as the one that runs. Events about this member scroll the list or raise a notice.
 * While changes are unsaved before a run, a save button takes the place of the start button, so
 * nobody starts with an outdated plan.
 */
import { useLayoutEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';

import { useRaiseShield } from '@/components/touch/DoubleTapShield';
import { texts } from '@/i18n/texts';
import { useInProgressWorkouts } from '@/services/contexts/InProgressWorkoutsContext';
import { toPerson } from '@/services/domain/person';
import { t } from '@/services/I18nService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { usePart } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useEvents } from '@/services/useEvents';
import { saveToTrainingProgram } from '@/services/workouts/open/changeWorkout';
import { useWorkoutOfMember } from '@/services/workouts/open/useWorkout';

import { SaveButton } from '../../editor/SaveButton';
import { ContactWorkoutSession } from './ContactWorkoutSession';
import { tellOfPerformance } from './tellOfPerformance';
import { useWorkoutActions } from './useWorkoutActions';

/** A member's workout: it is started here, followed while it runs, and closed. */
export function ContactWorkoutSessionContainer({ route }: ScreenProps<MainRoutes, 'contactWorkoutSession'>) {
  const { userId, contactId, workoutSessionId, inProgress } = route.params;
  const shown = useWorkoutOfMember(userId, workoutSessionId, inProgress);
  const { workout, hasEnded, isLoading, failure, reload } = shown;
  // A free workout that is over has no plan to go back to
  const isOver = 'running' in workout && hasEnded;
  // Without the session the view drops the exercises and the buttons, and the text that the
  // workout is closed can show instead.
  const session = isOver ? undefined : shown.session;

  const { data: member } = usePart(`name of ${contactId}`, async () =>
    toPerson(dataOf(await RepositoryService.getContactSummaryMapped(contactId)) ?? {}),
  );
  const raiseShield = useRaiseShield();
  // Whoever has left the editor before its save was refused finds here what they typed, and goes on from there
  const isSaved =
    !('planned' in workout) || session?.inProgress || !(shown.saving || shown.unsavedItems.length);
  // The planned id is passed on only while the workout is named by one; without it there is no
  // deletion.
  const actions = useWorkoutActions(route, session, 'planned' in workout ? workout.planned : undefined);
  const listRef = useRef<ScrollView>(null);
  useBannerHiddenFor(contactId);

  useEvents({
    userWorkoutSessionUpdated({ userId: whose, navigateToLastExercise }) {
      if (whose === userId && navigateToLastExercise) listRef.current?.scrollToEnd({ animated: true });
    },
    // Member and idCr both have to match, so a report on another workout of the same member stays
    // silent.
    userPhysicalActivityPerformed(performance) {
      if (session && performance.userId === userId && performance.idCr === session.idCr)
        tellOfPerformance(session, performance.position, member?.name ?? '');
    },
  });

  // A session that is there wins over any failure, so a failed reload doesn't hide it. The save
  // button gives way to the start button in the same place, which is why the shield goes up once
  // the save has answered.
  return (
    <ContactWorkoutSession
      session={session}
      failure={session ? undefined : isOver && !isLoading ? t(texts.workoutClosed) : failure}
      isLoading={isLoading}
      memberName={member?.name}
      canManage={PermissionsUtils.userCanManageContactTrainingProgram()}
      actions={actions}
      onRefresh={reload}
      listRef={listRef}
    >
      {!isSaved && (
        <SaveButton
          submitting={!!shown.saving}
          onPress={() => void saveToTrainingProgram(workout).then(raiseShield)}
        />
      )}
    </ContactWorkoutSession>
  );
}

/** It would lead to the screen that shows. */
function useBannerHiddenFor(contactId: string) {
  const { inProgressWorkouts, setHidden } = useInProgressWorkouts();
  // With two running workouts the banner still leads to the other member, so it stays.
  const isOnlyOne = inProgressWorkouts.length === 1 && inProgressWorkouts[0]?.contactId === contactId;
  // Before it is drawn: all screens make room for it
  useLayoutEffect(() => {
    setHidden?.(isOnlyOne);
    // Brings the banner back when this screen goes away.
    return () => setHidden?.(false);
  }, [isOnlyOne, setHidden]);
}
