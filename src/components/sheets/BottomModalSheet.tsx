/*
 * Draws one sheet as a full-screen dialog: backdrop, handle, and a body that slides over the
 * screen. Heights flow in a circle: `SheetContent` measures body and footer, the state here turns
 * them into resting heights, and `useSheetControl` hands those to the sheet control. Snap points,
 * when given, replace the measured height. Closing by drag or backdrop goes through the hook's
 * `dismiss`, while `leaving`, set from outside, makes the hook slide the sheet out.
 */
import BottomSheet, {
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
} from '@gorhom/bottom-sheet';
import { type FC, memo, useCallback, useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';

import { AboveKeyboard } from '@/device/keyboard';

import { BottomModalCloseHandle } from './BottomModalCloseHandle';
import { SheetBackdrop } from './SheetBackdrop';
import { SheetContent, type SheetContentProps } from './SheetContent';
import { useSheetControl } from './useSheetControl';
import { DoubleTapShield } from '../touch/DoubleTapShield';
import { outOfReach } from '../touch/outOfReach';
import { LayoutStyles } from '../theme/LayoutStyles';
import { SafeAreaMetrics } from '../theme/metrics';
import { Theme } from '../theme/Theme';

const DRAG_HANDLE_HEIGHT = 24;
/**
 * Added to the measured content to get the sheet's height. The drag handle is styled with its
 * constant, but the close handle lays itself out, so a change to its size must be repeated here.
 */
const CLOSE_HANDLE_HEIGHT = 48;

/** Browsers scroll to a field that takes the focus, and would push up the sheet that is still sliding in. */
const unscrollable = Platform.OS === 'web' && ({ overflowX: 'clip', overflowY: 'clip' } as object);

export interface BottomModalSheetProps extends SheetContentProps {
  snapPoints?: `${number}%`[];
  /** What a sheet without a title is called. */
  accessibilityLabel?: string;
  backgroundComponent?: FC<BottomSheetBackgroundProps>;
  scrollToYOnOpen?: number;
  closeHandle?: boolean;
  onCloseHandlePress?: () => void;
  /** The user drags the sheet down or taps beside it. */
  onDismiss: () => void;
  /** Another screen shows. */
  hidden: boolean;
  /** Under another sheet, or on its way out. */
  covered: boolean;
  leaving: boolean;
}

/** The sheet as it is drawn; `BottomModal` decides when. */
export const BottomModalSheet = memo(function BottomModalSheet({
  snapPoints,
  accessibilityLabel,
  backgroundComponent = Background,
  scrollToYOnOpen,
  closeHandle = false,
  onCloseHandlePress,
  onDismiss,
  hidden,
  covered,
  leaving,
  ...content
}: BottomModalSheetProps) {
  // Both heights are 0 until the content has been laid out, so a sheet without snap points first
  // counts only its handle and then grows.
  const [bodyHeight, setBodyHeight] = useState(0);
  const [footerHeight, setFooterHeight] = useState(0);
  // On a screen 800 high, a snap point of 50% gives 400. Without snap points, a body of 300 under
  // the drag handle gives 324, and a body of 900 gives 924, which is cut to 0.9 × 800 = 720.
  const screenHeight = useWindowDimensions().height;
  const handleHeight = closeHandle ? CLOSE_HANDLE_HEIGHT : DRAG_HANDLE_HEIGHT;
  // A footer that is taken away reports no new height: its last one stays in the state and must
  // not be counted.
  const contentHeight = bodyHeight + (content.FixedContent ? footerHeight : 0);
  // Shares of the whole screen, not of what the keyboard leaves of it
  const heights = snapPoints?.map((share) => (parseFloat(share) / 100) * screenHeight) ?? [
    Math.min(handleHeight + contentHeight, 0.9 * screenHeight),
  ];
  // `heights` is a new array at each drawing, but the hook compares it as text, so equal numbers
  // don't restart the control.
  const { sheetRef, scrollRef, dismiss, control } = useSheetControl({
    heights,
    scrollToYOnOpen,
    leaving,
    onDismiss,
  });

  // The control renders this function as a component, so a new function would mount the backdrop
  // anew; the same holds for the handle below.
  const renderBackdrop = useCallback(
    (props: BottomSheetBackdropProps) => (
      <SheetBackdrop {...props} hasCloseButton={closeHandle} onPress={dismiss} />
    ),
    [closeHandle, dismiss],
  );
  // Unlike the backdrop, the close handle doesn't go through `dismiss`: it calls its own callback,
  // and the sheet stays until it is told to leave.
  const renderHandle = useCallback(
    () => (closeHandle ? <BottomModalCloseHandle onPress={onCloseHandlePress} /> : <DragHandle />),
    [closeHandle, onCloseHandlePress],
  );

  // A hidden sheet turns transparent but stays mounted, which keeps what was typed into it.
  // Opacity alone doesn't stop touches; `covered` does that.
  return (
    <View
      aria-label={accessibilityLabel}
      role="dialog"
      aria-modal
      accessibilityLabel={content.title}
      {...outOfReach(covered)}
      style={[
        LayoutStyles.absoluteFull,
        { pointerEvents: covered ? 'none' : 'box-none', opacity: hidden ? 0 : 1 },
      ]}
    >
      <AboveKeyboard overlap={SafeAreaMetrics.safeAreaBottomHeight} style={styles.frame}>
        <BottomSheet
          {...control}
          ref={sheetRef}
          containerStyle={unscrollable}
          backdropComponent={renderBackdrop}
          backgroundComponent={backgroundComponent}
          handleComponent={renderHandle}
        >
          <SheetContent
            {...content}
            isMeasured={!snapPoints}
            scrollRef={scrollRef}
            onBodyHeight={setBodyHeight}
            onFooterHeight={setFooterHeight}
          />
        </BottomSheet>
      </AboveKeyboard>
      <DoubleTapShield />
    </View>
  );
});

function Background({ style }: BottomSheetBackgroundProps) {
  return <View style={[style, styles.background]} />;
}

function DragHandle() {
  return (
    <View style={styles.handle}>
      <View style={styles.grip} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { pointerEvents: 'box-none' },
  background: {
    backgroundColor: Theme.background.default,
    borderRadius: Theme.borderRadiusLarge,
    pointerEvents: 'none',
  },
  handle: { height: DRAG_HANDLE_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  grip: { width: 32, height: 4, borderRadius: 2, backgroundColor: Theme.gray[4] },
});
