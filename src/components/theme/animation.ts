import { Pressable } from 'react-native';
import Animated, { css, type CSSAnimationKeyframes } from 'react-native-reanimated';

/** Drawn with animations and transitions that are written as styles and run without the app's code. */
export const AnimatedView = Animated.View;
export const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

/** Whether React Native's own animations can run without the app's code too. */
export const hasNativeDriver: boolean = true;

export const createAnimatedStyles = css.create;

/** The steps of an animation, as a style. Transforms and durations are texts: 'rotate(90deg)', '150ms'. */
export const keyframes = (steps: CSSAnimationKeyframes) => ({ animationName: steps });
