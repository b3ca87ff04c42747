import { Pressable, StyleSheet, View } from 'react-native';

import { CommonStyles } from '../theme/CommonStyles';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Text } from '../theme/Text';

export interface MenuFiltersHeaderProps {
  title: string;
  leftButtonText: string;
  rightButtonText: string;
  /** Disables both buttons. */
  disabled?: boolean;
  onLeftButtonPress: () => void;
  onRightButtonPress: () => void;
}

/** The title of a panel that slides in, between its two buttons. */
export function MenuFiltersHeader({
  title,
  leftButtonText,
  rightButtonText,
  disabled,
  onLeftButtonPress,
  onRightButtonPress,
}: MenuFiltersHeaderProps) {
  return (
    <View style={[LayoutStyles.inline, styles.row]}>
      <SideButton disabled={disabled} text={leftButtonText} onPress={onLeftButtonPress} />
      <Text role="heading" numberOfLines={2} style={[CommonStyles.headerTitle, styles.title]}>
        {title}
      </Text>
      <SideButton isRight disabled={disabled} text={rightButtonText} onPress={onRightButtonPress} />
    </View>
  );
}

interface SideButtonProps {
  text: string;
  isRight?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

function SideButton({ text, isRight, disabled, onPress }: SideButtonProps) {
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        isRight ? styles.atRight : styles.atLeft,
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <Text numberOfLines={2} style={[CommonStyles.menuButtonText, isRight && styles.rightText]}>
        {text}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { height: 50 },
  // The title gives way to long texts on the buttons
  title: { maxWidth: '40%', textAlign: 'center' },
  button: { flex: 1, justifyContent: 'center', height: '100%' },
  atLeft: { paddingLeft: 16, paddingRight: 4 },
  atRight: { alignItems: 'flex-end', paddingLeft: 4, paddingRight: 16 },
  rightText: { textAlign: 'right' },
  pressed: { opacity: 0.5 },
  disabled: { opacity: 0.3 },
});
