import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/Colors';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography, type TypographyProps } from '@/components/theme/Typography';

export interface FormRowProps {
  /** Stands in a column of its own, so that the texts of all rows begin at one line. */
  picture?: ReactNode;
  /** Small, over the text. */
  caption?: string;
  text: string;
  color?: TypographyProps['color'];
  /** What is wrong with it. */
  error?: string;
  /** Before the arrow. */
  trailing?: ReactNode;
  /** All that the row says, where the text alone would not. */
  label?: string;
  /** Without it the row is fixed, and has no arrow. */
  onPress?: () => void;
  /** It stands in a row of somebody else's. */
  isPart?: boolean;
}

/** One row of the form. */
export function FormRow({
  picture,
  caption,
  text,
  color = 'textPrimary',
  error,
  trailing,
  label = [caption, text].filter(Boolean).join(', '),
  onPress,
  isPart = false,
}: FormRowProps) {
  const content = (
    <>
      {picture !== undefined && <View style={styles.picture}>{picture}</View>}
      <View style={styles.texts}>
        {!!caption && (
          <Typography variant="caption" color="textSecondary">
            {caption}
          </Typography>
        )}
        <Typography variant="subtitlem" color={color} style={[severalLines, !!error && styles.error]}>
          {text}
        </Typography>
        {!!error && (
          <Typography variant="caption" role="alert" style={[severalLines, styles.error]}>
            {error}
          </Typography>
        )}
      </View>
      {trailing}
    </>
  );
  // Inside a disabled button nothing counts as enabled
  if (!onPress) return <View style={[styles.row, !isPart && styles.divided]}>{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.row, isPart ? styles.part : styles.divided, pressed && styles.pressed]}
    >
      {content}
      {!isPart && <ChevronRight size={24} color={Theme.text.secondary} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  divided: { borderBottomWidth: 1, borderBottomColor: Colors.listItemSeparator },
  part: { flex: 1, paddingHorizontal: 0 },
  pressed: { backgroundColor: Colors.listItemPressedBackground },
  picture: { width: 45, alignItems: 'center' },
  texts: { flex: 1, gap: 4 },
  error: { color: Theme.error.main },
});
