import { Pressable, StyleSheet, View } from 'react-native';

import { CommonStyles } from '../theme/CommonStyles';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Text } from '../theme/Text';

export interface MenuFiltersHeaderProps {
  title: string;
  leftButtonText: string;
  rightButtonText: string;
  rightButtonDisabled?: boolean;
  onLeftButtonPress: () => void;
  onRightButtonPress: () => void;
}

/** The title of a panel that slides in, between its two buttons. */
export function MenuFiltersHeader({
  title,
  leftButtonText,
  rightButtonText,
  rightButtonDisabled,
  onLeftButtonPress,
  onRightButtonPress,
}: MenuFiltersHeaderProps) {
  return (
    <View style={[LayoutStyles.inline, styles.row]}>
      <SideButton text={leftButtonText} onPress={onLeftButtonPress} />
      <Text role="heading" numberOfLines={2} style={[CommonStyles.headerTitle, styles.title]}>
        {title}
      </Text>
      <SideButton
        isRight
        text={rightButtonText}
        disabled={rightButtonDisabled}
        onPress={onRightButtonPress}
      />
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
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        isRight && LayoutStyles.alignEnd,
        (pressed || disabled) && styles.pressed,
      ]}
    >
      <Text numberOfLines={1} style={CommonStyles.menuButtonText}>
        {text}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { height: 50 },
  title: { width: '40%', textAlign: 'center' },
  button: { justifyContent: 'center', width: '30%', height: '100%', paddingHorizontal: 16 },
  pressed: { opacity: 0.5 },
});
