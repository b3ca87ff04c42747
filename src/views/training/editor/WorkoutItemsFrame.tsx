/*
 * Lays out the header, a pager and the buttons at the bottom, and leaves the drawing of a page to
 * `renderPage`. The current page belongs to the caller: a swipe is reported through
 * `onPageSelected` and takes effect when `page` comes back changed. What fills the middle depends
 * on the view: pages, a skeleton or an error with a retry. The height of the buttons is measured
 * and kept free below the pages.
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
import type { WorkoutItem } from '@/services/domain/workouts';
import type { ShownWorkout } from '@/services/workouts/open/useWorkout';

import { getDoneIndexes, getPositions } from './pages';
import { WorkoutItemsPagination } from './widgets/WorkoutItemsPagination';
import { WorkoutItemsSkeleton } from './WorkoutItemsSkeleton';

interface WorkoutItemsFrameProps {
  view: ShownWorkout;
  title?: string;
  pages: WorkoutItem[];
  /**
   * Counts from 0 and is the caller's to keep; the pagination and the pager both follow it.
   */
  page: number;
  onPageSelected: (page: number) => void;
  /**
   * `focused` is true for the current page alone, which tells it from the others the pager draws.
   */
  renderPage: (page: WorkoutItem, focused: boolean) => ReactNode;
  /** Of a group that is done round by round: how many exercises a round has. */
  roundsExercises?: number;
  /** One exercise alone, which is closed with a cross. */
  single?: boolean;
  /**
   * Follows `single` if left out; an explicit `false` keeps a single exercise from being treated
   * as a modal.
   */
  modal?: boolean;
  headerActions?: HeaderAction[];
  /** The buttons at the bottom. */
  children?: ReactNode;
}

/** What every use of the editor has around its pages. */
export function WorkoutItemsFrame({
  view: { session, failure, isLoading, reload, reportedPosition },
  title,
  pages,
  page,
  onPageSelected,
  renderPage,
  roundsExercises,
  single = false,
  modal = single,
  headerActions,
  children,
}: WorkoutItemsFrameProps) {
  const { width } = useWindowDimensions();
  // Stays 0 until the buttons have been laid out and report their height.
  const [barHeight, setBarHeight] = useState(0);
  // `toArray` drops `false` and `null`, so a caller's `{isDirty && <SaveButton />}` counts as no
  // button while nothing has changed.
  const hasBar = Children.toArray(children).length > 0;
  // The banner of running workouts brings the inset itself
  const inset = useInProgressWorkouts().inProgressWorkoutsBannerVisible
    ? 0
    : SafeAreaMetrics.safeAreaBottomHeight;
  // True while the reported position lies on the current page, which is then veiled. The check for
  // the page covers an empty list, where `pages[0]` is undefined.
  const isReported =
    reportedPosition !== undefined && !!pages[page] && getPositions(pages[page]).includes(reportedPosition);

  // A session wins over a failure: once there is one, its pages stay even if `failure` is set.
  // Without a session, no failure means it is still loading. For the room below, buttons of 60
  // with an inset of 34 leave 94 free, and 60 while the banner shows; without buttons it is 0,
  // whatever height was measured before.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        showBackButton
        backButtonType={single ? 'close' : 'back'}
        modal={modal}
        actions={headerActions}
        title={
          <View style={styles.title}>
            <Typography variant="button" role="heading" uppercase center numberOfLines={2}>
              {title}
            </Typography>
            {!single && !!pages.length && (
              <WorkoutItemsPagination
                activeIndex={page}
                numberOfItems={pages.length}
                doneIndexes={getDoneIndexes(pages)}
                roundsExercises={roundsExercises}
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
              pageCount={pages.length}
              pageWidth={width}
              keepsPages
              canTurn={!single}
              renderPage={(index) => (
                <ErrorBoundary record={pages[index]}>
                  {renderPage(pages[index], index === page)}
                </ErrorBoundary>
              )}
              onPageSelected={(next) => {
                // The field being typed into is on the page that is left, so the keyboard goes
                // before the page changes.
                Keyboard.dismiss();
                onPageSelected(next);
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
 * The veil is partly transparent: the page stays visible beneath the loader.
 */
const styles = StyleSheet.create({
  title: { gap: 4, marginHorizontal: 8 },
  veil: { backgroundColor: color(Theme.background.default, 0.7) },
});
