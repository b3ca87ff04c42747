import { StyleSheet, View } from 'react-native';

import { color } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';

import type { Peak } from './peaks';

/** Large enough for two people who look at one phone. The bars of a list show how it went over time. */
export const PeakFigure = ({ peak: { value, unit, share } }: { peak: Peak }) => (
  <View style={styles.column}>
    <Typography variant="dataxs">
      {value}
      {!!unit && <Typography variant="caption">{` ${unit}`}</Typography>}
    </Typography>
    <View style={styles.track}>
      <View style={[styles.bar, { width: `${100 * share}%` }]} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  column: { alignItems: 'flex-end', gap: 4 },
  track: {
    width: 64,
    height: 4,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: color(Theme.text.primary, 0.1),
  },
  bar: { height: '100%', backgroundColor: Theme.primary.main },
});
