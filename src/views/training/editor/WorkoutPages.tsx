/*
 * Puts the pages of a workout between a header and the bottom buttons and draws an
 * `EditWorkoutItem` for each. The callers differ in the mode they pass, which goes to every page
 * as it is, while rounds, focus, marking and heart rate are worked out here. Whether `setPage` is
 * given decides the rest: with it there is a carousel with pagination and a back button, without
 * it one fixed page that is closed. Until there is a session, a skeleton or an error takes the
 * place of the pages.
 */
import { Children, type ReactNode, useState } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';

import { BottomActions } from '@/components/page/BottomActions';
import { Header, type HeaderAction } from '@/components/page/Header';
import { Pager } from '@/components/page/Pager';
import { CircularLoader } from '@/components/status/CircularLoader';
import { ComponentError } from '@/components/status/ComponentError';
import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { useInProgressWorkouts } from '@/services/contexts/InProgressWorkoutsContext';
import { getPositions } from '@/services/training/workoutItems';
import type { ShownWorkout } from '@/services/workouts/open/useWorkout';

import { EditWorkoutItem } from './page/EditWorkoutItem';
import type { EditWorkoutItemProps } from './page/PageActions';
import { getDoneIndexes } from './pages';
import { useMaxHr } from './useMaxHr';
import type { ShownPages } from './useWorkoutPages';
import { WorkoutItemsPagination } from './widgets/WorkoutItemsPagination';
import { WorkoutItemsSkeleton } from './WorkoutItemsSkeleton';

/**
 * What a caller decides for all pages alike. The omitted props differ from page to page or are
 * derived in `WorkoutPages`, so a caller can't set them.
 */
type PagesMode = Omit<EditWorkoutItemProps, 'workoutItem' | 'rounds' | 'focused' | 'isBeingMarked' | 'maxHr'>;

interface WorkoutPagesProps extends PagesMode {
  userId: string;
  view: ShownWorkout;
  /** Where nothing sets another page there is one exercise alone, which is closed with a cross. */
  shown: Pick<ShownPages, 'pages'> & Partial<ShownPages>;
  title?: string;
  /**
   * Left out, it follows from `setPage`: a lone exercise is a modal, a carousel is not.
   */
  modal?: boolean;
  headerActions?: HeaderAction[];
  /** The buttons at the bottom. */
  children?: ReactNode;
}

/** The pages of the workout editor, the same in every use of it, between the header and the buttons. */
export function WorkoutPages({
  userId,
  view: { session, failure, isLoading, reload, marking, reportedPosition },
  shown: { pages, page = 0, setPage, group },
  title,
  modal = !setPage,
  headerActions,
  children,
  ...mode
}: WorkoutPagesProps) {
  const { width } = useWindowDimensions();
  // Where results are shown the hook gets an empty list instead of the pages. It is still called,
  // as hooks must run in the same order at each render.
  const maxHr = useMaxHr(userId, mode.showPerformed ? [] : pages);
  // The last height that `BottomActions` reported. It is kept when the buttons go, which is why
  // the margin also asks `hasBar`.
  const [barHeight, setBarHeight] = useState(0);
  // A child that is `false` or `null` is dropped by `toArray`: without changes to save, no room is
  // reserved.
  const hasBar = Children.toArray(children).length > 0;
  // The banner of running workouts brings the inset itself
  const inset = useInProgressWorkouts().inProgressWorkoutsBannerVisible
    ? 0
    : SafeAreaMetrics.safeAreaBottomHeight;
  // A page can stand for several positions, as a group does, so the reported one is searched among
  // them. An index without a page gives `false` instead of an error.
  const isReported =
    reportedPosition !== undefined && !!pages[page] && getPositions(pages[page]).includes(reportedPosition);

  // The round size reaches the pagination only while the workout is in progress; otherwise a
  // group's pages are shown without it. An error boundary is keyed by the item's id, not by its
  // index: if an exercise is put in front, the page being typed into moves along with its state. A
  // page counts as being marked as soon as one of its positions is in `marking`.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        showBackButton
        backButtonType={setPage ? 'back' : 'close'}
        modal={modal}
        actions={headerActions}
        title={
          <View style={styles.title}>
            <Typography variant="button" role="heading" uppercase center numberOfLines={2}>
              {title}
            </Typography>
            {setPage && !!pages.length && (
              <WorkoutItemsPagination
                activeIndex={page}
                numberOfItems={pages.length}
                doneIndexes={getDoneIndexes(pages)}
                roundsExercises={mode.inProgress ? group?.physicalActivities.length : undefined}
              />
            )}
          </View>
        }
      />
      {/* It ends where the buttons begin: a field that is typed into is brought above them */}
      <View style={[LayoutStyles.fullflex, { marginBottom: hasBar ? barHeight + inset : 0 }]}>
        {session ? (
          !!pages.length && (
            <Pager
              testID="workout items"
              page={page}
              pages={pages}
              pageWidth={width}
              keepsPages
              canTurn={!!setPage}
              renderPage={(one, index) => (
                // Whoever types stays in their exercise, or in none
                <ErrorBoundary key={one.id} record={one}>
                  <EditWorkoutItem
                    {...mode}
                    workoutItem={one}
                    rounds={group?.group?.rounds}
                    focused={index === page}
                    isBeingMarked={getPositions(one).some((position) => marking.includes(position))}
                    maxHr={maxHr}
                  />
                </ErrorBoundary>
              )}
              onPageSelected={(next) => {
                // Closes the keyboard first, since its field stays behind on the old page, which
                // `keepsPages` retains.
                Keyboard.dismiss();
                // Without `setPage` the pager can't be turned either, so the optional call only
                // satisfies the case of a lone exercise.
                setPage?.(next);
              }}
              style={LayoutStyles.fullflex}
            />
          )
        ) : failure === undefined ? (
          <WorkoutItemsSkeleton />
        ) : (
          <ComponentError text={failure} onRetry={() => void reload()} retrying={isLoading} />
        )}
        {isReported && (
          <View style={[LayoutStyles.absoluteFull, LayoutStyles.contentCenter, styles.veil]}>
            <CircularLoader />
          </View>
        )}
      </View>
      {session && <BottomActions onHeight={setBarHeight}>{children}</BottomActions>}
    </View>
  );
}

/**
 * The margin keeps a long title off the header's buttons; the veil lets the covered page shine
 * through.
 */
const styles = StyleSheet.create({
  title: { gap: 4, marginHorizontal: 8 },
  veil: { backgroundColor: color(Theme.background.default, 0.7) },
});
