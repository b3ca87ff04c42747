/*
 * Shows a member's programme under a header that lies over the picture, with progress, results and
 * sessions below. What the user may do is decided by the owner: an action whose callback is
 * missing doesn't appear. The member's data and the workout in progress arrive as two separate
 * records, which Sessions combines, so each can load or fail without the other. The state held
 * here concerns the display: refreshing, the options sheet and the scroll position.
 */
import Info from 'lucide-react-native/icons/info';
import Pencil from 'lucide-react-native/icons/pencil';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { ListItem } from '@/components/lists/ListItem';
import { RefreshControl } from '@/components/lists/RefreshControl';
import { Header, HEADER_HEIGHT, type HeaderAction } from '@/components/page/Header';
import { useScrolledPast } from '@/components/page/useScrolledPast';
import { type BottomModalOption, BottomModalOptions } from '@/components/sheets/BottomModalOptions';
import { ComponentError } from '@/components/status/ComponentError';
import { SectionFailure } from '@/components/status/SectionFailure';
import { Skeleton } from '@/components/status/Skeleton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { texts } from '@/i18n/texts';
import type { PlannedSessionId } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import type { RecordView } from '@/services/records/OpenRecord';
import type { CurrentWorkout } from '@/services/workouts/running/useRunningWorkout';

import { ContactTrainingProgramWorkoutSessionItem } from './ContactTrainingProgramWorkoutSessionItem';
import type { MemberProgramme } from './memberProgramme';
import { OVERLAP, ProgrammePicture, usePictureHeight } from './ProgrammePicture';
import { ProgrammeProgress } from './ProgrammeProgress';

export interface ContactTrainingProgramProps {
  member: RecordView<MemberProgramme>;
  /**
   * Loaded apart from the programme; once known, it overrules the programme's own marks of what is
   * in progress.
   */
  running: CurrentWorkout;
  /**
   * The spinner of the pull to refresh stays until this promise settles.
   */
  onRefresh: () => Promise<unknown>;
  onOpenSession?: (session: WorkoutSession) => void;
  /**
   * onCancel is handed on by the session's row, to be called when the deletion doesn't go ahead.
   */
  onDeleteSession?: (id: PlannedSessionId, onCancel: () => void) => void;
  onOpenGeneralData?: () => void;
  onOpenResults?: () => void;
  onRenew?: () => void;
  onChooseFromLibrary?: () => void;
}

/** A member's programme: how well they follow it, and its sessions, from which a workout is started. */
export function ContactTrainingProgram(props: ContactTrainingProgramProps) {
  const { member, running, onRefresh, onOpenGeneralData, onOpenResults } = props;
  const { data, failure, isLoading, reload } = member;
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [areOptionsOpen, setAreOptionsOpen] = useState(false);
  // The header turns solid when the visible part of the picture has scrolled behind it. For
  // instance, a height of 300 with an overlap of 20 and a header of 50 gives 230.
  const { isPast: isPictureGone, scrolling } = useScrolledPast(usePictureHeight() - OVERLAP - HEADER_HEIGHT);

  const refresh = () => {
    setIsRefreshing(true);
    // Runs after a failure too, so the spinner can't get stuck.
    void onRefresh().finally(() => setIsRefreshing(false));
  };
  // Built before the header's actions, because the edit button depends on whether there are any
  // options.
  const options = getOptions(props, () => setAreOptionsOpen(false));
  const actions: HeaderAction[] = [];
  // Without data the button is shown but disabled, so the header doesn't shift when the data
  // arrives.
  if (onOpenGeneralData)
    actions.push({
      id: 'generaldata',
      Icon: Info,
      accessibilityLabel: t(texts.prescribedProgramme),
      disabled: !data,
      handler: onOpenGeneralData,
    });
  if (options.length)
    actions.push({
      id: 'edit',
      Icon: Pencil,
      accessibilityLabel: t(texts.edit),
      disabled: !data,
      handler: () => setAreOptionsOpen(true),
    });

  // A failure takes the page over just while there is no data; after a failed reload the old
  // programme stays in sight. During the first load two skeletons hold the place of the sessions.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        showBackButton
        absolute
        transparent={!isPictureGone}
        title={isPictureGone ? data?.programme?.name : undefined}
        actions={actions}
      />
      <ScrollView
        {...scrolling}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        contentContainerStyle={styles.content}
      >
        {!data && failure !== undefined ? (
          <ComponentError text={failure} absoluteHeader onRetry={() => void reload()} retrying={isLoading} />
        ) : (
          <>
            <ProgrammePicture programme={data?.programme} />
            <ProgrammeProgress member={data} />
            {onOpenResults && <ListItem text={t(texts.results)} disabled={!data} handler={onOpenResults} />}
            <View style={styles.sessions}>
              {data ? (
                <Sessions {...props} member={data} running={running} />
              ) : (
                [0, 1].map((index) => <Skeleton key={index} height={108} />)
              )}
            </View>
          </>
        )}
      </ScrollView>
      <BottomModalOptions open={areOptionsOpen} options={options} onClose={() => setAreOptionsOpen(false)} />
    </View>
  );
}

/**
 * Gives an empty list when neither callback is there, and the edit button is then left out.
 */
function getOptions(
  { onRenew, onChooseFromLibrary }: ContactTrainingProgramProps,
  close: () => void,
): BottomModalOption[] {
  // Closes the sheet before the action begins, so that it doesn't stay open over whatever the
  // action shows.
  const closing = (open: () => void) => () => {
    close();
    open();
  };
  const options: BottomModalOption[] = [];
  if (onRenew)
    options.push({
      id: 'renew',
      title: t(texts.renew),
      subtitle: t(texts.explainRenewal),
      handler: closing(onRenew),
    });
  if (onChooseFromLibrary)
    options.push({
      id: 'fromLibrary',
      title: t(texts.fromLibrary),
      subtitle: t(texts.explainFromLibrary),
      handler: closing(onChooseFromLibrary),
    });
  return options;
}

type SessionsProps = Pick<ContactTrainingProgramProps, 'running' | 'onOpenSession' | 'onDeleteSession'> & {
  member: MemberProgramme;
};

/** Those of the programme, and before them the workout that the member is in the middle of, where it is another one. */
function Sessions({ member, running, onOpenSession, onDeleteSession }: SessionsProps) {
  const { programme, lastStarted } = member;
  // Without a programme nothing is listed, not even a workout in progress.
  if (!programme) return null;
  // The workout is undefined in two cases: the record isn't loaded, or nothing is running. The
  // next step tells them apart by running.data.
  const { workout } = running.data ?? {};
  // With workout 7 running, session 7 is marked and session 5 is not, whatever the programme says.
  // If the record is loaded without a workout, no session is marked; if it isn't loaded, the
  // programme's own marks stay.
  const sessions = programme.workoutSessions.map((session) => ({
    ...session,
    inProgress: running.data ? session.id === workout?.id : session.inProgress,
  }));
  // With workout 9 running beside sessions 5 and 7, none is marked, so the workout is put in front
  // as a row of its own.
  const isOutside = workout && !sessions.some(({ inProgress }) => inProgress);
  // The failure is worth showing just when no session is marked; otherwise the programme already
  // tells what is in progress.
  const isUnknown = running.failure !== undefined && !sessions.some(({ inProgress }) => inProgress);
  return (
    <>
      {isUnknown && <SectionFailure title={t(texts.workoutInProgress)} record={running} />}
      {(isOutside ? [workout, ...sessions] : sessions).map((session) => (
        <ContactTrainingProgramWorkoutSessionItem
          key={session.id}
          workoutSession={session}
          startDate={lastStarted[session.id]}
          onSelected={onOpenSession && (() => onOpenSession(session))}
          onDelete={onDeleteSession && ((onCancel) => onDeleteSession(session.id, onCancel))}
        />
      ))}
    </>
  );
}

/**
 * The padding at the bottom lets the last session scroll clear of the bottom area.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: 16 + LayoutMetrics.bottomAreaHeight },
  sessions: { gap: 12, padding: 16 },
});
