/*
 * Writes the date and time of a performance on one line and below it a label for how it was done,
 * for both the sections and the cards.
 */
import { StyleSheet, View } from 'react-native';

import { severalLines, Typography } from '@/components/theme/Typography';
import type { PhysicalActivityHistoryItem } from '@/services/domain/trainingHistory';
import { dateFormats, I18nService } from '@/services/I18nService';
import { getWorkoutItemPerformedTypeLabel } from '@/services/training/performedResults';

/** When it was done, and whether as prescribed. */
export function PerformanceHeading({ performance }: { performance: PhysicalActivityHistoryItem }) {
  const { performed, added, doneDifferently } = performance;
  // Without results there is no date, and that line is left out; the label is still shown.
  const { doneOn } = performed ?? {};
  // The primary colour marks an exercise that was added or done differently. The time is nested in
  // the date's text, so both flow as one line.
  return (
    <View style={styles.lines}>
      {doneOn && (
        <Typography variant="titleblackxs">
          {`${I18nService.formatDate(doneOn, dateFormats.dateWithMonthNameShort)} `}
          <Typography>{I18nService.formatDate(doneOn, dateFormats.time)}</Typography>
        </Typography>
      )}
      <Typography
        variant="subtitles"
        color={added || doneDifferently ? 'primary' : 'textPrimary'}
        style={severalLines}
      >
        {getWorkoutItemPerformedTypeLabel(performance)}
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({ lines: { gap: 4 } });
