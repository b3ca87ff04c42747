/*
 * Lays out the inside of a sheet and reports its size. Title and children form one body, which
 * goes into a scroll view or a plain view; the optional footer stands below it. The scroll view
 * reports the body's height and the footer its own, and the sheet uses both when it has to be as
 * high as its content. No state is kept here: heights leave through the callbacks, and the scroll
 * position is reached through `scrollRef`.
 */
import { BottomSheetScrollView, type BottomSheetScrollViewMethods } from '@gorhom/bottom-sheet';
import type { ReactNode, RefObject } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ComponentError } from '../status/ComponentError';
import { ErrorBoundary } from '../status/ErrorBoundary';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { Typography } from '../theme/Typography';

export interface SheetContentProps {
  children?: ReactNode;
  scrollable: boolean;
  title?: string;
  titleSpacingSmall?: boolean;
  /** Stands below the body, and never scrolls with it. */
  FixedContent?: ReactNode;
  horizontalSpacing?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

interface MeasuredContentProps extends SheetContentProps {
  /** The sheet is as high as its content, which is measured for it. */
  isMeasured: boolean;
  /**
   * Stays null when the body is in a plain view, so whoever scrolls through it must allow for
   * that.
   */
  scrollRef: RefObject<BottomSheetScrollViewMethods | null>;
  onBodyHeight: (height: number) => void;
  onFooterHeight: (height: number) => void;
}

/** What is written in a sheet: the title, the body and the footer. */
export function SheetContent({
  children,
  scrollable,
  title,
  titleSpacingSmall = false,
  FixedContent,
  horizontalSpacing = true,
  containerStyle,
  isMeasured,
  scrollRef,
  onBodyHeight,
  onFooterHeight,
}: MeasuredContentProps) {
  // The title is part of the body, so it scrolls along and counts in the measured height. Only the
  // children stand inside the error boundary: when they fail to draw, the title and footer remain.
  // The safe area at the bottom is added once, here without a footer and otherwise below the
  // footer.
  const body = (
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
  // A measured sheet gets the scroll view even when `scrollable` is false, because its content
  // size is what sets the sheet's height, and because content above the height limit must still be
  // reachable.
  return (
    <View
      style={[
        LayoutStyles.fullflex,
        LayoutStyles.colstretch,
        horizontalSpacing && LayoutStyles.horizontalSpacing,
        containerStyle,
      ]}
    >
      {isMeasured || scrollable ? (
        <BottomSheetScrollView
          ref={scrollRef}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={(_width: number, height: number) => onBodyHeight(height)}
        >
          {body}
        </BottomSheetScrollView>
      ) : (
        <View style={LayoutStyles.fullflex}>{body}</View>
      )}
      {!!FixedContent && (
        <View onLayout={({ nativeEvent }) => onFooterHeight(nativeEvent.layout.height)}>
          <Spacing size={1} />
          {FixedContent}
          <Spacing size={1} />
          <View style={LayoutStyles.safeAreaViewBottom} />
        </View>
      )}
    </View>
  );
}
