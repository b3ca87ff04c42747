import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { makeMutable, type SharedValue, withTiming } from 'react-native-reanimated';

import { ignoreClickAfterDrag } from '../touch/ignoreClickAfterDrag';

/** How far a touch moves before it counts as a drag, and no longer as a tap or a scroll. */
const DRAG_DISTANCE = 10;
/** A finger that leaves the row fast carries it on for so many milliseconds; one that has rested as long doesn't. */
const TOSS_MS = 50;

/** One finger, or the mouse. */
interface Touch {
  startPageX: number;
  startPageY: number;
  previousPageX: number;
  previousTimeStamp: number;
  currentPageX: number;
  currentPageY: number;
  currentTimeStamp: number;
}

/** React Native's own record of the touches, which its types leave out. */
interface TouchHistory {
  touchBank: Touch[];
  numberActiveTouches: number;
  indexOfSingleActiveTouch: number;
}

function touchOf(event: GestureResponderEvent): Touch | undefined {
  const { touchBank, numberActiveTouches, indexOfSingleActiveTouch } = Reflect.get(
    event,
    'touchHistory',
  ) as TouchHistory;
  return numberActiveTouches === 1 ? touchBank[indexOfSingleActiveTouch] : undefined;
}

function isDrag({ startPageX, startPageY, currentPageX, currentPageY }: Touch): boolean {
  const aside = Math.abs(currentPageX - startPageX);
  return aside > DRAG_DISTANCE && aside > Math.abs(currentPageY - startPageY);
}

interface Drag {
  offset: SharedValue<number>;
  /** From the finger to where the row stands. */
  grip: number;
  last: Touch;
}

export interface SwipeOptions {
  /** How far the row moves to the left. */
  width: number;
  enabled: boolean;
  onStart?: () => void;
  onRelease?: () => void;
}

/** Closes the row that stands open: another one that opens does it. */
let closeOpenRow = () => {};

/**
 * Moves a row aside. It costs a row that is only drawn next to nothing: what moves it is made with its first drag, as a
 * style for the view to move.
 */
export function useSwipe({ width, enabled, onStart, onRelease }: SwipeOptions) {
  const [isOpen, setIsOpen] = useState(false);
  const [moving, setMoving] = useState<{ transform: [{ translateX: SharedValue<number> }] }>();
  const made = useRef<SharedValue<number>>(undefined);
  const drag = useRef<Drag>(undefined);

  const getOffset = () => {
    if (!made.current) {
      made.current = makeMutable(0);
      setMoving({ transform: [{ translateX: made.current }] });
    }
    return made.current;
  };
  const [close] = useState(() => () => {
    setIsOpen(false);
    made.current?.set(withTiming(0));
  });
  const closeOther = () => {
    if (closeOpenRow !== close) closeOpenRow();
  };
  const open = () => {
    closeOther();
    closeOpenRow = close;
    setIsOpen(true);
    getOffset().set(withTiming(-width));
  };
  // With another number of buttons it would stand open too far, or not far enough
  useEffect(() => close, [close, width]);
  const placeOf = ({ grip, last }: Drag) => Math.min(0, Math.max(-width, grip + last.currentPageX));

  const start = (event: GestureResponderEvent) => {
    const last = touchOf(event);
    if (!last) return false;
    closeOther();
    const offset = getOffset();
    drag.current = { offset, grip: offset.get() - last.currentPageX, last: { ...last } };
    ignoreClickAfterDrag();
    onStart?.();
    // Keeps the scrolling views of phones from taking the finger over
    return true;
  };
  const follow = (event: GestureResponderEvent) => {
    const last = touchOf(event);
    if (!last || !drag.current) return;
    drag.current.last = { ...last };
    drag.current.offset.set(placeOf(drag.current));
  };
  const release = () => {
    if (drag.current) onRelease?.();
    drag.current = undefined;
  };
  const end = ({ nativeEvent }: GestureResponderEvent) => {
    if (drag.current) {
      const { last } = drag.current;
      const hasRested = nativeEvent.timestamp - last.currentTimeStamp > TOSS_MS;
      const time = Math.max(1, last.currentTimeStamp - last.previousTimeStamp);
      const speed = hasRested ? 0 : (last.currentPageX - last.previousPageX) / time;
      if (placeOf(drag.current) + speed * TOSS_MS < -width / 2) open();
      else close();
    }
    release();
  };
  // Ends the swipe when the row is removed from its list under the finger
  const releaseOnLeaving = useEffectEvent(release);
  useEffect(() => () => releaseOnLeaving(), []);

  return {
    isOpen,
    open,
    close,
    moving,
    touches: {
      onMoveShouldSetResponderCapture: (event: GestureResponderEvent) => {
        const touch = enabled && touchOf(event);
        return !!touch && isDrag(touch);
      },
      onResponderGrant: start,
      onResponderMove: follow,
      onResponderRelease: end,
      onResponderTerminate: end,
      onResponderTerminationRequest: () => false,
    },
  };
}
