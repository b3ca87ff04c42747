/*
 * Wraps any content in a pressable radio option that reports a tap and then closes the popup menu
 * around it.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { usePopupMenu } from './PopupMenu';
import { Colors } from '../theme/older/Colors';

export interface MenuOptionProps {
  selected?: boolean;
  style?: StyleProp<ViewStyle>;
  onSelect: () => void;
  children: ReactNode;
}

/** One choice in the panel of a popup menu; choosing it closes the menu. */
export function MenuOption({ selected = false, style, onSelect, children }: MenuOptionProps) {
  // Outside a popup menu the context's default `close` does nothing, so the option still reports.
  const menu = usePopupMenu();

  return (
    <Pressable
      role="radio"
      aria-checked={selected}
      onPress={() => {
        // The choice is reported before the menu starts to leave.
        onSelect();
        menu.close();
      }}
      style={({ pressed }) => [styles.option, pressed && styles.pressed, style]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  option: { justifyContent: 'center', minHeight: 50, paddingVertical: 10 },
  pressed: { backgroundColor: Colors.listItemPressedBackground },
});
