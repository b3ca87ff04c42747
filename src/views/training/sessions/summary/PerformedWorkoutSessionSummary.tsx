/*
 * Lays out a performed workout as a scrolling page: tiles with the figures, whatever the caller
 * passes as children, then the list of items. The view prop brings the session together with its
 * loading state, its failure and the way to reload it. Presses go back to the caller through
 * onOpenItem and onPlanNext, and without the latter there is no bar at the bottom.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { BottomActions } from '@/components/page/BottomActions';
import { Divider } from '@/components/page/Divider';
import { Header } from '@/components/page/Header';
import { ComponentError } from '@/components/status/ComponentError';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import type { ShownWorkout } from '@/services/workouts/open/useWorkout';

import { WorkoutItems } from '../WorkoutItems';
import { WorkoutTiles } from '../WorkoutTiles';

interface PerformedWorkoutSessionSummaryProps {
  /**
   * Its session may be undefined, so everything below has to cope with that.
   */
  view: ShownWorkout;
  /** Stands under the figures. */
  children?: ReactNode;
  onOpenItem: (itemId: string) => void;
  /** There right after the workout only. */
  onPlanNext?: () => void;
}

/** What a staff member shows to a member who has trained. */
export function PerformedWorkoutSessionSummary({
  view: { session, failure, isLoading, reload },
  children,
  onOpenItem,
  onPlanNext,
}: PerformedWorkoutSessionSummaryProps) {
  // BottomActions reports its height here, and an empty view of that height ends the scrolled
  // content, so the last item can be moved clear of the bar. It stays 0 where no bar is ever
  // rendered.
  const [barHeight, setBarHeight] = useState(0);
  // The error replaces the page only while there is no session: if a reload fails later, the
  // figures already loaded stay in view. With neither session nor failure, the tiles and the list
  // are rendered with undefined.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header showBackButton modal title={session && <Title session={session} />} />
      {!session && failure !== undefined ? (
        <ComponentError text={failure} onRetry={() => void reload()} retrying={isLoading} />
      ) : (
        <ScrollView contentContainerStyle={styles.content}>
          <WorkoutTiles session={session} done />
          {children}
          <Divider />
          <WorkoutItems items={session?.workoutItems} showWorkloadsPreview={false} onSelected={onOpenItem} />
          <View style={{ height: barHeight }} />
        </ScrollView>
      )}
      {onPlanNext && (
        <BottomActions onHeight={setBarHeight}>
          <Button
            text={t(texts.scheduleNextAppointment)}
            variant="contained"
            color="primary"
            style={LayoutStyles.fullflex}
            onPress={onPlanNext}
          />
        </BottomActions>
      )}
    </View>
  );
}

/**
 * Rendered only once there is a session, because it reads the name and the start straight from it.
 */
const Title = ({ session: { name, startedOn } }: { session: WorkoutSession }) => (
  <View style={styles.title}>
    <Typography variant="button" role="heading" uppercase center numberOfLines={2}>
      {name}
    </Typography>
    <Typography variant="caption" color="textSecondary" center numberOfLines={1}>
      {I18nService.formatDate(startedOn, dateFormats.dateTimeWithMonthNameShort)}
    </Typography>
  </View>
);

const styles = StyleSheet.create({
  title: { gap: 4, marginHorizontal: 8 },
  content: { gap: 16, padding: 16 },
});
