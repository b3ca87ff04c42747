/*
 * Lays the performances of an exercise out as a row of cards that scrolls sideways, under a bar
 * with the exercise and a button to leave full screen. A failure takes the place of the row only
 * while there is no data. Each card scrolls its own workloads up and down, so its heading stays in
 * view. The record and the notes belong to the parent, which is told of taps through the
 * callbacks.
 */
import Minimize2 from 'lucide-react-native/icons/minimize-2';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { LongList } from '@/components/lists/LongList';
import { Picture } from '@/components/pictures/Picture';
import { ComponentError } from '@/components/status/ComponentError';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { getLandscapeSafeArea, type LandscapeOrientation } from '@/components/theme/metrics';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { PhysicalActivityHistory, PhysicalActivityHistoryItem } from '@/services/domain/trainingHistory';
import { t } from '@/services/I18nService';
import type { RecordView } from '@/services/records/OpenRecord';
import { PhysicalActivityPerformedWorkloads } from '@/views/training/workloads/PhysicalActivityPerformedWorkloads';
import { RPENotesTag } from '@/views/training/workloads/RPENotesTag';

import { PerformanceHeading } from './PerformanceHeading';

interface HistoryLandscapeProps {
  /**
   * Shared with the upright layout, so a retry here also counts there.
   */
  history: RecordView<PhysicalActivityHistory>;
  /**
   * Tells which way the phone lies, from which the left and right insets follow.
   */
  orientation: LandscapeOrientation;
  onCollapse: () => void;
  onOpenNotes: (notes: string) => void;
}

/**
 * Between the cards, and also added to the insets before the first and after the last one.
 */
const GAP = 16;

/** By the phone's longer side, whichever way it lies while it is being turned. */
function useCardWidth(): number {
  const { width, height } = useWindowDimensions();
  const longerSide = Math.max(width, height);
  // Leaves the next card partly in view, as a hint that there is more. A longer side of 700 gives
  // cards of 500, about one and a half on the screen; 840 gives 300, nearly three.
  return longerSide / (longerSide < 740 ? 1.4 : 2.8);
}

/** A card for every time the exercise was done, to be compared. */
export function HistoryLandscape({ history, orientation, onCollapse, onOpenNotes }: HistoryLandscapeProps) {
  // Data and failure can both be there, as when a reload fails: the cards then stay. With neither,
  // the row is empty and shows no message, since it isn't known yet whether the exercise was ever
  // performed.
  const { data, failure, isLoading, reload } = history;
  // Given to the bar, the error and the row's content one by one, not to the outer view: that way
  // the cards can scroll through to the edges of the screen. With a left inset of 44 the first
  // card starts at 60.
  const { left, right } = getLandscapeSafeArea(orientation);
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <View style={[styles.top, { marginLeft: left, marginRight: right }]}>
        <IconButton
          Icon={Minimize2}
          accessibilityLabel={t(texts.exitFullScreen)}
          color="secondary"
          round
          onPress={onCollapse}
        />
        {data && <Exercise exercise={data} />}
      </View>
      {failure !== undefined && !data ? (
        <View style={{ marginLeft: left, marginRight: right }}>
          <ComponentError text={failure} onRetry={() => void reload()} retrying={isLoading} />
        </View>
      ) : (
        <LongList
          horizontal
          prompt
          initialNumToRender={3}
          data={data?.items ?? []}
          keyExtractor={(_, index) => String(index)}
          scrollEnabled={!!data?.items.length}
          contentContainerStyle={[styles.cards, { paddingLeft: left + GAP, paddingRight: right + GAP }]}
          ListEmptyComponent={data && <Typography>{t(texts.exerciseNotPerformed)}</Typography>}
          renderItem={({ item }) => (
            <PerformanceCard performance={item} isCardio={data?.isCardio} onOpenNotes={onOpenNotes} />
          )}
        />
      )}
    </View>
  );
}

/**
 * Rendered only once there is data, so the bar holds just the button until then.
 */
const Exercise = ({
  exercise: { pictureUrl, equipmentName, name },
}: {
  exercise: PhysicalActivityHistory;
}) => (
  <>
    <Picture source={pictureUrl} style={styles.thumbnail} />
    <View style={LayoutStyles.fullflex}>
      {!!equipmentName && (
        <Typography variant="caption" color="textSecondary">
          {equipmentName}
        </Typography>
      )}
      <Typography variant="titleblacks" numberOfLines={1}>
        {name}
      </Typography>
    </View>
  </>
);

interface PerformanceCardProps {
  performance: PhysicalActivityHistoryItem;
  /**
   * Comes from the history as a whole, not from the single performance.
   */
  isCardio?: boolean;
  onOpenNotes: (notes: string) => void;
}

/**
 * The tag's place is kept even without a tag, so that the workloads of neighbouring cards start
 * level. A performance without results still gets its card, with the heading alone to tell about
 * it.
 */
const PerformanceCard = ({ performance, isCardio, onOpenNotes }: PerformanceCardProps) => (
  <View style={[styles.card, { width: useCardWidth() }]}>
    <View style={styles.heading}>
      <PerformanceHeading performance={performance} />
      <View style={styles.tag}>
        <RPENotesTag
          RPE={performance.performed?.RPE}
          notes={performance.performed?.notes}
          style={LayoutStyles.alignSelfStart}
          onPress={onOpenNotes}
        />
      </View>
    </View>
    <ScrollView contentContainerStyle={styles.workloads}>
      <PhysicalActivityPerformedWorkloads performed={performance.performed} isCardio={isCardio} horizontal />
    </ScrollView>
  </View>
);

/**
 * The card hides its overflow, or the grey heading would stick out of the rounded corners.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16, paddingVertical: 12 },
  thumbnail: { width: 96, height: 54, borderRadius: Theme.borderRadius, overflow: 'hidden' },
  cards: { gap: GAP, paddingBottom: 16 },
  card: {
    flex: 1,
    borderWidth: 1,
    borderColor: Theme.gray[3],
    borderRadius: Theme.borderRadiusLarge,
    overflow: 'hidden',
  },
  heading: { gap: 4, paddingHorizontal: 16, paddingVertical: 8, backgroundColor: Theme.gray[3] },
  /** Where there is none, the values of all cards still stand at one height. */
  tag: { minHeight: 24 },
  workloads: { paddingVertical: 12 },
});
