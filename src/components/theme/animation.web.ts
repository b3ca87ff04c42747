import { Pressable, StyleSheet, View } from 'react-native';

import type * as Phone from './animation';

/** Browsers animate by styles themselves: the phone's library would be a third of what the sign-in form waits for. */
export const AnimatedView = View as unknown as typeof Phone.AnimatedView;
export const AnimatedPressable = Pressable as unknown as typeof Phone.AnimatedPressable;

export const hasNativeDriver = false;

export const createAnimatedStyles = StyleSheet.create as unknown as typeof Phone.createAnimatedStyles;

export const keyframes = ((steps: object) => ({
  animationKeyframes: steps,
})) as unknown as typeof Phone.keyframes;
