import { Pressable, StyleSheet, View } from 'react-native';

import { CommonStyles } from '../theme/CommonStyles';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Text } from '../theme/Text';

export interface MenuFiltersHeaderProps {
  title: string;
  leftButtonText: string;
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
      <SideButton text={leftButtonText} onPress={onLeftButtonPress} />
      <Text role="heading" numberOfLines={2} style={[CommonStyles.headerTitle, styles.title]}>
        {title}
      </Text>
      <SideButton isRight text={rightButtonText} onPress={onRightButtonPress} />
    </View>
  );
}

function SideButton({ text, isRight, onPress }: { text: string; isRight?: boolean; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.button, isRight && LayoutStyles.alignEnd, pressed && styles.pressed]}
    >
      <Text numberOfLines={2} style={[CommonStyles.menuButtonText, isRight && styles.rightText]}>
        {text}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { height: 50 },
  // What a short title leaves, long button texts need.
  title: { maxWidth: '40%', textAlign: 'center' },
  button: { flex: 1, justifyContent: 'center', height: '100%', paddingHorizontal: 16 },
  rightText: { textAlign: 'right' },
  pressed: { opacity: 0.5 },
});
