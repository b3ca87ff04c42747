import { Pressable, StyleSheet } from 'react-native';

import { AnimatedView, createAnimatedStyles } from '../theme/animation';
import { Colors } from '../theme/Colors';
import { touchAreaAround } from '../touch/touchArea';

export interface FlipSwitchProps {
  value: boolean;
  /** What is switched here, for those who can't see it. */
  accessibilityLabel: string;
  disabled?: boolean;
  onToggle: (value: boolean) => void;
}

/** The on/off switch of the screens that are set in the phone's system font; the others take `SwitchField`. */
export function FlipSwitch({ value, accessibilityLabel, disabled, onToggle }: FlipSwitchProps) {
  return (
    <Pressable
      role="switch"
      aria-checked={value}
      accessibilityLabel={accessibilityLabel}
      aria-disabled={disabled}
      disabled={disabled}
      {...touchAreaAround(HEIGHT)}
      onPress={() => onToggle(!value)}
      onLongPress={ignoreLongPress}
      style={[
        styles.track,
        { backgroundColor: value ? Colors.activeSwitch : Colors.inactiveSwitch },
        disabled && styles.disabled,
      ]}
    >
      <AnimatedView
        style={[moving.knob, { transform: [{ translateX: value ? WIDTH - KNOB - 2 * MARGIN : 0 }] }]}
      />
    </Pressable>
  );
}

/** Its presence keeps a long press from being a tap. */
const ignoreLongPress = () => undefined;

const WIDTH = 50;
const HEIGHT = 30;
const KNOB = 26;
const MARGIN = (HEIGHT - KNOB) / 2;

const styles = StyleSheet.create({
  track: { width: WIDTH, height: HEIGHT, borderRadius: 50, padding: MARGIN },
  disabled: { opacity: 0.3 },
});

const moving = createAnimatedStyles({
  knob: {
    width: KNOB,
    height: KNOB,
    borderRadius: 50,
    backgroundColor: Colors.sliderSwitchBackground,
    transitionProperty: 'transform',
    transitionDuration: '150ms',
  },
});
