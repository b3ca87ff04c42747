import { useRef, useState } from 'react';
import { StyleSheet, View, type GestureResponderEvent, type RefreshControlProps } from 'react-native';

import { CircularLoader } from '../status/CircularLoader';
import { Theme } from '../theme/Theme';

const PULL_TO_REFRESH = 64;
const RESTING_PLACE = 48;

/** Of the finger that has just come down or moved, so there is one. */
const heightOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.touches[0]!.pageY;

/** The browser's lists know no pulling down: this one wraps the scrolling view and does it for them. */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps) {
  const frame = useRef<View>(null);
  const startedAt = useRef<number | undefined>(undefined);
  const [pulled, setPulled] = useState(0);

  const start = (event: GestureResponderEvent) => {
    const scroller = (frame.current as unknown as HTMLElement).firstElementChild;
    const isAtTop = !scroller || scroller.scrollTop <= 0;
    startedAt.current = enabled && !refreshing && isAtTop ? heightOf(event) : undefined;
  };
  const pull = (event: GestureResponderEvent) => {
    if (startedAt.current === undefined) return;
    // Half the way of the finger, as if the list held against it.
    setPulled(Math.max(0, Math.min((heightOf(event) - startedAt.current) / 2, PULL_TO_REFRESH)));
  };
  const release = () => {
    if (pulled >= PULL_TO_REFRESH) onRefresh?.();
    startedAt.current = undefined;
    setPulled(0);
  };

  return (
    <View
      ref={frame}
      style={[style, styles.frame]}
      onTouchStart={start}
      onTouchMove={pull}
      onTouchEnd={release}
    >
      {children}
      {(refreshing || pulled > 0) && (
        <View
          style={[styles.loader, { top: progressViewOffset + (refreshing ? RESTING_PLACE : pulled) - 40 }]}
        >
          <CircularLoader size="s" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  loader: {
    position: 'absolute',
    alignSelf: 'center',
    padding: 8,
    borderRadius: 20,
    backgroundColor: Theme.background.default,
    boxShadow: '0 1px 6px rgba(13, 13, 13, 0.25)',
    pointerEvents: 'none',
  },
});
