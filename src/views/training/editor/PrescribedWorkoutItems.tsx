/*
 * Shows the exercises of a planned session, or of one of its groups, as pages that can be edited.
 * `useWorkout` supplies the session, `useWorkoutPages` makes pages of it with the route's
 * parameters, and the actions pass each edit on by its position in the workout. The save button
 * and the programme guard share one `save`. An exercise that arrives in the route's parameters is
 * added as soon as the session is there.
 */
import { useEffect, useEffectEvent } from 'react';

import type { PlannedSessionId } from '@/services/domain/training';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import {
  addExercise,
  changeExercise,
  replaceExercise,
  saveToTrainingProgram,
} from '@/services/workouts/open/changeWorkout';
import { useWorkout } from '@/services/workouts/open/useWorkout';
import { useSteadyActions } from '@/services/useSteadyActions';

import type { PageActions } from './page/PageActions';
import { SaveButton } from './SaveButton';
import { useProgrammeGuard } from './useProgrammeGuard';
import { useWorkoutPages } from './useWorkoutPages';
import { WorkoutPages } from './WorkoutPages';

interface PrescribedWorkoutItemsProps {
  params: MainRoutes['editWorkoutItemsGroup'];
  userId: string;
  workoutSessionId: PlannedSessionId;
}

/** What a member is to do in a session of their programme, or in one of its groups. */
export function PrescribedWorkoutItems({ params, userId, workoutSessionId }: PrescribedWorkoutItemsProps) {
  const { title, workloadType, expertiseLevel } = params;
  const workout = { userId, planned: workoutSessionId };
  const view = useWorkout(workout);
  const { session, saving } = view;
  const shown = useWorkoutPages(session, params);
  const { pages, setPage, group } = shown;
  const save = () => saveToTrainingProgram(workout);
  const isDirty = useProgrammeGuard(workout, save, group?.id);

  const { physicalActivityToAdd } = params;
  const isLoaded = !!session;
  const add = useEffectEvent(async (exerciseId: string) => {
    // Cleared before the wait: a later run of the effect must not find the same exercise and add
    // it twice.
    NavigationService.setParams({ physicalActivityToAdd: undefined });
    const isAdded = await addExercise(workout, exerciseId, { workloadType, expertiseLevel });
    // `pages` is still the list from before the addition: with three pages, 0 to 2, the new one is
    // page 3.
    if (isAdded) setPage(pages.length);
  });
  useEffect(() => {
    // The parameter can come before the session does, so the effect runs again when that has
    // loaded. It depends on `isLoaded`, not on the session, which changes with the edits.
    if (physicalActivityToAdd && isLoaded) void add(physicalActivityToAdd.id);
  }, [physicalActivityToAdd, isLoaded]);

  const actions = useSteadyActions<Partial<PageActions>>({
    onChange: (position, change) => changeExercise(workout, position, change),
    onSubstitutePhysicalActivity: (position, choice) =>
      replaceExercise(workout, position, { ...choice, workloadType, expertiseLevel }),
    // Opens the group in its own carousel. For a group on the third page `groupWorkoutItemIndex`
    // is 2, while `initialIndex` counts the exercises inside it.
    onWorkoutItemGroupPhysicalActivitySelected: (groupId, pageIndex) =>
      NavigationService.goToEditWorkoutItemsGroup({
        ...params,
        initialIndex: pageIndex,
        groupWorkoutItemIndex: pages.findIndex(({ id }) => id === groupId),
        title: pages.find(({ id }) => id === groupId)?.title,
      }),
    onViewHistorySelected: (physicalActivityId) =>
      NavigationService.goToContactPhysicalActivityHistory({ userId, physicalActivityId }),
  });

  return (
    <WorkoutPages
      shown={shown}
      userId={userId}
      view={view}
      title={title}
      editable={PermissionsUtils.userCanManageContactTrainingProgram()}
      actions={actions}
    >
      {isDirty && <SaveButton submitting={!!saving} onPress={() => void save()} />}
    </WorkoutPages>
  );
}
