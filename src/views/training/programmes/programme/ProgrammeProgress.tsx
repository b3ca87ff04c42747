/*
 * Shows two figures in a panel that lies over the lower edge of the picture: workouts per week
 * against the programme's target, and the average rating. Skeletons stand there until `member` has
 * arrived; after that a figure is either a number or a dash.
 */
import { StyleSheet, View } from 'react-native';

import { Skeleton } from '@/components/status/Skeleton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { I18nService, t } from '@/services/I18nService';

import type { MemberProgramme } from './memberProgramme';
import { OVERLAP } from './ProgrammePicture';

const BEST_RATING = 5;

/** How well the member follows the programme, and how they like it. */
export function ProgrammeProgress({ member }: { member?: MemberProgramme }) {
  const { programme, summary } = member ?? {};
  // Both are needed for a number. With a target of 3, a missing weekly figure counts as none and
  // reads "0 / 3", whereas a rating of 0 or none becomes undefined and reads "-".
  const known = programme && summary;
  return (
    <View style={[LayoutStyles.roundedLarge, styles.panel]}>
      <Figure
        label={t(texts.workoutsPerWeek)}
        isLoading={!member}
        value={known && (summary.weeklyCompliance ?? 0)}
        of={programme?.targetWorkouts ?? 0}
      />
      <View style={styles.line} />
      <Figure
        label={t(texts.rating)}
        isLoading={!member}
        value={(known && summary.averageRating) || undefined}
        of={BEST_RATING}
      />
    </View>
  );
}

interface FigureProps {
  label: string;
  isLoading: boolean;
  /**
   * Undefined gives the dash; 0 is shown as a number.
   */
  value?: number;
  of: number;
}

/** "2 / 3". */
const Figure = ({ label, isLoading, value, of }: FigureProps) => (
  <View style={styles.figure}>
    {isLoading ? (
      <Skeleton width={72} height={36} />
    ) : (
      <Typography variant="datasmall" numberOfLines={1} style={styles.value}>
        {value === undefined ? '-' : `${I18nService.formatNumber(value, 1)} / ${of}`}
      </Typography>
    )}
    <Typography variant="caption" color="textSecondary" center>
      {label}
    </Typography>
  </View>
);

/**
 * `marginTop` pulls the panel up by the same 48 that the picture keeps free below its texts. The
 * line height of 36 matches the skeleton, so nothing jumps when the number arrives.
 */
const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    marginTop: -OVERLAP,
    marginHorizontal: 16,
    paddingVertical: 16,
    backgroundColor: Theme.background.default,
    boxShadow: '0 2px 12px rgba(13, 13, 13, 0.12)',
  },
  line: { width: 1, backgroundColor: Theme.gray[3] },
  figure: { flex: 1, alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  value: { lineHeight: 36 },
});
