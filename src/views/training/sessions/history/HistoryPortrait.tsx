/*
 * Shows the exercise's picture with a sheet of sections sliding over it, one for each performance
 * and at most one of them open. The picture is the list's header and scrolls away with it, upon
 * which the page header turns from transparent to solid. Placeholders, the message for an empty
 * history and the sections share that list; only a failure without data replaces it. Notes and
 * full screen are passed up to the parent.
 */
import Maximize2 from 'lucide-react-native/icons/maximize-2';
import { useCallback, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { LongList } from '@/components/lists/LongList';
import { RefreshControl } from '@/components/lists/RefreshControl';
import { Header, HEADER_HEIGHT } from '@/components/page/Header';
import { useScrolledPast } from '@/components/page/useScrolledPast';
import { ComponentError } from '@/components/status/ComponentError';
import { Skeleton } from '@/components/status/Skeleton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { PhysicalActivityHistory, PhysicalActivityHistoryItem } from '@/services/domain/trainingHistory';
import { t } from '@/services/I18nService';
import type { RecordView } from '@/services/records/OpenRecord';

import { ExercisePicture } from './ExercisePicture';
import { PerformanceSection } from './PerformanceSection';

interface HistoryPortraitProps {
  history: RecordView<PhysicalActivityHistory>;
  modal?: boolean;
  onExpand: () => void;
  onOpenNotes: (notes: string) => void;
}

/** How far the sheet with the sections lies over the picture. */
const OVERLAP = 48;
/**
 * Radius of the sheet's upper corners and height of the strip that draws them.
 */
const CORNER = 24;

/** The exercise's picture, and a section for every time it was done. */
export function HistoryPortrait({ history, modal, onExpand, onOpenNotes }: HistoryPortraitProps) {
  // After a failed reload the data is still there, and the sections stay.
  const { data, failure, isLoading, reload } = history;
  // A width of 400 gives a picture of 300. The list header is cut to 300 - 48 + 24 = 276 and its
  // lowest 24 are the rounded strip, so the sheet begins at 252, which is 48 above the picture's
  // end.
  const pictureHeight = useWindowDimensions().width * 0.75;
  // The item itself, compared by identity: if a reload brings new objects, no section is open any
  // more.
  const [open, setOpen] = useState<PhysicalActivityHistoryItem>();
  // The point at which the sheet's upper edge meets the lower edge of the page header.
  const { isPast: isPictureGone, scrolling } = useScrolledPast(pictureHeight - OVERLAP - HEADER_HEIGHT);
  // Opening a section closes the one before, and a second tap closes it again. The updater reads
  // the current value, so the callback needs no dependencies and stays the same for all sections.
  const toggle = useCallback(
    (performance: PhysicalActivityHistoryItem) =>
      setOpen((current) => (current === performance ? undefined : performance)),
    [],
  );

  // Called for an empty list, which means one of two things: with data the exercise was never
  // performed, without it the history is still loading.
  const renderEmpty = () =>
    data ? (
      <Typography center style={[severalLines, styles.message]}>
        {t(texts.exerciseNotPerformed)}
      </Typography>
    ) : (
      <View style={[LayoutStyles.horizontalSpacing, styles.skeletons]}>
        {[0, 1, 2].map((index) => (
          <Skeleton key={index} height={48} />
        ))}
      </View>
    );

  // Full screen can be opened once there is data or a failure, not during the first load. The
  // refresh spinner waits for data too, as the placeholders already show the first load.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        showBackButton
        backButtonType="back"
        modal={modal}
        absolute
        transparent={!isPictureGone}
        actions={[
          {
            id: 'expand',
            Icon: Maximize2,
            accessibilityLabel: t(texts.fullScreen),
            disabled: !data && failure === undefined,
            handler: onExpand,
          },
        ]}
      />
      {failure !== undefined && !data ? (
        <ComponentError text={failure} absoluteHeader onRetry={() => void reload()} retrying={isLoading} />
      ) : (
        <LongList
          prompt
          data={data?.items ?? []}
          keyExtractor={(_, index) => String(index)}
          refreshControl={<RefreshControl refreshing={!!data && isLoading} onRefresh={() => void reload()} />}
          {...scrolling}
          ListHeaderComponent={
            <View style={[LayoutStyles.overflowHidden, { height: pictureHeight - OVERLAP + CORNER }]}>
              <View style={{ height: pictureHeight }}>
                <ExercisePicture exercise={data} />
              </View>
              <View style={styles.sheetTop} />
            </View>
          }
          renderItem={({ item }) => (
            <PerformanceSection
              performance={item}
              isCardio={data?.isCardio}
              isOpen={item === open}
              onToggle={toggle}
              onOpenNotes={onOpenNotes}
            />
          )}
          ListEmptyComponent={renderEmpty()}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  sheetTop: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: CORNER,
    borderTopLeftRadius: CORNER,
    borderTopRightRadius: CORNER,
    backgroundColor: Theme.background.default,
  },
  message: { padding: 16 },
  skeletons: { gap: 16 },
});
