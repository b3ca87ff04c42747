import { Pressable, StyleSheet, View } from 'react-native';

import { LayoutStyles } from '../theme/LayoutStyles';
import { lettersOfLongestWord } from '../theme/longestWord';
import { Theme } from '../theme/Theme';
import { severalLines, Typography } from '../theme/Typography';

export interface MenuFiltersHeaderProps {
  title: string;
  leftButtonText: string;
  /** What makes the choice count. */
  rightButtonText: string;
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
  return (
    <View style={[LayoutStyles.inline, styles.row]}>
      <Pressable
        role="button"
        onPress={onLeftButtonPress}
        style={({ pressed }) => [styles.side, roomFor(leftButtonText), pressed && styles.pressed]}
      >
        <Typography numberOfLines={2} style={severalLines}>
          {leftButtonText}
        </Typography>
      </Pressable>
      <Typography role="heading" variant="titleblackxs" center numberOfLines={2} style={styles.title}>
        {title}
      </Typography>
      <Pressable
        role="button"
        onPress={onRightButtonPress}
        style={({ pressed }) => [
          styles.side,
          styles.right,
          roomFor(rightButtonText, 2 * MAIN_INSET),
          pressed && styles.pressed,
        ]}
      >
        <View style={styles.main}>
          <Typography variant="subtitles" color="contrast" numberOfLines={1}>
            {rightButtonText}
          </Typography>
        </View>
      </Pressable>
    </View>
  );
}

const MAIN_INSET = 12;
/** About what a letter takes. */
const LETTER = 9;

/** The title stands in the middle as long as that leaves both buttons room for their words. */
const roomFor = (text: string, inset = 0) => ({ minWidth: lettersOfLongestWord(text) * LETTER + inset });

const styles = StyleSheet.create({
  row: { minHeight: 64, paddingHorizontal: 16, gap: 8 },
  title: { flexShrink: 1, maxWidth: '40%' },
  side: { flex: 1, justifyContent: 'center', minHeight: 48 },
  right: { alignItems: 'flex-end' },
  main: {
    maxWidth: '100%',
    paddingVertical: 8,
    paddingHorizontal: MAIN_INSET,
    borderRadius: Theme.borderRadius,
    backgroundColor: Theme.text.primary,
  },
  pressed: { opacity: 0.5 },
});
