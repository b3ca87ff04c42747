/*
 * Loads a performed workout from the route params and hands it to the summary, together with what
 * a press on an item or on the planning button does. With closeInProgress it may also offer to
 * keep a free workout and to plan the next appointment.
 */
import { WorkoutSessionType } from '@/services/domain/training';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { PerformedWorkoutSessionRoutes, ScreenProps } from '@/services/navigation/routes';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { useWorkout } from '@/services/workouts/open/useWorkout';

import { KeepFreeWorkout } from './KeepFreeWorkout';
import { getNextAppointmentTime } from './nextAppointment';
import { PerformedWorkoutSessionSummary } from './PerformedWorkoutSessionSummary';

/** What came of a workout. Right after its end, also what may come next. */
export function PerformedWorkoutSessionSummaryModal({
  route: { key, params },
}: ScreenProps<PerformedWorkoutSessionRoutes, 'performedWorkoutSessionSummary'>) {
  const { userId, idCr, partitionDate, closeInProgress = false, contactId, hasTp = false } = params;
  const view = useWorkout({ userId, performed: idCr, day: partitionDate });
  const { session } = view;
  // False as long as no session is loaded, since an undefined type is not Free. KeepFreeWorkout
  // therefore gets a session whenever it is rendered.
  const canKeep =
    closeInProgress &&
    session?.type === WorkoutSessionType.Free &&
    PermissionsUtils.userCanManageContactTrainingProgram();

  // The target screen wants a position, so the id is looked up among the items: the third one
  // gives 2.
  const openItem = (itemId: string) =>
    NavigationService.goToPerformedWorkoutSessionWorkoutItemsModal({
      userId,
      idCr,
      partitionDate,
      title: session?.name,
      initialIndex: session?.workoutItems.findIndex(({ id }) => id === itemId),
    });

  // Day and hour come from one value: after a start at 7:45 today, both params say tomorrow at
  // 7:45.
  function planNextAppointment() {
    const time = getNextAppointmentTime(session?.startedOn);
    NavigationService.goToPerformedWorkoutSessionScheduleAppointmentModal({
      contactId,
      startTime: time,
      date: time,
    });
  }

  return (
    <PerformedWorkoutSessionSummary
      view={view}
      onOpenItem={openItem}
      onPlanNext={closeInProgress && contactId ? planNextAppointment : undefined}
    >
      {canKeep && (
        <KeepFreeWorkout
          userId={userId}
          contactId={contactId}
          session={session}
          hadProgramme={hasTp}
          routeKey={key}
        />
      )}
    </PerformedWorkoutSessionSummary>
  );
}
