import {
  createContext,
  type ReactNode,
  startTransition,
  use,
  useDeferredValue,
  useEffect,
  useState,
} from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { ignoreClickAfterDrag } from '../touch/ignoreClickAfterDrag';
import { outOfReach } from '../touch/outOfReach';
import { LayoutStyles } from '../theme/LayoutStyles';

const sliding = {
  duration: 250,
  /** Slower and slower. The first frame may be older than the slide: the page must not set off the wrong way. */
  easing: (time: number) => {
    'worklet';
    return 1 - (1 - Math.max(time, 0)) ** 3;
  },
};
/** A finger that leaves the page this fast carries it on for so many seconds. */
const TOSS = 0.15;
/** The part of a page that has to be turned for the rest to follow. */
const TURN = 1 / 3;
/** Between two pages that nobody waits for. */
const PAUSE_MS = 50;

/** For what scrolls inside a page: browsers leave the sideways moves to the pager. */
export const verticalScroll = { flex: 1, touchAction: 'pan-y' };

const HoldPager = createContext<(isHeld: boolean) => void>(() => {});

/** For what is dragged sideways inside a page, such as a slider: the page stays while it is held. */
export const useHoldPager = () => use(HoldPager);

export interface PagerProps<Content> {
  /** The page to stand on. */
  page: number;
  pages: readonly Content[];
  pageWidth: number;
  renderPage: (content: Content, page: number) => ReactNode;
  /** Pages stay, and the others are drawn while nothing else is to be done: it slides to any of them. */
  keepsPages?: boolean;
  /** Off: it turns only where its owner tells it to. */
  canTurn?: boolean;
  /** The user has turned to another page. */
  onPageSelected: (page: number) => void;
  onDragStart?: () => void;
  style?: StyleProp<ViewStyle>;
  testID: string;
}

/**
 * Pages side by side. Unless it keeps them all, only the shown one and its neighbours exist. Moves that a new `page`
 * brings about are never reported: it slides to a page that exists, and starts anew at another, which so shows at once.
 */
export function Pager<Content>({ page, onPageSelected, ...track }: PagerProps<Content>) {
  const [{ standing, told, restarts }, setState] = useState({ standing: page, told: { page }, restarts: 0 });
  if (page !== standing) {
    const slides = track.keepsPages || Math.abs(page - standing) === 1;
    setState({ standing: page, told: { page }, restarts: slides ? restarts : restarts + 1 });
  }
  const report = (next: number) => {
    setState((state) => ({ ...state, standing: next }));
    onPageSelected(next);
  };
  return <Track key={restarts} {...track} page={page} told={told} onPageSelected={report} />;
}

interface TrackProps<Content> extends PagerProps<Content> {
  /** Each new one slides there. */
  told: { page: number };
}

function Track<Content>({
  page,
  told,
  pages,
  pageWidth,
  renderPage,
  keepsPages = false,
  canTurn = true,
  onPageSelected,
  onDragStart,
  style,
  testID,
}: TrackProps<Content>) {
  const pageCount = pages.length;
  /** In pages, with a fraction while it moves. */
  const position = useSharedValue(page);
  const positionBefore = useSharedValue(page);
  const destination = useSharedValue(page);

  useEffect(() => {
    destination.set(told.page);
    position.set(withTiming(told.page, sliding));
  }, [told, position, destination]);

  /** No further than the next page. */
  const limit = (value: number) => {
    'worklet';
    const from = destination.get();
    return Math.min(Math.max(value, from - 1, 0), from + 1, pageCount - 1);
  };
  const [isHeld, setIsHeld] = useState(false);
  const start = () => {
    ignoreClickAfterDrag();
    onDragStart?.();
  };

  const pan = Gesture.Pan()
    .enabled(canTurn && !isHeld)
    .activeOffsetX([-10, 10])
    .failOffsetY([-10, 10])
    .withTestId(testID)
    .onStart(() => {
      positionBefore.set(position.get());
      scheduleOnRN(start);
    })
    .onUpdate(({ translationX }) => {
      position.set(limit(positionBefore.get() - translationX / pageWidth));
    })
    .onEnd(({ translationX, velocityX }) => {
      const dragged = -translationX / pageWidth;
      const tossed = dragged - (velocityX * TOSS) / pageWidth;
      // A finger that comes back takes the page back, and not on to the one on the other side
      const isTurned = Math.abs(tossed) >= TURN && Math.sign(tossed) === Math.sign(dragged);
      const next = limit(destination.get() + (isTurned ? Math.sign(dragged) : 0));
      if (next !== destination.get()) scheduleOnRN(onPageSelected, next);
      destination.set(next);
      position.set(withTiming(next, sliding));
    });

  // New neighbours are drawn when there is time: a turned page doesn't wait for them
  const settledPage = useDeferredValue<number | null>(page, null);
  const neighbours = settledPage === null ? [] : [settledPage - 1, settledPage, settledPage + 1];
  const kept = useKeptPages(page, keepsPages ? pageCount : 0);
  const drawn = new Set([page, ...neighbours, ...kept]);
  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View style={[LayoutStyles.overflowHidden, style]}>
        {/* In their order: a view that changes places with others forgets how far it was scrolled */}
        {pages.flatMap((content, one) =>
          drawn.has(one) ? (
            <Page key={one} page={one} position={position} width={pageWidth} isShown={one === page}>
              <HoldPager value={setIsHeld}>{renderPage(content, one)}</HoldPager>
            </Page>
          ) : (
            []
          ),
        )}
      </View>
    </GestureDetector>
  );
}

/** Grows by the page nearest to the shown one, a page at a time: whatever the user does comes first. */
function useKeptPages(page: number, pageCount: number): number[] {
  const [kept, setKept] = useState<number[]>([]);
  useEffect(() => {
    const missing = Array.from({ length: pageCount }, (_, one) => one).filter((one) => !kept.includes(one));
    if (!missing.length) return;
    const next = missing.reduce((nearest, one) =>
      Math.abs(one - page) < Math.abs(nearest - page) ? one : nearest,
    );
    const timer = setTimeout(() => startTransition(() => setKept([...kept, next])), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [kept, page, pageCount]);
  return kept;
}

interface PageProps {
  page: number;
  position: SharedValue<number>;
  width: number;
  isShown: boolean;
  children: ReactNode;
}

function Page({ page, position, width, isShown, children }: PageProps) {
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: (page - position.get()) * width }] }));
  return (
    <Animated.View style={[LayoutStyles.absoluteFull, place]} {...outOfReach(!isShown)}>
      {children}
    </Animated.View>
  );
}
