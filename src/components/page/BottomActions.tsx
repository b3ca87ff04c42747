import { Children, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useInProgressWorkouts } from '@/services/contexts/InProgressWorkoutsContext';

import { LayoutStyles } from '../theme/LayoutStyles';
import { SafeAreaMetrics } from '../theme/metrics';
import { Spacing } from '../theme/Spacing';
import { Theme } from '../theme/Theme';

export interface BottomActionsProps {
  /** The bar's buttons; without any the bar is not drawn. */
  children?: ReactNode;
  /** How much blank the screen's scrolling content needs at its end to clear the bar. */
  onHeight?: (height: number) => void;
}

/** The bar at the bottom of a screen that holds its main buttons. */
export function BottomActions({ children, onHeight }: BottomActionsProps) {
  const { inProgressWorkoutsBannerVisible } = useInProgressWorkouts();
  // Whether the buttons turned out to draw nothing, which a component among them decides itself
  const [isEmpty, setIsEmpty] = useState(false);

  if (Children.toArray(children).length === 0) return null;

  // The banner stands below the screen and brings the bottom inset itself.
  const hasInset = SafeAreaMetrics.safeAreaBottomHeight > 0 && !inProgressWorkoutsBannerVisible;
  return (
    <View style={styles.bar}>
      <View onLayout={({ nativeEvent }) => onHeight?.(nativeEvent.layout.height)}>
        {!isEmpty && <Spacing size={2} />}
        <View
          onLayout={({ nativeEvent }) => setIsEmpty(nativeEvent.layout.height === 0)}
          style={[LayoutStyles.inline, LayoutStyles.horizontalSpacing]}
        >
          {children}
        </View>
        {!isEmpty && <Spacing size={hasInset ? 1 : 2} />}
      </View>
      {!isEmpty && hasInset && <View style={LayoutStyles.safeAreaViewBottom} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    backgroundColor: Theme.background.paper,
    borderTopLeftRadius: Theme.borderRadius,
    borderTopRightRadius: Theme.borderRadius,
  },
});
