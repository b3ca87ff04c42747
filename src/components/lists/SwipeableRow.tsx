import Trash from 'lucide-react-native/icons/trash-2';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { useRaiseShield } from '../buttons/DoubleTapShield';
import { ignoreClickAfterDrag } from '../touch/ignoreClickAfterDrag';
import { Colors } from '../theme/Colors';

const ICON_SIDE = 24;
const ICON_INSET = 14;
const BUTTON_WIDTH = ICON_SIDE + 2 * ICON_INSET;
/** A finger that leaves the row this fast carries it on for so many seconds. */
const TOSS = 0.05;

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
 * scroll, so it is made of no more than a moving row needs.
 */
export function SwipeableRow({
  children,
  removeLabel,
  onRemove,
  onSwipeStart,
  onSwipeRelease,
  style,
}: SwipeableRowProps) {
  const [isOpen, setIsOpen] = useState(false);
  const offset = useSharedValue(0);
  const offsetBefore = useSharedValue(0);
  const isSwiping = useSharedValue(false);
  const raiseShield = useRaiseShield();
  const moving = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));

  const move = (open: boolean) => {
    setIsOpen(open);
    offset.set(withTiming(open ? -BUTTON_WIDTH : 0));
  };
  const remove = () => {
    // The next row takes this one's place.
    raiseShield();
    onRemove?.();
  };
  const start = () => {
    isSwiping.set(true);
    ignoreClickAfterDrag();
    onSwipeStart?.();
  };
  const release = () => {
    if (isSwiping.get()) onSwipeRelease?.();
    isSwiping.set(false);
  };
  const end = (open: boolean) => {
    move(open);
    release();
  };
  // A row can leave its list under the finger
  const releaseOnLeaving = useEffectEvent(release);
  useEffect(() => () => releaseOnLeaving(), []);

  const pan = Gesture.Pan()
    .enabled(!!onRemove)
    .activeOffsetX([-10, 10])
    .onStart(() => {
      offsetBefore.set(offset.get());
      scheduleOnRN(start);
    })
    .onUpdate(({ translationX }) => {
      offset.set(Math.min(0, Math.max(-BUTTON_WIDTH, offsetBefore.get() + translationX)));
    })
    .onEnd(({ velocityX }) => {
      scheduleOnRN(end, offset.get() + velocityX * TOSS < -BUTTON_WIDTH / 2);
    });

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View style={[style, styles.frame]}>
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
              <Trash size={ICON_SIDE} color={Colors.alert} />
            </Pressable>
          )}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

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
