import type { BottomSheetBackgroundProps } from '@gorhom/bottom-sheet';
import { StyleSheet, View } from 'react-native';

import { Gradient } from '@/components/pictures/Gradient';
import { Picture } from '@/components/pictures/Picture';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Store, useStore } from '@/services/Store';
import { getRPEImage } from '@/services/training/exertion';

class ShownEffort extends Store<number> {
  show(rpe: number): void {
    this.set(rpe);
  }
}

/** A sheet hands nothing on to its ground, which therefore looks here. No more than one of them is open. */
export const shownEffort = new ShownEffort(1);

/** The ground of the effort sheet: how hard it was, as a picture that fades into white. */
export function EffortBackground({ style }: BottomSheetBackgroundProps) {
  const rpe = useStore(shownEffort);
  return (
    <View style={[style, styles.ground]}>
      <View style={styles.picture}>
        <Picture source={getRPEImage(rpe) as number} style={LayoutStyles.absoluteFull} />
        <View style={styles.fading}>
          <Gradient start={color(Theme.background.default, 0)} end={Theme.background.default} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: {
    overflow: 'hidden',
    borderTopLeftRadius: Theme.borderRadiusLarge,
    borderTopRightRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.default,
    pointerEvents: 'none',
  },
  picture: { height: '72%' },
  fading: { position: 'absolute', left: 0, right: 0, bottom: -1, height: '50%' },
});
