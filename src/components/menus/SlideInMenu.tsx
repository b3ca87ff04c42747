import { use, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { DeviceUtils } from '@/services/DeviceUtils';

import type { PopupMenuRendererProps } from './PopupMenu';
import { Colors } from '../theme/older/Colors';
import { Theme } from '../theme/Theme';

/** How a popup menu shows its panel at the bottom, within the thumb's reach. */
export function SlideInMenu({ progress, children }: PopupMenuRendererProps) {
  const [height, setHeight] = useState(useWindowDimensions().height);
  // Android puts its navigation bar over a menu's window. For the home bar of iPhones the panels leave room themselves.
  const navigationBar = (DeviceUtils.isAndroid() && use(SafeAreaInsetsContext)?.bottom) || 0;
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });

  return (
    <Animated.View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[styles.panel, { paddingBottom: navigationBar, transform: [{ translateY }] }]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    overflow: 'hidden',
    backgroundColor: Colors.filtersMenuBackground,
    borderTopLeftRadius: Theme.borderRadiusLarge,
    borderTopRightRadius: Theme.borderRadiusLarge,
  },
});
