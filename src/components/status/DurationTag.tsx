/*
 * Draws a short one-line label, with an optional icon before it, on a small coloured strip. The
 * colour name selects a background and a text colour together, and the icon takes the text colour.
 * ProgrammeExpiry uses it to mark an expired programme.
 */
import { StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { color as withOpacity } from '../theme/color';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

export interface DurationTagProps {
  text: string;
  color?: 'default' | 'error';
  Icon?: IconDrawing;
}

/**
 * Keyed by the values of the color prop: a new name there needs an entry here, since the lookup
 * has no fallback.
 */
const colors = {
  default: { background: withOpacity(Theme.text.primary, 0.1), text: Theme.text.primary },
  error: { background: Theme.error.main, text: Theme.error.contrastText },
};

export function DurationTag({ text, color = 'default', Icon }: DurationTagProps) {
  return (
    <View style={[LayoutStyles.inline, styles.tag, { backgroundColor: colors[color].background }]}>
      {Icon && <Icon size={12} color={colors[color].text} />}
      <Typography variant="note" numberOfLines={1} style={{ color: colors[color].text }}>
        {text}
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { height: 16, borderRadius: 2, gap: 2, paddingHorizontal: 4, alignSelf: 'flex-start' },
});
