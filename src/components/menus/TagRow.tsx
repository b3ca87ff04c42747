/*
 * Lays its children out in a row that scrolls sideways, and dismisses the keyboard as soon as the
 * row is touched.
 */
import type { ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';

/** Filters side by side, over the list that they filter. */
export const TagRow = ({ children }: { children: ReactNode }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="always"
    onTouchStart={Keyboard.dismiss}
    style={styles.row}
    contentContainerStyle={styles.tags}
  >
    {children}
  </ScrollView>
);

/**
 * A scroll view grows by default; zero keeps it from taking spare height.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  tags: { gap: 8, paddingHorizontal: 16 },
});
