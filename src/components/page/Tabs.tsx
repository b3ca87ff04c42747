/*
 * Draws a row of tabs and reports the id of a pressed one; the choice shows only once the parent
 * passes that id back as `selected`. The number of tabs decides the layout: one or two share the
 * whole width, from three on they are as wide as their labels and spread out.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { Colors } from '../theme/older/Colors';
import { Text } from '../theme/Text';
import { FontWeights } from '../theme/Typography';
import { touchAreaAround } from '../touch/touchArea';

export interface TabOption {
  id: string;
  label: string;
}

export interface TabsProps {
  /** The id of the tab that is shown as chosen; the bar keeps no choice of its own. */
  selected: string;
  /**
   * Ids must differ, since they serve as React keys and two tabs with the same id would both show
   * as chosen.
   */
  tabs: TabOption[];
  onValueSelected: (id: string) => void;
}

const HEIGHT = 43;
/** The least width of a tab: that of a label of three letters. */
const LEAST_WIDTH = 20;

export function Tabs({ selected, tabs, onValueSelected }: TabsProps) {
  // Two tabs take half of the bar each; a third one switches all of them from `half` to `spread`.
  const isSpread = tabs.length >= 3;

  return (
    <View role="tablist" style={[styles.bar, isSpread && styles.spread]}>
      {tabs.map(({ id, label }) => {
        // The underline is there on unchosen tabs too, only transparent, so that no label moves
        // when the choice changes.
        const isSelected = id === selected;
        return (
          <Pressable
            key={id}
            role="tab"
            aria-selected={isSelected}
            {...touchAreaAround(HEIGHT, LEAST_WIDTH)}
            onPress={() => onValueSelected(id)}
            style={[styles.tab, !isSpread && styles.half]}
          >
            <View style={[styles.underline, isSelected && styles.selectedUnderline]}>
              <Text numberOfLines={1} style={[styles.label, isSelected && styles.selectedLabel]}>
                {label}
              </Text>
            </View>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'center',
    height: HEIGHT,
    backgroundColor: Colors.headerBackground,
  },
  spread: { justifyContent: 'space-around', gap: 8 },
  tab: { alignItems: 'center', justifyContent: 'center', flexShrink: 1 },
  half: { flex: 1 },
  underline: { maxWidth: '100%', paddingBottom: 4, borderBottomWidth: 1, borderBottomColor: 'transparent' },
  selectedUnderline: { borderBottomColor: Colors.primary },
  label: { fontSize: 13, fontWeight: FontWeights.Bold, color: Colors.secondary },
  selectedLabel: { color: Colors.primary },
});
