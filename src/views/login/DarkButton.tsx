import { StyleSheet } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { ButtonBase, type ButtonBaseProps } from '@/components/buttons/ButtonBase';
import { CircularLoader } from '@/components/status/CircularLoader';
import { color } from '@/components/theme/color';
import { Text } from '@/components/theme/Text';
import { Theme } from '@/components/theme/Theme';

interface DarkButtonProps extends Omit<ButtonBaseProps, 'children' | 'style'> {
  text: string;
  Icon?: IconDrawing;
}

/** The plain button of the screens before the app itself; while submitting it holds only a spinner. */
export const DarkButton = ({ text, Icon, ...baseProps }: DarkButtonProps) => (
  <ButtonBase
    accessibilityLabel={text}
    {...baseProps}
    style={[styles.buttonDark, baseProps.disabled && styles.buttonDarkDisabled]}
  >
    {baseProps.submitting ? (
      <CircularLoader size="s" color="contrast" />
    ) : (
      <>
        {Icon && <Icon size={20} color={Theme.text.contrast} />}
        <Text style={styles.buttonDarkText}>{text}</Text>
      </>
    )}
  </ButtonBase>
);

const styles = StyleSheet.create({
  buttonDark: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 44,
    borderRadius: 1,
    backgroundColor: Theme.text.primary,
    // Only its fill tells that it takes no touches: the spinner and the tick stay clear
    opacity: 1,
  },
  buttonDarkDisabled: { backgroundColor: color(Theme.text.primary, 0.5) },
  buttonDarkText: { fontSize: 15, fontWeight: '700', color: Theme.text.contrast },
});
