import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  interpolate,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated';

import { BackButton } from '@/components/buttons/BackButton';
import { ImageWithOverlay } from '@/components/pictures/ImageWithOverlay';
import { RefreshControl } from '@/components/lists/RefreshControl';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { Typography } from '@/components/theme/Typography';

const BAR_HEIGHT = 50 + SafeAreaMetrics.safeAreaTopHeight;
const HEADER_HEIGHT = 200 + SafeAreaMetrics.safeAreaTopHeight;
/** How far the page is scrolled when the header has become the bar. */
const COLLAPSED = 100;

export interface CollapsingPageProps {
  title?: string;
  pictureUrl?: string;
  /** On the picture: below the bar, and at its lower edge. */
  headerTop: ReactNode;
  headerBottom?: ReactNode;
  refreshing: boolean;
  onRefresh: () => void;
  scrollEnabled?: boolean;
  children?: ReactNode;
}

/**
 * A page under a large picture, which shrinks to a bar as the page is scrolled. Nothing changes its size meanwhile:
 * the page slides over the picture, so that scrolling lays nothing out anew.
 */
export function CollapsingPage({
  title,
  pictureUrl,
  headerTop,
  headerBottom,
  refreshing,
  onRefresh,
  scrollEnabled,
  children,
}: CollapsingPageProps) {
  const windowHeight = useWindowDimensions().height;
  /** The page was longer than the window once: from then on its header shrinks, or it would jump when a row goes. */
  const [collapses, setCollapses] = useState(false);
  const scrollView = useRef<Animated.ScrollView>(null);
  const offset = useSharedValue(0);
  const follow = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y));
  const collapsed = useDerivedValue(() => (collapses ? Math.min(Math.max(offset.get(), 0), COLLAPSED) : 0));

  const pinned = useAnimatedStyle(() => ({ transform: [{ translateY: collapsed.get() }] }));
  const rising = useAnimatedStyle(() => ({ transform: [{ translateY: -collapsed.get() / 2 }] }));
  const fading = useAnimatedStyle(() => ({
    opacity: interpolate(collapsed.get(), [0, COLLAPSED / 2], [1, 0], 'clamp'),
  }));
  const atLowerEdge = useAnimatedStyle(() => ({ transform: [{ translateY: -1.5 * collapsed.get() }] }));
  const appearing = useAnimatedStyle(() => ({ opacity: collapsed.get() / COLLAPSED }));

  /** The header never rests half way. */
  const settle = () => {
    const y = offset.get();
    if (!collapses || y <= 0 || y >= COLLAPSED) return;
    scrollView.current?.scrollTo({ y: y < COLLAPSED / 2 ? 0 : COLLAPSED, animated: true });
  };

  const picture = (
    <ImageWithOverlay
      source={pictureUrl}
      overlayColor={Colors.overlay}
      style={[LayoutStyles.absoluteFull, styles.picture]}
    />
  );

  return (
    <View style={[LayoutStyles.fullflex, styles.page]}>
      <View style={styles.bar}>
        <Animated.View style={[LayoutStyles.absoluteFull, styles.untouchable, appearing]}>
          {picture}
        </Animated.View>
        <View style={styles.barContent}>
          <BackButton />
          <Animated.View style={[LayoutStyles.fullflex, appearing]}>
            <Typography variant="titleblackxs" color="contrast" center numberOfLines={1}>
              {title}
            </Typography>
          </Animated.View>
          <View style={styles.balance} />
        </View>
      </View>
      <Animated.ScrollView
        ref={scrollView}
        scrollEnabled={scrollEnabled}
        scrollEventThrottle={1}
        onScroll={follow}
        refreshControl={
          <RefreshControl refreshing={refreshing} onRefresh={onRefresh} progressViewOffset={BAR_HEIGHT} />
        }
        onContentSizeChange={(_width, height) => {
          if (height > windowHeight) setCollapses(true);
        }}
        // After a toss the page runs on, and `onMomentumScrollEnd` settles it
        onScrollEndDrag={({ nativeEvent }) => !nativeEvent.velocity?.y && settle()}
        onMomentumScrollEnd={settle}
        // Browsers report no end of a drag
        onTouchEnd={settle}
        contentContainerStyle={collapses && { minHeight: windowHeight + COLLAPSED }}
      >
        <Animated.View style={[styles.header, pinned]}>
          {picture}
          <Animated.View style={fading}>{headerTop}</Animated.View>
          <Animated.View style={[atLowerEdge, fading]}>{headerBottom}</Animated.View>
        </Animated.View>
        <Animated.View style={[styles.content, rising]}>{children}</Animated.View>
      </Animated.ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.viewBackground },
  header: { height: HEADER_HEIGHT, paddingTop: BAR_HEIGHT, justifyContent: 'space-between' },
  /** The texts on the picture are white: this colour lies beneath it, also where there is none. */
  picture: { backgroundColor: Colors.primary },
  content: { flexGrow: 1, backgroundColor: Colors.viewBackground },
  /** Over the page, but read out before it. */
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 1,
    height: BAR_HEIGHT,
    pointerEvents: 'box-none',
  },
  barContent: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: SafeAreaMetrics.safeAreaTopHeight,
    pointerEvents: 'box-none',
  },
  untouchable: { pointerEvents: 'none' },
  balance: { width: 50 },
});
