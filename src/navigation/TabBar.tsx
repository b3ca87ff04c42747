import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import type { ReactElement } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';

import { colorOn } from '@/components/theme/color';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import type { TabRoutes } from '@/services/navigation/routes';

export interface TabItem {
  name: keyof TabRoutes;
  label: string;
  /** Drawn once in the colour of its tab; the library's own bar would draw every icon twice. */
  icon: (tintColor: string) => ReactElement;
}

interface TabBarProps extends Pick<BottomTabBarProps, 'state' | 'navigation'> {
  items: TabItem[];
  height: number;
}

const activeTint = Theme.text.primary;
const inactiveTint = colorOn(Theme.background.paper, Theme.text.primary, 0.35);

const LABEL_SIZE = 10;
const SMALLEST_LABEL_SIZE = 8;

/** As large as the longest word of all labels allows: a label breaks between its words only. */
function fitLabels(items: TabItem[], width: number): number {
  const lettersInWord = items.flatMap(({ label }) => label.split(' ')).map((word) => word.length);
  // A letter is a little more than half as wide as it is high.
  const size = width / items.length / Math.max(...lettersInWord) / 0.54;
  return Math.min(Math.max(size, SMALLEST_LABEL_SIZE), LABEL_SIZE);
}

/** Floats over the bottom of the tabs. */
export function TabBar({ state, navigation, items, height }: TabBarProps) {
  const { width } = useWindowDimensions();
  const labelSize = { fontSize: fitLabels(items, width), lineHeight: 11 };

  return (
    <View role="tablist" style={[styles.bar, { height }]}>
      {state.routes.map((route, index) => {
        const item = items.find(({ name }) => name === route.name);
        const isActive = index === state.index;
        const tintColor = isActive ? activeTint : inactiveTint;
        return (
          <Pressable
            key={route.key}
            role="tab"
            aria-selected={isActive}
            onPress={() => navigation.navigate(route.name)}
            style={styles.tab}
          >
            {item?.icon(tintColor)}
            <Typography variant="note" center numberOfLines={2} style={[labelSize, { color: tintColor }]}>
              {item?.label}
            </Typography>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: Theme.background.paper,
  },
  tab: {
    flex: 1,
    height: SafeAreaMetrics.tabBarHeightInner,
    paddingVertical: 8,
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
});
