import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { usePopupMenu } from '../menus/PopupMenu';
import { ButtonBase } from './ButtonBase';

export interface CloseMenuTextButtonProps {
  content: ReactNode;
  customStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** A button in the panel of a popup menu that acts, if it has anything to do, and closes the menu. */
export function CloseMenuTextButton({ content, customStyle, onPress }: CloseMenuTextButtonProps) {
  const menu = usePopupMenu();

  return (
    <ButtonBase
      onPress={() => {
        onPress?.();
        menu.close();
      }}
      style={[styles.button, customStyle]}
    >
      {content}
    </ButtonBase>
  );
}

const styles = StyleSheet.create({
  button: { paddingTop: 15, paddingHorizontal: 15, paddingBottom: 10 },
});
