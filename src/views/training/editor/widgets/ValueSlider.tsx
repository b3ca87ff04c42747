/*
 * Shows a row of whole numbers that scrolls sideways under a fixed marker and reports the number
 * that comes to lie there. The scroll position decides: taps and accessibility moves merely
 * scroll, and the scroll events that follow are turned into a value, stored and passed to
 * onChange. The value prop sets where the scale begins and does not move it afterwards.
 */
import ChevronsLeftRight from 'lucide-react-native/icons/chevrons-left-right';
import { useRef, useState } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { ScrollView } from 'react-native-gesture-handler';

import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';

import { Adjustable } from './Adjustable';

export interface ValueSliderProps {
  accessibilityLabel: string;
  /** What the value means, in words. */
  valueText?: string;
  /** Where the scale stands at first. */
  value?: number;
  /**
   * Both ends belong to the scale and are expected to be whole numbers, with start not above end.
   */
  valuesRange?: { start: number; end: number };
  /**
   * Stops scrolling, taps and accessibility moves alike, and fades the scale.
   */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Another value has come under the marker. */
  onChange: (value: number) => void;
}

/** Browsers snap by styles. */
const snapping = { scrollSnapType: 'x mandatory' } as object;
/**
 * Goes on every step, since the container's snapping needs places to stop at. The cast gets a
 * style past the types that React Native does not know.
 */
const snapPoint = { scrollSnapAlign: 'center' } as object;

/** A scale of whole values that is pushed along under a marker, or tapped. */
export function ValueSlider({
  accessibilityLabel,
  valueText,
  valuesRange: { start, end } = { start: 1, end: 10 },
  value = start,
  disabled = false,
  style,
  onChange,
}: ValueSliderProps) {
  // The prop counts for the first render alone. From then on this follows the scroll position, and
  // it tells a new value from a repeated one.
  const [shown, setShown] = useState(value);
  const scroll = useRef<ScrollView>(null);
  // The padding at both ends depends on it. At a width of 384 and a step of 64 it is 160, so at
  // offset 0 the middle of the first step lies at 160 + 32 = 192, exactly under the marker.
  const { width } = useWindowDimensions();
  // Both ends are counted: 1 to 10 gives 10. At a width of 384 the step is then (384 - 64) / 5 =
  // 64.
  const count = end - start + 1;
  // Half of the values fit across the screen
  const step = Math.round((width - 64) / (count / 2));

  // Clamps first, so a move beyond an end stays there: with steps of 64, 12 on a scale of 1 to 10
  // becomes 10 and scrolls to 9 * 64 = 576. The shown value is not set here; it changes as the
  // scale passes.
  const goTo = (next: number, animated = true) =>
    scroll.current?.scrollTo({ x: (Math.min(Math.max(next, start), end) - start) * step, animated });
  // The reverse of goTo: at a step of 64 an offset of 200 is 3.125 steps, rounded to 3, which is
  // the value 4. Offsets beyond either end, as when a scale bounces, count as that end.
  const follow = (x: number) => {
    const next = Math.min(start + Math.round(Math.max(x, 0) / step), end);
    // Many scroll events fall on the same value, and onChange should hear of it once. This also
    // keeps the first jump to the initial value silent.
    if (next === shown) return;
    setShown(next);
    onChange(next);
  };

  // The scale can be scrolled to its value only when its content has a size, hence the jump in
  // onContentSizeChange. It also puts the value back under the marker when a new window width
  // changes the steps.
  return (
    <Adjustable
      onMove={(direction) => !disabled && goTo(shown + direction)}
      accessibilityLabel={accessibilityLabel}
      aria-valuemin={start}
      aria-valuemax={end}
      aria-valuenow={shown}
      aria-valuetext={valueText}
      aria-disabled={disabled}
      style={[disabled && styles.disabled, style]}
    >
      <ScrollView
        ref={scroll}
        testID="scale"
        horizontal
        scrollEnabled={!disabled}
        showsHorizontalScrollIndicator={false}
        snapToInterval={step}
        decelerationRate="fast"
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingHorizontal: (width - step) / 2 }}
        onContentSizeChange={() => goTo(shown, false)}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
        style={snapping}
      >
        {Array.from({ length: count }, (_, index) => start + index).map((one) => (
          <Pressable
            key={one}
            tabIndex={-1}
            disabled={disabled}
            onPress={() => goTo(one)}
            style={[styles.step, { width: step }, snapPoint]}
          >
            <View style={styles.scale}>
              <Dots hidden={one === start} />
              <View style={styles.tick} />
              <Dots hidden={one === end} />
            </View>
            <Typography
              variant={one === shown ? 'titleblackm' : 'subtitlem'}
              color={one === shown ? 'textPrimary' : 'textSecondary'}
            >
              {one}
            </Typography>
          </Pressable>
        ))}
      </ScrollView>
      <View style={styles.marker}>
        <View style={[LayoutStyles.contentCenter, styles.knob]}>
          <ChevronsLeftRight size={24} color={Theme.gray[4]} />
        </View>
      </View>
    </Adjustable>
  );
}

/** Half of the way to the next value. */
const Dots = ({ hidden }: { hidden: boolean }) => (
  <View style={[styles.dots, hidden && styles.hidden]}>
    <View style={styles.dot} />
    <View style={styles.dot} />
  </View>
);

/**
 * Width and height of the marker. Its middle is at 28, the same as that of the ticks, which begin
 * at 8 and are 40 high; change these together.
 */
const RING = 56;

/**
 * The marker lies over the scale, so it must let touches through, or the part beneath it could be
 * neither pushed nor tapped.
 */
const styles = StyleSheet.create({
  disabled: { opacity: 0.7 },
  step: { alignItems: 'center', gap: 12, paddingTop: 8 },
  scale: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', height: 40 },
  tick: { width: 2, height: 40, borderRadius: 1, backgroundColor: color(Theme.text.primary, 0.5) },
  dots: { flex: 1, flexDirection: 'row', justifyContent: 'space-evenly' },
  dot: { width: 2, height: 3, borderRadius: 1, backgroundColor: color(Theme.text.primary, 0.3) },
  hidden: { opacity: 0 },
  marker: {
    position: 'absolute',
    top: 0,
    left: '50%',
    width: RING,
    height: RING,
    marginLeft: -RING / 2,
    padding: 2,
    borderWidth: 2,
    borderColor: Theme.primary.main,
    borderRadius: RING / 2,
    pointerEvents: 'none',
  },
  knob: {
    flex: 1,
    borderRadius: RING / 2,
    backgroundColor: Theme.background.default,
    boxShadow: `0 1px 4px ${color(Theme.text.primary, 0.25)}`,
  },
});
