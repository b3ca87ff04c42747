import { Animated, StyleSheet } from 'react-native';

import type { PopupMenuRendererProps } from '../menus/PopupMenu';
import { LayoutMetrics } from '../theme/metrics';

/** Shows the content of a popup menu in the middle of the screen, growing and fading in. */
export function FullScreenPopover({ progress, children }: PopupMenuRendererProps) {
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.1, 1] });

  return (
    <Animated.View style={[styles.frame, { opacity: progress, transform: [{ scale }] }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: LayoutMetrics.safeAreaTopHeight,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    // The dimmed screen around the content still closes the menu.
    pointerEvents: 'box-none',
  },
});
