import type { ReactNode } from 'react';
import {
  type FocusEvent,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';

import { Colors } from '../theme/older/Colors';
import { useSwipe } from './useSwipe';

export interface SwipeButton {
  /** What the button is called: it names the row too. */
  accessibilityLabel: string;
  /** What is seen of it. Long lists mount and drop rows while they scroll, so it is drawn when the row first moves. */
  face: ReactNode;
  onPress: (close: () => void) => void;
}

export interface SwipeFrameProps {
  children: ReactNode;
  /** From left to right. Without any the row can't be swiped. */
  buttons: SwipeButton[];
  buttonWidth: number;
  /** Between these two, whatever holds the row should not scroll. */
  onSwipeStart?: () => void;
  onSwipeRelease?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A row that brings buttons when it is swiped to the left. */
export function SwipeFrame({
  children,
  buttons,
  buttonWidth,
  onSwipeStart,
  onSwipeRelease,
  style,
}: SwipeFrameProps) {
  const width = buttons.length * buttonWidth;
  const { touches, moving, isOpen, open, close } = useSwipe({
    width,
    enabled: width > 0,
    onStart: onSwipeStart,
    onRelease: onSwipeRelease,
  });

  return (
    <View {...touches} style={[style, styles.frame, draggable]}>
      {/* As wide as the row and the buttons beside it, of which the frame shows the width of the row */}
      <Animated.View style={[{ marginRight: -width, paddingRight: width }, moving]}>
        {children}
        {isOpen && <Pressable accessible={false} style={[styles.closer, { right: width }]} onPress={close} />}
        {buttons.map(({ accessibilityLabel, face, onPress }, index) => (
          <Pressable
            key={accessibilityLabel}
            role="button"
            aria-label={accessibilityLabel}
            // Whoever comes by keyboard sees what they are about to press
            onFocus={(event) => isByKeyboard(event) && open()}
            onBlur={close}
            onPress={() => onPress(close)}
            style={({ pressed }) => [
              styles.button,
              { width: buttonWidth, right: width - (index + 1) * buttonWidth },
              pressed && styles.pressed,
            ]}
          >
            {moving && face}
          </Pressable>
        ))}
      </Animated.View>
    </View>
  );
}

/** Browsers also give a button the focus back when the question that it has asked is answered. */
const isByKeyboard = ({ target }: FocusEvent) =>
  Platform.OS !== 'web' || (target as unknown as HTMLElement).matches(':focus-visible');

/**
 * In browsers a finger drags the row aside instead of the page, a mouse selects no text, and a button that gets the focus
 * is not scrolled into view: the row moves by itself.
 */
const draggable =
  Platform.OS === 'web' && ({ touchAction: 'pan-y', userSelect: 'none', overflow: 'clip' } as object);

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  closer: { position: 'absolute', top: 0, bottom: 0, left: 0 },
  button: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.swipeRightContainerBackground,
  },
  pressed: { backgroundColor: Colors.underlayColorGray },
});
