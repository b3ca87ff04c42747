/*
 * Shows one workout of a member with a header, its exercises and a bar of buttons at the bottom,
 * all chosen from the session, the right to manage and whether the workout runs. It loads and
 * changes nothing by itself: data comes in through the props, and presses go out through the
 * actions. Its own state covers only the pull to refresh, the measured height of the bottom bar
 * and the options sheet. Without a session the bottom bar is left out, so nothing can be started
 * or closed before the session is there.
 */
import MoreVertical from 'lucide-react-native/icons/ellipsis-vertical';
import Plus from 'lucide-react-native/icons/plus';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { type ReactNode, type Ref, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { RefreshControl } from '@/components/lists/RefreshControl';
import { BottomActions } from '@/components/page/BottomActions';
import { Divider } from '@/components/page/Divider';
import { Header, type HeaderAction } from '@/components/page/Header';
import { BottomModalOptions } from '@/components/sheets/BottomModalOptions';
import { ComponentError } from '@/components/status/ComponentError';
import { Skeleton } from '@/components/status/Skeleton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { WorkoutSessionType } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { useRunning } from '@/services/records/useRunning';
import { useSteadyActions } from '@/services/useSteadyActions';

import { WorkoutItems } from '../WorkoutItems';
import { WorkoutTiles } from '../WorkoutTiles';
import { NoExercisesYet } from './NoExercisesYet';
import type { WorkoutActions } from './useWorkoutActions';

export interface ContactWorkoutSessionProps {
  /** None while it is on its way, or where it could not be had. */
  session?: WorkoutSession;
  /**
   * Any value other than undefined, even an empty text, takes the place of the exercises and
   * offers a retry.
   */
  failure?: string;
  isLoading: boolean;
  /** Of the member; none while it is not known. */
  memberName?: string;
  /**
   * Needed to start, continue, add exercises and delete. Closing a running workout and opening one
   * of its exercises are possible without it.
   */
  canManage: boolean;
  actions: WorkoutActions;
  onRefresh: () => Promise<void>;
  /**
   * Comes from the parent, which scrolls the list from outside.
   */
  listRef: Ref<ScrollView>;
  /** What has to be done before it can be started: takes the place of the buttons. */
  children?: ReactNode;
}

/** A workout of a member, before and during its run. */
export function ContactWorkoutSession(props: ContactWorkoutSessionProps) {
  const { session, failure, isLoading, memberName, canManage, actions, onRefresh, listRef, children } = props;
  // Kept apart from isLoading, so that the spinner of the list turns only for a pull and not for
  // other loads.
  const [isRefreshing, whileRefreshing] = useRunning();
  // The bottom bar reports its height, and a spacer of the same height ends the scrolled content.
  // Without it the last exercise could not be scrolled clear of the buttons.
  const [barHeight, setBarHeight] = useState(0);
  const [areOptionsOpen, setAreOptionsOpen] = useState(false);
  const isFree = session?.type === WorkoutSessionType.Free;
  // A session that has not been started takes no exercises here, and a missing session counts as
  // not started.
  const canAdd = canManage && !!session?.inProgress;

  const refresh = () => void whileRefreshing(onRefresh);
  // Holds one action at most. While the workout runs that is adding an exercise; before the run it
  // is the menu with the deletion, provided that the actions offer one.
  const headerActions: HeaderAction[] = [];
  if (canAdd)
    headerActions.push({
      id: 'addexercise',
      Icon: Plus,
      accessibilityLabel: t(texts.addExercise),
      handler: actions.addExercise,
    });
  else if (canManage && session && actions.remove)
    headerActions.push({
      id: 'edit',
      Icon: MoreVertical,
      accessibilityLabel: t(texts.moreOptions),
      handler: () => setAreOptionsOpen(true),
    });

  // The content is chosen in this order: a failure, the explanation of a free workout that has not
  // been started, then the exercises. The last case also covers a session that is still on its
  // way, which is passed on as undefined.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        showBackButton
        title={<Title workoutName={session?.name} memberName={memberName} isLoading={isLoading} />}
        actions={headerActions}
      />
      <ScrollView
        ref={listRef}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
      >
        {failure !== undefined ? (
          <ComponentError text={failure} onRetry={() => void onRefresh()} retrying={isLoading} />
        ) : isFree && !session.inProgress ? (
          <Typography style={[severalLines, styles.explanation]}>
            {t(texts.explainFreeWorkout).replace('<br />', '\n')}
          </Typography>
        ) : (
          <View style={styles.content}>
            <Exercises session={session} onOpen={actions.openItem} />
            {canAdd && (
              <Button
                text={t(texts.addExercise)}
                Icon={Plus}
                size="s"
                horizontalPaddingLarge
                style={LayoutStyles.alignSelfCenter}
                onPress={actions.addExercise}
              />
            )}
          </View>
        )}
        <View style={{ height: barHeight }} />
        <View style={LayoutStyles.safeAreaViewBottom} />
      </ScrollView>
      {session && (
        <BottomActions onHeight={setBarHeight}>
          {children || <WorkoutButtons session={session} canManage={canManage} actions={actions} />}
        </BottomActions>
      )}
      <BottomModalOptions
        open={areOptionsOpen && !!actions.remove}
        submitting={actions.isRemoving}
        options={[
          {
            id: 'deleteworkout',
            title: t(texts.deleteWorkout),
            Icon: Trash2,
            delete: true,
            // The action may vanish between two renders, which is also why the sheet counts as
            // open only while there is one.
            handler: () => actions.remove?.(),
          },
        ]}
        onClose={() => setAreOptionsOpen(false)}
      />
    </View>
  );
}

interface TitleProps {
  workoutName?: string;
  memberName?: string;
  isLoading: boolean;
}

/**
 * Each of the two lines is decided by itself: the text if it is known, a skeleton while loading,
 * and otherwise nothing. A failed load therefore doesn't leave skeletons standing in the header.
 */
const Title = ({ workoutName, memberName, isLoading }: TitleProps) => (
  <View style={styles.title}>
    {workoutName !== undefined ? (
      <Typography variant="button" role="heading" uppercase center numberOfLines={2}>
        {workoutName}
      </Typography>
    ) : (
      isLoading && <Skeleton width={120} height={16} />
    )}
    {memberName !== undefined ? (
      <Typography variant="caption" color="textSecondary" center numberOfLines={1}>
        {memberName}
      </Typography>
    ) : (
      isLoading && <Skeleton width={80} height={12} />
    )}
  </View>
);

function Exercises({ session, onOpen }: { session?: WorkoutSession; onOpen: (itemId: string) => void }) {
  const { open } = useSteadyActions({ open: onOpen });
  // Only a free workout that is known to be empty gets the hint. A planned one without items, or a
  // session that has not arrived, goes on to the tiles and the list.
  if (session?.type === WorkoutSessionType.Free && !session.workoutItems.length) return <NoExercisesYet />;
  return (
    <>
      <WorkoutTiles session={session} done={!!session?.inProgress} />
      <Divider />
      <WorkoutItems items={session?.workoutItems} onSelected={open} />
    </>
  );
}

interface WorkoutButtonsProps {
  session: WorkoutSession;
  canManage: boolean;
  actions: WorkoutActions;
}

/**
 * Before the run there is a start button, or nothing for those who may not manage. During the run
 * anybody can close, while continuing needs the right to manage and something left to do.
 */
function WorkoutButtons({ session, canManage, actions }: WorkoutButtonsProps) {
  // Closing also disables the start and continue buttons, so that neither is pressed while the
  // close is under way.
  const { isStarting, isClosing } = actions;
  const isFree = session.type === WorkoutSessionType.Free;
  if (!session.inProgress)
    return canManage ? (
      <Button
        text={t(isFree ? texts.startFreeWorkout : texts.startWorkout)}
        variant="contained"
        color="primary"
        submitting={isStarting}
        disabled={isClosing}
        style={LayoutStyles.fullflex}
        onPress={actions.start}
      />
    ) : null;

  // Only the last item decides. If the items are done, open, done, the workout counts as at its
  // end: the button says that it closes the workout, and continuing is not offered. Without any
  // items at(-1) is undefined, so a planned workout is not at its end. A free one is at any time,
  // having no plan that could be left unfinished.
  const isAtEnd = isFree || !!session.workoutItems.at(-1)?.done;
  return (
    <View style={styles.buttons}>
      <Button
        text={t(isAtEnd ? texts.closeWorkout : texts.closeUnfinishedWorkout)}
        variant="contained"
        submitting={isClosing}
        style={LayoutStyles.fullflex}
        onPress={actions.close}
      />
      {canManage && !isAtEnd && (
        <Button
          text={t(texts.continue)}
          variant="contained"
          color="primary"
          disabled={isClosing}
          style={LayoutStyles.fullflex}
          onPress={actions.goOn}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { alignItems: 'center', gap: 4, marginHorizontal: 8 },
  content: { gap: 16, padding: 16 },
  explanation: { padding: 16 },
  buttons: { flex: 1, flexDirection: 'row', gap: 16 },
});
