import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * For a page that lies under a transparent header: whether it has been scrolled so far that the header needs a ground of
 * its own. `scrolling` is for what scrolls.
 */
export function useScrolledPast(offset: number) {
  const [isPast, setIsPast] = useState(false);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Browsers tell of the end a moment later: a page that has been left by then has no height, and stands at 0
    if (nativeEvent.layoutMeasurement.height) setIsPast(nativeEvent.contentOffset.y > offset);
  };
  return { isPast, scrolling: { onScroll, scrollEventThrottle: 16 } };
}
