/*
 * Lays the picture of an effort value under a gradient that starts at a quarter of full opacity
 * and ends in the solid default background.
 */
import { StyleSheet, View } from 'react-native';

import { Gradient } from '@/components/pictures/Gradient';
import { Picture } from '@/components/pictures/Picture';
import { color } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { getRPEImage } from '@/services/training/exertion';

/** How hard it was, as a picture that fades into the sheet. */
export function EffortPicture({ rpe, height }: { rpe: number; height: number }) {
  return (
    <View style={[styles.picture, { height }]}>
      <Picture source={getRPEImage(rpe) as number} style={StyleSheet.absoluteFill} />
      <Gradient start={color(Theme.background.default, 0.25)} end={Theme.background.default} />
    </View>
  );
}

/**
 * Placed absolutely, the picture takes no room in the layout and begins 48 above its parent's top
 * edge; without pointerEvents none it could catch touches.
 */
const styles = StyleSheet.create({
  picture: {
    position: 'absolute',
    top: -48,
    left: 0,
    right: 0,
    overflow: 'hidden',
    borderTopLeftRadius: Theme.borderRadiusLarge,
    borderTopRightRadius: Theme.borderRadiusLarge,
    pointerEvents: 'none',
  },
});
