import Trash from 'lucide-react-native/icons/trash-2';
import type { ReactNode } from 'react';
import { Platform, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

import { useRaiseShield } from '../touch/DoubleTapShield';
import { Colors } from '../theme/Colors';
import { useSwipe } from './useSwipe';

const ICON_SIDE = 24;
const ICON_INSET = 14;
const BUTTON_WIDTH = ICON_SIDE + 2 * ICON_INSET;

export interface SwipeableRowProps {
  children: ReactNode;
  /** What the button is called: it names the row too. */
  removeLabel: string;
  /** Without it the row can't be swiped. */
  onRemove?: () => void;
  /** Between these two, whatever holds the row should not scroll. */
  onSwipeStart?: () => void;
  onSwipeRelease?: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * A row that brings a button to remove it when it is swiped to the left. Long lists mount and drop rows while they
 * scroll, so all that only a moving row needs is made when it first moves.
 */
export function SwipeableRow({
  children,
  removeLabel,
  onRemove,
  onSwipeStart,
  onSwipeRelease,
  style,
}: SwipeableRowProps) {
  const { touches, moving, isOpen, move } = useSwipe({
    width: BUTTON_WIDTH,
    enabled: !!onRemove,
    onStart: onSwipeStart,
    onRelease: onSwipeRelease,
  });
  const raiseShield = useRaiseShield();
  const remove = () => {
    // The next row takes this one's place.
    raiseShield();
    onRemove?.();
  };

  return (
    <View {...touches} style={[style, styles.frame, draggable]}>
      <Animated.View style={[styles.moving, moving]}>
        {children}
        {isOpen && <Pressable accessible={false} style={styles.closer} onPress={() => move(false)} />}
        {onRemove && (
          <Pressable
            role="button"
            aria-label={removeLabel}
            // Whoever comes by keyboard sees what they are about to press
            onFocus={() => move(true)}
            onBlur={() => move(false)}
            onPress={remove}
            style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          >
            {moving && <Trash size={ICON_SIDE} color={Colors.alert} />}
          </Pressable>
        )}
      </Animated.View>
    </View>
  );
}

/** In browsers a finger drags the row aside instead of the page, and a mouse selects no text. */
const draggable = Platform.OS === 'web' && ({ touchAction: 'pan-y', userSelect: 'none' } as object);

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  /** As wide as the row and the button beside it, of which the frame shows the width of the row. */
  moving: { marginRight: -BUTTON_WIDTH, paddingRight: BUTTON_WIDTH },
  closer: { position: 'absolute', top: 0, bottom: 0, left: 0, right: BUTTON_WIDTH },
  button: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    justifyContent: 'center',
    width: BUTTON_WIDTH,
    paddingLeft: ICON_INSET,
    backgroundColor: Colors.swipeRightContainerBackground,
  },
  pressed: { backgroundColor: Colors.underlayColorGray },
});
