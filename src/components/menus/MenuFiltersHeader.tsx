/*
 * Lays out a title with a plain button on its left and a filled one on its right. It holds no
 * state and closes nothing: both taps go straight to the owner.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

export interface MenuFiltersHeaderProps {
  title: string;
  leftButtonText: string;
  /** What makes the choice count. */
  rightButtonText: string;
  /**
   * Called at each tap; whether the panel then leaves is the owner's decision.
   */
  onLeftButtonPress: () => void;
  onRightButtonPress: () => void;
}

/** The title of a panel that slides in, between its two buttons. */
export function MenuFiltersHeader({
  title,
  leftButtonText,
  rightButtonText,
  onLeftButtonPress,
  onRightButtonPress,
}: MenuFiltersHeaderProps) {
  // The colour of the right button belongs to a View inside the Pressable, so the area that takes
  // the tap can be larger than the painted box.
  return (
    <View style={[LayoutStyles.inline, styles.row]}>
      <Pressable
        role="button"
        onPress={onLeftButtonPress}
        style={({ pressed }) => [styles.side, pressed && styles.pressed]}
      >
        <Typography>{leftButtonText}</Typography>
      </Pressable>
      <Typography role="heading" variant="titleblackxs" center numberOfLines={2} style={styles.title}>
        {title}
      </Typography>
      <Pressable
        role="button"
        onPress={onRightButtonPress}
        style={({ pressed }) => [styles.side, styles.right, pressed && styles.pressed]}
      >
        <View style={styles.main}>
          <Typography variant="subtitles" color="contrast">
            {rightButtonText}
          </Typography>
        </View>
      </Pressable>
    </View>
  );
}

/**
 * Of the three parts only the title is told to shrink, so a long one wraps onto its second line
 * before it pushes the buttons aside.
 */
const styles = StyleSheet.create({
  row: { justifyContent: 'space-between', minHeight: 64, paddingHorizontal: 16, gap: 4 },
  title: { flexShrink: 1 },
  // Both alike, so that the title stands in the middle, unless a word needs more
  side: { justifyContent: 'center', minWidth: '20%', minHeight: 48 },
  right: { alignItems: 'flex-end' },
  main: {
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: Theme.borderRadius,
    backgroundColor: Theme.text.primary,
  },
  pressed: { opacity: 0.5 },
});
