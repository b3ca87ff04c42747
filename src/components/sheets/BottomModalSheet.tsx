import BottomSheet, {
  BottomSheetBackdrop,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  BottomSheetScrollView,
  type BottomSheetScrollViewMethods,
} from '@gorhom/bottom-sheet';
import { type FC, memo, type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import {
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { Easing } from 'react-native-reanimated';

import { AboveKeyboard } from '@/device/keyboard';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { BottomModalCloseHandle } from './BottomModalCloseHandle';
import { DoubleTapShield } from '../touch/DoubleTapShield';
import { ComponentError } from '../status/ComponentError';
import { ErrorBoundary } from '../status/ErrorBoundary';
import { outOfReach } from '../touch/outOfReach';
import { LayoutStyles } from '../theme/LayoutStyles';
import { SafeAreaMetrics } from '../theme/metrics';
import { Spacing } from '../theme/Spacing';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

/** The time that a sheet takes to slide in or out. */
export const SLIDE_DURATION = 250;
const DRAG_HANDLE_HEIGHT = 24;
const CLOSE_HANDLE_HEIGHT = 48;
const sliding = { duration: SLIDE_DURATION, easing: Easing.out(Easing.cubic) };

/** Turns off the sheet control's own words for screen readers, which are English and call it a slider. */
const silent = { accessible: false, accessibilityRole: null, accessibilityLabel: null };

/** Browsers scroll to a field that takes the focus, and would push up the sheet that is still sliding in. */
const unscrollable = Platform.OS === 'web' && ({ overflowX: 'clip', overflowY: 'clip' } as object);

export interface BottomModalSheetProps {
  children?: ReactNode;
  snapPoints?: `${number}%`[];
  scrollable: boolean;
  title?: string;
  /** What a sheet without a title is called. */
  accessibilityLabel?: string;
  titleSpacingSmall?: boolean;
  FixedContent?: ReactNode;
  horizontalSpacing?: boolean;
  backgroundComponent?: FC<BottomSheetBackgroundProps>;
  containerStyle?: StyleProp<ViewStyle>;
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
  children,
  snapPoints,
  scrollable,
  title,
  accessibilityLabel,
  titleSpacingSmall = false,
  FixedContent,
  horizontalSpacing = true,
  backgroundComponent = Background,
  containerStyle,
  scrollToYOnOpen,
  closeHandle = false,
  onCloseHandlePress,
  onDismiss,
  hidden,
  covered,
  leaving,
}: BottomModalSheetProps) {
  const [bodyHeight, setBodyHeight] = useState(0);
  const [footerHeight, setFooterHeight] = useState(0);
  const screenHeight = useWindowDimensions().height;
  const handleHeight = closeHandle ? CLOSE_HANDLE_HEIGHT : DRAG_HANDLE_HEIGHT;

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

  // Kept as text, so that the list stays the same: the sheet control starts anew with every new list or function
  const heights = JSON.stringify(
    // Shares of the whole screen, not of what the keyboard leaves of it
    snapPoints?.map((share) => (parseFloat(share) / 100) * screenHeight) ?? [
      Math.min(handleHeight + bodyHeight + (FixedContent ? footerHeight : 0), 0.9 * screenHeight),
    ],
  );
  const restingHeights = useMemo<number[]>(() => JSON.parse(heights), [heights]);

  const renderBackdrop = useCallback(
    (props: BottomSheetBackdropProps) => (
      <BottomSheetBackdrop
        {...props}
        {...silent}
        appearsOnIndex={0}
        disappearsOnIndex={-1}
        pressBehavior="none"
      >
        <Pressable
          role="button"
          aria-label={t(texts.close)}
          // The handle is a button named "Close" already
          aria-hidden={closeHandle}
          tabIndex={closeHandle ? -1 : 0}
          onPress={dismiss}
          style={LayoutStyles.absoluteFull}
        />
      </BottomSheetBackdrop>
    ),
    [closeHandle, dismiss],
  );
  const renderHandle = useCallback(
    () => (closeHandle ? <BottomModalCloseHandle onPress={onCloseHandlePress} /> : <DragHandle />),
    [closeHandle, onCloseHandlePress],
  );

  const handleAnimate = useCallback(
    (_from: number, to: number) => {
      if (to === -1) dismiss();
    },
    [dismiss],
  );
  const handleChange = useCallback(
    (index: number) => {
      if (index < 0 || scrollToYOnOpen === undefined) return;
      setTimeout(() => scrollRef.current?.scrollTo({ y: scrollToYOnOpen, animated: false }), 0);
    },
    [scrollToYOnOpen],
  );

  const inner = (
    <>
      {!!title && (
        <>
          <Spacing size={titleSpacingSmall ? 2.5 : 4} />
          <Typography variant="titleblacks" role="heading" center>
            {title}
          </Typography>
          <Spacing size={titleSpacingSmall ? 2 : 4} />
        </>
      )}
      <ErrorBoundary renderFallback={() => <ComponentError text={t(texts.errorOccurredTryAgain)} />}>
        {children}
      </ErrorBoundary>
      {scrollable && <Spacing size={4} />}
      {!FixedContent && <View style={LayoutStyles.safeAreaViewBottom} />}
    </>
  );

  return (
    <View
      aria-label={accessibilityLabel}
      role="dialog"
      aria-modal
      accessibilityLabel={title}
      {...outOfReach(covered)}
      style={[
        LayoutStyles.absoluteFull,
        { pointerEvents: covered ? 'none' : 'box-none', opacity: hidden ? 0 : 1 },
      ]}
    >
      <AboveKeyboard overlap={SafeAreaMetrics.safeAreaBottomHeight} style={styles.frame}>
        <BottomSheet
          ref={sheetRef}
          index={0}
          snapPoints={restingHeights}
          enableDynamicSizing={false}
          enablePanDownToClose
          animationConfigs={sliding}
          {...silent}
          containerStyle={unscrollable}
          backdropComponent={renderBackdrop}
          backgroundComponent={backgroundComponent}
          handleComponent={renderHandle}
          onAnimate={handleAnimate}
          // The control calls nothing else for a sheet that is dragged away while it still slides in
          onClose={dismiss}
          onChange={handleChange}
        >
          <View
            style={[
              LayoutStyles.fullflex,
              LayoutStyles.colstretch,
              horizontalSpacing && LayoutStyles.horizontalSpacing,
              containerStyle,
            ]}
          >
            {snapPoints && !scrollable ? (
              <View style={LayoutStyles.fullflex}>{inner}</View>
            ) : (
              <BottomSheetScrollView
                ref={scrollRef}
                showsVerticalScrollIndicator={false}
                keyboardShouldPersistTaps="handled"
                onContentSizeChange={(_width: number, height: number) => setBodyHeight(height)}
              >
                {inner}
              </BottomSheetScrollView>
            )}
            {!!FixedContent && (
              <View onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>
                <Spacing size={1} />
                {FixedContent}
                <Spacing size={1} />
                <View style={LayoutStyles.safeAreaViewBottom} />
              </View>
            )}
          </View>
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
