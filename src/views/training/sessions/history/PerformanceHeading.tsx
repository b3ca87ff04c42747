import { StyleSheet, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';
import type { PhysicalActivityHistoryItem } from '@/services/domain/trainingHistory';
import { dateFormats, I18nService } from '@/services/I18nService';
import { getWorkoutItemPerformedTypeLabel } from '@/services/training/performedResults';

import { PeakFigure } from './PeakFigure';
import type { Peak } from './peaks';

interface PerformanceHeadingProps {
  performance: PhysicalActivityHistoryItem;
  peak?: Peak;
}

/** When it was done, whether as prescribed, and how far it went. */
export function PerformanceHeading({ performance, peak }: PerformanceHeadingProps) {
  const { performed, added, doneDifferently } = performance;
  const { doneOn } = performed ?? {};
  return (
    <View style={styles.row}>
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
      {peak && <PeakFigure peak={peak} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...StyleSheet.flatten(LayoutStyles.inline), gap: 8 },
  lines: { flex: 1, gap: 4 },
});
