import type BottomSheet from '@gorhom/bottom-sheet';
import type { BottomSheetScrollViewMethods } from '@gorhom/bottom-sheet';
import { useCallback, useEffect, useMemo, useRef } from 'react';
import { Easing } from 'react-native-reanimated';

/** The time that a sheet takes to slide in or out. */
export const SLIDE_DURATION = 250;

/** Turns off the sheet control's own words for screen readers, which are English and call it a slider. */
export const silent = { accessible: false, accessibilityRole: null, accessibilityLabel: null };

const sliding = { duration: SLIDE_DURATION, easing: Easing.out(Easing.cubic) };

interface SheetMoves {
  /** Where it may rest. */
  heights: number[];
  scrollToYOnOpen?: number;
  /** On its way out. */
  leaving: boolean;
  /** The user drags the sheet down or taps beside it. */
  onDismiss: () => void;
}

/**
 * Moves the sheet control, and hears when the user does. The control starts anew with every new list or function: so
 * each of them stays the same as long as it can.
 */
export function useSheetControl({ heights, scrollToYOnOpen, leaving, onDismiss }: SheetMoves) {
  const sheetRef = useRef<BottomSheet>(null);
  const scrollRef = useRef<BottomSheetScrollViewMethods>(null);

  /** On once the sheet is on its way out, so that it is dismissed only once. */
  const hasLeft = useRef(false);
  const dismiss = useCallback(() => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    onDismiss();
  }, [onDismiss]);

  useEffect(() => {
    if (!leaving) return;
    hasLeft.current = true;
    sheetRef.current?.forceClose(sliding);
  }, [leaving]);

  const onAnimate = useCallback(
    (_from: number, to: number) => {
      if (to === -1) dismiss();
    },
    [dismiss],
  );
  const onChange = useCallback(
    (index: number) => {
      if (index < 0 || scrollToYOnOpen === undefined) return;
      setTimeout(() => scrollRef.current?.scrollTo({ y: scrollToYOnOpen, animated: false }), 0);
    },
    [scrollToYOnOpen],
  );

  const heightsAsText = JSON.stringify(heights);
  const snapPoints = useMemo<number[]>(() => JSON.parse(heightsAsText), [heightsAsText]);
  return {
    sheetRef,
    scrollRef,
    dismiss,
    control: {
      ...silent,
      index: 0,
      snapPoints,
      enableDynamicSizing: false,
      enablePanDownToClose: true,
      animationConfigs: sliding,
      onAnimate,
      onChange,
      // The control calls nothing else for a sheet that is dragged away while it still slides in
      onClose: dismiss,
    },
  };
}
