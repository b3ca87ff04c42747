/*
 * Draws a line one unit thick that takes its length from its parent.
 */
import { StyleSheet, View } from 'react-native';

import { color } from '../theme/color';
import { Theme } from '../theme/Theme';

export function Divider({ vertical = false }: { vertical?: boolean }) {
  return <View style={[styles.line, vertical ? styles.vertical : styles.horizontal]} />;
}

/**
 * The height of 100% needs a parent whose own height is definite.
 */
const styles = StyleSheet.create({
  line: { backgroundColor: color(Theme.text.primary, 0.1) },
  horizontal: { width: '100%', height: 1 },
  vertical: { width: 1, height: '100%' },
});
