/*
 * Puts together the screen of a running workout. `useWorkout` gives the session, `useRunningPages`
 * the pages and the ways to go on, and the hooks after it take what the earlier ones return, so
 * their order matters. Marking can ask for an effort, and both marking and the effort requests are
 * given the way to go on with the results. The pages, the main buttons, the effort sheet and the
 * options are then drawn from this shared state.
 */
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import { useState } from 'react';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import type { MainRoutes } from '@/services/navigation/routes';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { getPositions } from '@/services/training/workoutItems';
import { useWorkout } from '@/services/workouts/open/useWorkout';
import type { RunningWorkout } from '@/services/workouts/open/Workout';

import { WorkoutPages } from '../WorkoutPages';
import { getBottomAction } from './bottomAction';
import { EffortSheet } from './EffortSheet';
import { RunningActions } from './RunningActions';
import { RunningOptions } from './RunningOptions';
import { useEffortRequests } from './useEffortRequests';
import { useMarking } from './useMarking';
import { usePageActions } from './usePageActions';
import { useRunningPages } from './useRunningPages';

interface RunningWorkoutItemsProps {
  params: MainRoutes['editWorkoutItemsGroup'];
  userId: string;
  routeKey: string;
}

/** The workout that a member is in the middle of, or one of its groups, followed exercise by exercise. */
export function RunningWorkoutItems({ params, userId, routeKey }: RunningWorkoutItemsProps) {
  // Without an `idCr` in the parameters `running` is true instead of a particular one.
  const workout: RunningWorkout = { userId, running: params.idCr ?? true };
  const view = useWorkout(workout);
  const { session, hasEnded, marking, reportedPosition } = view;
  const { shown, goOn, goOnWithResults } = useRunningPages(workout, session, params, routeKey);
  const { pages, page, group } = shown;
  // Has to come before `useMarking` and `usePageActions`, which both take `askForEffort`.
  const { request, askForEffort, endRequest } = useEffortRequests(goOnWithResults);
  const { markPage, markRound } = useMarking(workout, group, askForEffort, goOnWithResults);
  const actions = usePageActions({ workout, session, params, pages, markPage, markRound, askForEffort });
  const [areOptionsOpen, setAreOptionsOpen] = useState(false);

  // Once the workout has ended nobody can edit here, whatever their permission; the main buttons
  // go as well.
  const editable = PermissionsUtils.userCanManageContactTrainingProgram() && !hasEnded;
  // Compared with undefined because the group at index 0 is a group too.
  const isInGroup = params.groupWorkoutItemIndex !== undefined;
  const current = pages[page];
  // Positions tie the page to markings and effort requests. If the page has [3] and the request is
  // for [3], the sheet needs no name; after a move to the page with [4], `isElsewhere` is true and
  // the sheet says which exercise it means.
  const positions = current ? getPositions(current) : [];
  const action = getBottomAction(pages, page);
  // The main button shows progress only for this page: with 5 being marked and [2] on screen it
  // doesn't, while the options count any marking. A reported position disables the button on every
  // page. The effort sheet's key is made of the positions, such as "3,4", so a request for others
  // mounts a new sheet, and the session and notes that it remembers from its start are taken
  // afresh.
  return (
    <>
      <WorkoutPages
        shown={shown}
        userId={userId}
        view={view}
        title={group?.title ?? session?.name ?? params.title}
        inProgress
        editable={editable}
        actions={actions}
        headerActions={
          editable && !(isInGroup && current?.added)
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
        {session && current && action && !hasEnded && (
          <RunningActions
            session={session}
            page={current}
            action={action}
            editable={editable}
            submitting={positions.some((position) => marking.includes(position))}
            disabled={reportedPosition !== undefined}
            onMark={() => markPage(current)}
            onNext={() => goOn(session)}
            onRateEffort={isInGroup || current.group ? undefined : () => askForEffort({ positions })}
          />
        )}
      </WorkoutPages>
      {session && request && (
        <EffortSheet
          key={String(request.positions)}
          workout={workout}
          session={session}
          request={request}
          isElsewhere={!positions.some((position) => request.positions.includes(position))}
          onEnd={() => endRequest(request)}
        />
      )}
      {session && (
        <RunningOptions
          open={areOptionsOpen}
          userId={userId}
          params={params}
          session={session}
          page={current}
          isInGroup={isInGroup}
          submitting={marking.length > 0}
          onClose={() => setAreOptionsOpen(false)}
        />
      )}
    </>
  );
}
