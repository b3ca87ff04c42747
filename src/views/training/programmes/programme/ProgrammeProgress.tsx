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
  value?: number;
  of: number;
}

/** "2 / 3", written and drawn. */
const Figure = ({ label, isLoading, value, of }: FigureProps) => (
  <View style={styles.figure}>
    {isLoading ? (
      <Skeleton width={72} height={36} />
    ) : (
      <Typography variant="datasmall" numberOfLines={1} style={styles.value}>
        {value === undefined ? '-' : `${I18nService.formatNumber(value, 1)} / ${of}`}
      </Typography>
    )}
    <Share value={value ?? 0} of={of} />
    <Typography variant="caption" color="textSecondary" center>
      {label}
    </Typography>
  </View>
);

/** Parts can be told from one another as long as they are few. */
const MOST_PARTS = 10;

function Share({ value, of }: { value: number; of: number }) {
  const parts = of > MOST_PARTS ? 1 : of;
  const filled = of && (value / of) * parts;
  return (
    <View aria-hidden style={styles.share}>
      {Array.from({ length: parts }, (_, index) => (
        <View key={index} style={styles.part}>
          <View style={[styles.filling, { width: `${Math.max(0, Math.min(1, filled - index)) * 100}%` }]} />
        </View>
      ))}
    </View>
  );
}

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
  share: { flexDirection: 'row', alignSelf: 'stretch', gap: 4, minHeight: 6 },
  part: { flex: 1, height: 6, borderRadius: 3, overflow: 'hidden', backgroundColor: Theme.gray[3] },
  filling: { height: 6, backgroundColor: Theme.primary.main },
});
