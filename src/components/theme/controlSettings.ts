import { TouchableHighlight, TouchableOpacity } from 'react-native';

import { Colors } from './Colors';

/** Settings that give ready-made controls their common look. */

/** `customStyles` of a pop-up menu's trigger. */
export const FiltersMenuTriggerStyle = { TriggerTouchableComponent: TouchableOpacity };

/** `customStyles` of a pop-up menu's options. */
export const FiltersMenuOptionsStyle = {
  optionsContainer: { padding: 0, marginTop: 0 },
  optionWrapper: {
    margin: 0,
    paddingHorizontal: 0,
    paddingVertical: 10,
    minHeight: 50,
    justifyContent: 'center',
  },
  OptionTouchableComponent: TouchableHighlight,
  optionTouchable: { underlayColor: Colors.listItemPressedBackground },
} as const;

/** The look of a `FlipSwitch`. */
export const switchStyleProps = {
  track: { width: 50, height: 30, borderRadius: 50 },
  knob: { width: 26, height: 26, borderRadius: 50, backgroundColor: Colors.sliderSwitchBackground },
  colorOn: Colors.activeSwitch,
  colorOff: Colors.inactiveSwitch,
} as const;

/**
 * For the scroll view of a form: on iOS it brings the focused input above the keyboard (Android pans its window).
 * Taps on controls reach them with the keyboard up; a tap elsewhere closes it.
 */
export const keyboardAwareProps = {
  automaticallyAdjustKeyboardInsets: true,
  keyboardShouldPersistTaps: 'handled',
} as const;

export const progressCircleProps = {
  color: Colors.progressCircle,
  shadowColor: Colors.progressCircleShadow,
  bgColor: Colors.progressCircleBackground,
} as const;

export const ratingProps = {
  ratingColor: Colors.ratingColor,
  ratingBackgroundColor: Colors.ratingBackgroundColor,
} as const;
