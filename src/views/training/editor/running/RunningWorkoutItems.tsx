import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import { useEffect, useState } from 'react';

import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { useEvents } from '@/services/useEvents';
import { useLatest } from '@/services/useLatest';
import { changeExercise, replaceExercise } from '@/services/workouts/open/changeWorkout';
import { seeResults, writeNotes } from '@/services/workouts/open/trackWorkout';
import { useWorkout } from '@/services/workouts/open/useWorkout';
import type { RunningWorkout } from '@/services/workouts/open/Workout';

import type { PageActions } from '../page/PageActions';
import { getDonePositions, getPositions } from '../pages';
import { useSteadyActions } from '../useSteadyActions';
import { useWorkoutPages } from '../useWorkoutPages';
import { WorkoutPages } from '../WorkoutPages';
import { getBottomAction } from './bottomAction';
import { EffortSheet } from './EffortSheet';
import { goOn } from './goOn';
import { RunningActions } from './RunningActions';
import { RunningOptions } from './RunningOptions';
import { useMarking } from './useMarking';

interface RunningWorkoutItemsProps {
  params: MainRoutes['editWorkoutItemsGroup'];
  userId: string;
  routeKey: string;
}

/** The workout that a member is in the middle of, or one of its groups, followed exercise by exercise. */
export function RunningWorkoutItems({ params, userId, routeKey }: RunningWorkoutItemsProps) {
  const { workloadType, expertiseLevel, groupWorkoutItemIndex: groupIndex, goToIndex } = params;
  const workout: RunningWorkout = { userId, running: params.idCr ?? true };
  const view = useWorkout(workout);
  const { session, hasEnded, marking, reportedPosition } = view;
  const shown = useWorkoutPages(session, params, true);
  const { pages, page, setPage, group } = shown;
  const [areOptionsOpen, setAreOptionsOpen] = useState(false);
  const editable = PermissionsUtils.userCanManageContactTrainingProgram() && !hasEnded;

  const getPage = useLatest(page);
  const goOnFrom = (latest: WorkoutSession) =>
    goOn(latest, { userId, groupIndex, page: getPage(), routeKey, setPage });
  const { request, askForEffort, endRequest, markPage, markRound } = useMarking(workout, group, async () => {
    const latest = await seeResults(workout);
    if (latest) goOnFrom(latest);
  });

  useEffect(() => {
    if (goToIndex === undefined) return;
    setPage(goToIndex);
    NavigationService.setParams({ goToIndex: undefined });
  }, [goToIndex, setPage]);
  useEvents({
    userWorkoutSessionUpdated({ userId: about, workoutSession, navigateToLastExercise }) {
      const isThisOne = about === userId && workoutSession.idCr === session?.idCr;
      if (navigateToLastExercise && isThisOne && groupIndex === undefined)
        setPage(workoutSession.workoutItems.length - 1);
    },
  });

  const findItem = (itemId: string) => session?.workoutItems.find(({ id }) => id === itemId);
  const actions = useSteadyActions<PageActions>({
    onChange(position, change, lastStepToggled) {
      changeExercise(workout, position, change);
      const changed = pages.find((one) => !one.group && getPositions(one).includes(position));
      if (lastStepToggled && changed) markPage(changed);
    },
    onSubstitutePhysicalActivity: (position, choice) =>
      replaceExercise(workout, position, { ...choice, workloadType, expertiseLevel }),
    onNotesChange: (position, notes) => void writeNotes(workout, position, notes),
    onWorkoutItemGroupPhysicalActivitySelected: (groupId, pageIndex) =>
      NavigationService.goToEditWorkoutItemsGroup({
        ...params,
        title: findItem(groupId)?.title,
        initialIndex: pageIndex,
        groupWorkoutItemIndex: pages.findIndex(({ id }) => id === groupId),
      }),
    onWorkoutItemRoundDoneSelected(groupId, round) {
      const item = findItem(groupId);
      if (item) markRound(item, round);
    },
    onWorkoutItemRoundRPESelected(groupId, round) {
      const item = findItem(groupId);
      if (item) askForEffort({ positions: getDonePositions(item, [round]) });
    },
    onViewHistorySelected: (physicalActivityId) =>
      NavigationService.goToContactPhysicalActivityHistory({ userId, physicalActivityId }),
  });

  const current = pages[page];
  const hasOptions = groupIndex === undefined || !current?.added;
  const action = getBottomAction(pages, page);
  return (
    <>
      <WorkoutPages
        {...shown}
        userId={userId}
        view={view}
        title={group?.title ?? session?.name ?? params.title}
        inProgress
        editable={editable}
        actions={actions}
        headerActions={
          editable && hasOptions
            ? [
                {
                  id: 'edit',
                  Icon: EllipsisVertical,
                  accessibilityLabel: t(texts.moreOptions),
                  disabled: !session,
                  handler: () => setAreOptionsOpen(true),
                },
              ]
            : undefined
        }
      >
        {session && action && !hasEnded && (
          <RunningActions
            session={session}
            page={current}
            action={action}
            editable={editable}
            submitting={getPositions(current).some((position) => marking.includes(position))}
            disabled={reportedPosition !== undefined}
            onMark={() => markPage(current)}
            onNext={() => goOnFrom(session)}
            onRateEffort={
              groupIndex === undefined && !current.group
                ? () => askForEffort({ positions: getPositions(current) })
                : undefined
            }
          />
        )}
      </WorkoutPages>
      {session && (
        <>
          {request && (
            <EffortSheet
              key={String(request.positions)}
              workout={workout}
              session={session}
              request={request}
              isElsewhere={!getPositions(current).some((position) => request.positions.includes(position))}
              onEnd={() => endRequest(request)}
            />
          )}
          <RunningOptions
            open={areOptionsOpen}
            userId={userId}
            params={params}
            session={session}
            page={current}
            isInGroup={groupIndex !== undefined}
            submitting={marking.length > 0}
            onClose={() => setAreOptionsOpen(false)}
          />
        </>
      )}
    </>
  );
}
