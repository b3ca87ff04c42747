/*
 * Lets a user enter what was done of one added exercise and mark it in the running workout. The
 * route's parameters become the key `workout`, by which the session is read, changed and marked.
 * Marking comes first, then either the effort sheet or a wait for the results, and only then does
 * the modal close. Leaving before that asks whether to mark the exercise.
 */
import { useState } from 'react';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { ModalRoutes, ScreenProps } from '@/services/navigation/routes';
import { useLeaveGuard } from '@/services/navigation/useLeaveGuard';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { getPositions } from '@/services/training/workoutItems';
import { changeExercise, replaceExercise } from '@/services/workouts/open/changeWorkout';
import { markAsDone, seeResults, writeNotes } from '@/services/workouts/open/trackWorkout';
import { findOpenWorkout } from '@/services/workouts/open/openWorkouts';
import { useWorkout } from '@/services/workouts/open/useWorkout';
import { useSteadyActions } from '@/services/useSteadyActions';

import type { PageActions } from '../page/PageActions';
import { isPageDone } from '../pages';
import { WorkoutPages } from '../WorkoutPages';
import { EffortSheet } from './EffortSheet';
import { RunningActions } from './RunningActions';
import { useEffortSetting } from './useEffortSetting';

/** An exercise of the library that the member has done in the workout that runs. */
export function AddDoneExerciseModal({ route }: ScreenProps<ModalRoutes, 'addDoneExerciseModal'>) {
  const { userId, idCr, physicalActivityToAdd, workloadType, expertiseLevel } = route.params;
  // `to` is the `idCr` from the route, or true where the route has none.
  const workout = { userId, to: idCr ?? true, adding: physicalActivityToAdd.id, expertiseLevel } as const;
  const view = useWorkout(workout);
  const { session, marking, reportedPosition } = view;
  // Empty until there is a session, so `item` can be undefined although it is the only page that
  // matters here.
  const pages = session?.workoutItems ?? [];
  const [item] = pages;
  const isDone = !!item && isPageDone(item);
  const asksEffort = useEffortSetting();
  /** Once the platform has it, whether that has been seen or not. */
  const [marked, setMarked] = useState<{ asksEffort: boolean }>();
  const editable = PermissionsUtils.userCanManageContactTrainingProgram();

  const close = () => NavigationService.goBack(route.key);
  const mark = async () => {
    // If marking doesn't succeed, nothing else happens: the modal stays open and no effort is
    // asked for.
    if (!item || !(await markAsDone(workout, getPositions(item)))) return;
    // Keeps the setting as it was at this moment, so a later change neither opens nor closes the
    // sheet. It is set before the wait for the results, which lifts the guard on leaving
    // meanwhile.
    setMarked({ asksEffort });
    // From here on the effort sheet is in charge: its `onEnd` closes the modal.
    if (asksEffort) return;
    // The pages beneath go to it as soon as they have it
    await seeResults(workout);
    close();
  };
  // Holds back only those who may edit, and only while the exercise is neither marked nor done.
  // After marking, `close` therefore gets through without a question.
  useLeaveGuard(editable && !marked && !isDone, (leave) => {
    // What is drawn lags behind
    const { session: latest, marking: underWay } = findOpenWorkout(workout).getCurrent();
    // Nothing is asked while a marking is under way or once the latest session has every item
    // done.
    if (underWay.length || latest?.workoutItems.every(isPageDone)) leave();
    else
      NotificationService.showGenericAlert(t(texts.confirmMarkExercise), '', [
        { text: t(texts.cancel), style: 'cancel' },
        { text: t(texts.doNotMark), onPress: leave },
        { text: t(texts.markAsCompleted), onPress: () => void mark() },
      ]);
  });
  const actions = useSteadyActions<Partial<PageActions>>({
    onChange(position, change, lastStepToggled) {
      // Comes before `mark`, which is to find the last tick already in the workout.
      changeExercise(workout, position, change);
      if (lastStepToggled) void mark();
    },
    // The type and level of the route are spread in last, so they win over fields of the same name
    // in the choice.
    onSubstitutePhysicalActivity: (position, choice) =>
      replaceExercise(workout, position, { ...choice, workloadType, expertiseLevel }),
    onNotesChange: (position, notes) => void writeNotes(workout, position, notes),
  });

  return (
    <>
      <WorkoutPages
        userId={userId}
        view={view}
        title={t(texts.addExercise)}
        shown={{ pages }}
        inProgress
        addDoneExercise
        editable={editable}
        actions={actions}
      >
        {session && item && !isDone && (
          <RunningActions
            session={session}
            page={item}
            action="mark"
            editable={editable}
            submitting={marking.length > 0}
            disabled={reportedPosition !== undefined}
            onMark={() => void mark()}
          />
        )}
      </WorkoutPages>
      {session && item && marked?.asksEffort && (
        <EffortSheet
          workout={workout}
          session={session}
          request={{ positions: getPositions(item), hasNotes: true }}
          onEnd={close}
        />
      )}
    </>
  );
}
