/*
 * Draws a tick box that holds no state of its own. A tap on an empty box reports `true`, yet the
 * box stays empty until its owner passes `checked` as true. Without `onChange` a tap has no
 * effect.
 */
import Check from 'lucide-react-native/icons/check';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { ButtonBase } from '../buttons/ButtonBase';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { touchAreaAround } from '../touch/touchArea';

/**
 * Box and touch area are both reckoned from this; the tick of 24 leaves 4 on each side.
 */
const SIDE = 32;

export interface CheckboxProps {
  /** What is ticked here, for those who can't see it. */
  accessibilityLabel: string;
  /** The box shows what its owner says; a tap only reports. */
  checked: boolean;
  variant?: 'default' | 'filledSuccess' | 'filledDefault';
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  onChange?: (checked: boolean) => void;
}

export function Checkbox({
  accessibilityLabel,
  checked,
  variant = 'default',
  disabled,
  style,
  onChange,
}: CheckboxProps) {
  return (
    <ButtonBase
      role="checkbox"
      aria-checked={checked}
      accessibilityLabel={accessibilityLabel}
      {...touchAreaAround(SIDE, SIDE)}
      disabled={disabled}
      onPress={() => onChange?.(!checked)}
      style={[
        LayoutStyles.contentCenter,
        styles.box,
        checked
          ? { backgroundColor: checkedFill[variant] }
          : [styles.empty, variant === 'default' && styles.sharp],
        style,
      ]}
    >
      {checked && <Check size={24} color={Theme.text.contrast} />}
    </ButtonBase>
  );
}

/**
 * Ticked, `default` and `filledDefault` look the same; they differ only when empty, where
 * `default` gets the corner radius of 1.
 */
const checkedFill = {
  default: Theme.text.primary,
  filledDefault: Theme.text.primary,
  filledSuccess: Theme.success.main,
};

/**
 * The border of an empty box lies within its 32, so ticking doesn't change the size.
 */
const styles = StyleSheet.create({
  box: { width: SIDE, height: SIDE },
  empty: { borderWidth: 2, borderColor: Theme.gray[4] },
  sharp: { borderRadius: 1 },
});
