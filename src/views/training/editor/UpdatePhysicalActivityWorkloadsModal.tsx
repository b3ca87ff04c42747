/*
 * Lets the plan for one exercise be changed from a workout that is under way. The position from
 * the route is first translated into a position in the plan, then the exercise found there is
 * checked against the id from the route and shown as the only page. Edits go to the planned
 * session, not to the running workout, and a successful save reports itself and closes the modal.
 */
import { useState } from 'react';

import { texts } from '@/i18n/texts';
import { AnalyticsService } from '@/services/AnalyticsService';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { ModalRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { findPlace } from '@/services/training/session/exercises';
import { findPlanned } from '@/services/training/session/keepPositions';
import { getGroupWorkoutItemsFromPhysicalActivities } from '@/services/training/workoutItems';
import {
  changeExercise,
  replaceExercise,
  saveToTrainingProgram,
} from '@/services/workouts/open/changeWorkout';
import { findOpenWorkout } from '@/services/workouts/open/openWorkouts';
import { useWorkout } from '@/services/workouts/open/useWorkout';
import { useSteadyActions } from '@/services/useSteadyActions';

import type { PageActions } from './page/PageActions';
import { SaveButton } from './SaveButton';
import { useProgrammeGuard } from './useProgrammeGuard';
import { WorkoutPages } from './WorkoutPages';

/** What a member is to do the next time in one exercise, while they are still at it. */
export function UpdatePhysicalActivityWorkloadsModal({
  route,
}: ScreenProps<ModalRoutes, 'updatePhysicalActivityWorkloadsModal'>) {
  const { userId, workoutSessionId, physicalActivityId } = route.params;
  const workout = { userId, planned: workoutSessionId };
  const view = useWorkout(workout);
  const { session, saving } = view;

  const position = usePositionInPlan(session, route.params);
  const found = session && findPlace(session, position);
  // The position alone is not enough: if another exercise stands there now, there is no page to
  // edit.
  const place = found?.exercise.id === physicalActivityId ? found : undefined;
  // An exercise of a group is cut out of the mapped group by its index: index 2 gives `slice(2,
  // 3)`, a list of one.
  const pages = place
    ? getGroupWorkoutItemsFromPhysicalActivities(place.item).slice(place.index, place.index + 1)
    : [];

  const save = async () => {
    const isSaved = await saveToTrainingProgram(workout);
    if (isSaved) {
      AnalyticsService.trackUpdateWorkloadsForNextWorkout();
      NotificationService.showSuccess(t(texts.updatedForNextWorkout));
    }
    // The result is handed on, as the button closes the modal only after a save that worked.
    return isSaved;
  };
  const isDirty = useProgrammeGuard(workout, save, place?.item.id ?? '');
  const actions = useSteadyActions<Partial<PageActions>>({
    // The position the page reports is left aside: edits must go to the place found in the plan.
    onChange: (_position, change) => changeExercise(workout, position, change),
    onSubstitutePhysicalActivity: (_position, choice) => replaceExercise(workout, position, choice),
  });

  // A session without the exercise is shown as a failure. While the session is still missing the
  // view passes unchanged, so that loading doesn't look like a lost exercise.
  return (
    <WorkoutPages
      userId={userId}
      view={session && !place ? { ...view, session: undefined, failure: t(texts.noLongerExists) } : view}
      title={session?.name}
      shown={{ pages }}
      editable={PermissionsUtils.userCanManageContactTrainingProgram()}
      actions={actions}
    >
      {isDirty && (
        <SaveButton
          submitting={!!saving}
          onPress={async () => {
            if (await save()) NavigationService.goBack(route.key);
          }}
        />
      )}
    </WorkoutPages>
  );
}

/** The exercise is named by its place in the workout: since that was started, a colleague may have changed the plan. */
function usePositionInPlan(
  plan: WorkoutSession | undefined,
  { userId, position }: ModalRoutes['updatePhysicalActivityWorkloadsModal'],
): number {
  // Looked up once, at the first render that has a plan, and kept from then on. Until then the
  // position from the route is used, but not stored.
  const [inPlan, setInPlan] = useState<number>();
  if (!plan || inPlan !== undefined) return inPlan ?? position;
  const { platform: workout } = findOpenWorkout({ userId, running: true }).getCurrent();
  // The running workout can only translate the position if it has the same id as this plan;
  // otherwise the route's position stands.
  const found = workout?.id === plan.id ? findPlanned(plan, workout, position) : undefined;
  // Setting state while rendering makes React render again at once; the check for `inPlan` above
  // ends that after one round.
  setInPlan(found ?? position);
  return found ?? position;
}
