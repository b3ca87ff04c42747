/*
 * Draws a thin line across the day with an arrow at its left end. `useNow` supplies the position,
 * which dayGeometry derives from the current time.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { Colors } from '@/components/theme/older/Colors';
import { DeviceUtils } from '@/services/DeviceUtils';
import { useNow } from '@/services/useNow';

import { getTimePosition } from './dayGeometry';

const ARROW_WIDTH = 6;
/**
 * The arrow is drawn in a box 16 high and squeezed to 10 on iOS, which needs `preserveAspectRatio`
 * to be "none". Half the difference to the line's height of 1 centres it: -4.5 on iOS, -7.5
 * elsewhere.
 */
const ARROW_HEIGHT = DeviceUtils.isiOS() ? 10 : 16;

/** Marks the current time. */
export function NowLine() {
  const top = useNow(() => getTimePosition(new Date()) - 1);
  return (
    <View testID="now" style={[styles.line, { top }]}>
      <Svg
        width={ARROW_WIDTH}
        height={ARROW_HEIGHT}
        viewBox="0 0 6 16"
        preserveAspectRatio="none"
        style={styles.arrow}
      >
        <Path d="M0 0l6 8l-6 8z" fill={Colors.timeNowColor} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: 1,
    backgroundColor: Colors.timeNowColor,
    pointerEvents: 'none',
  },
  arrow: { position: 'absolute', top: (1 - ARROW_HEIGHT) / 2 },
});
