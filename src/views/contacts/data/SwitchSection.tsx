/*
 * Draws a titled group of switches and reports each change as a complete new set of values. It
 * holds no state: the parent keeps the values and hands them back.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Typography } from '@/components/theme/Typography';

import type { Switches } from './loadContactData';
import { ToggleItem } from './ToggleItem';

interface SwitchSectionProps {
  title: string;
  /** Those to show, in their order. */
  items: { key: string; name: string; note?: string }[];
  /**
   * May hold more keys than there are items. Those not shown are copied along at each change, so
   * they aren't lost.
   */
  values: Switches;
  editMode: boolean;
  onChange: (values: Switches) => void;
  /** Stands over the switches. */
  children?: ReactNode;
}

/** Switches under their title. */
export function SwitchSection({ title, items, values, editMode, onChange, children }: SwitchSectionProps) {
  // The last row has no line under it: of three items, the one with index 2.
  return (
    <View>
      <Typography variant="titleblackxs" role="heading" uppercase style={styles.title}>
        {title}
      </Typography>
      {children}
      {items.map(({ key, name, note }, index) => (
        <ToggleItem
          key={key}
          label={name}
          sublabel={note}
          value={values[key]}
          editMode={editMode}
          hideSeparator={index === items.length - 1}
          onChange={(isOn) => onChange({ ...values, [key]: isOn })}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 32, marginBottom: 8, marginHorizontal: 16 },
});
