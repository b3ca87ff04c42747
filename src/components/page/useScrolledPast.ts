import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * For a page that lies under a transparent header: whether it has been scrolled so far that the header needs a ground of
 * its own. `scrolling` is for what scrolls.
 */
export function useScrolledPast(offset: number) {
  const [isPast, setIsPast] = useState(false);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setIsPast(nativeEvent.contentOffset.y > offset);
  return { isPast, scrolling: { onScroll, scrollEventThrottle: 16 } };
}
