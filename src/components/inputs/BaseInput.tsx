/*
 * Frames the content of an input between two optional icons and shows its state by border and
 * opacity. The content sits on a surface that is pressable only if `onPress` is given. An end icon
 * with its own press becomes a button beside that surface; otherwise it is drawn within it.
 */
import type { ReactNode } from 'react';
import {
  type AccessibilityProps,
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { ButtonBase } from '../buttons/ButtonBase';
import { Skeleton } from '../status/Skeleton';
import { colorOn } from '../theme/color';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { keepingFocus } from '../touch/keepingFocus';
import { touchAreaAround } from '../touch/touchArea';

/** The least height of an input's frame, by size. */
export const BaseInputHeight = { l: 80, m: 56, s: 48, xs: 40, '2xs': 32 } as const;

/** How high the line is in which one types, by size. */
export const BaseInputValueMinHeight = { l: 32, m: 20, s: 20, xs: 20, '2xs': 16 } as const;

export type InputSize = keyof typeof BaseInputHeight;

export interface BaseInputProps<Id = string> extends AccessibilityProps {
  /** Handed back with every press. */
  id?: Id;
  children?: ReactNode;
  size?: InputSize;
  /**
   * `error` wins where both are set, since its colour comes later in the frame's styles.
   */
  borderActive?: boolean;
  error?: boolean;
  /**
   * Dims the frame and stops the presses of surface and end icon; the children aren't told of it.
   */
  disabled?: boolean;
  loading?: boolean;
  StartIcon?: IconDrawing;
  startIconActive?: boolean;
  EndIcon?: IconDrawing;
  endIconStyle?: StyleProp<ViewStyle>;
  /** What the end icon does, for those who can't see it. */
  endIconLabel?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  onPress?: (event: GestureResponderEvent, id?: Id) => void;
  onEndIconPress?: (event: GestureResponderEvent, id?: Id) => void;
}

/**
 * With the padding of 16 on both sides an icon takes a column 20 + 32 = 52 wide.
 */
const ICON_SIDE = 20;
/**
 * For icons at rest. `startIconActive` gives the start icon the full text colour; the end icon
 * keeps this one.
 */
const idleInk = colorOn(Theme.gray[3], Theme.text.primary, 0.35);

/** What all inputs look alike by: a grey box with room for a label, icons and a note below. */
export function BaseInput<Id = string>({
  id,
  children,
  size = 'm',
  borderActive = false,
  error = false,
  disabled = false,
  loading = false,
  StartIcon,
  startIconActive = false,
  EndIcon,
  endIconStyle,
  endIconLabel,
  style,
  onPress,
  onEndIconPress,
  ...accessibility
}: BaseInputProps<Id>) {
  // Comes before all else, so neither children nor presses exist while loading. The placeholder
  // takes the height for `size` and the same `style`, which keeps the layout steady.
  if (loading) return <Skeleton height={BaseInputHeight[size]} style={style} />;

  const content = (
    <>
      {StartIcon && (
        <View style={styles.icon}>
          <StartIcon size={ICON_SIDE} color={startIconActive ? Theme.text.primary : idleInk} />
        </View>
      )}
      <View style={LayoutStyles.fullflex}>{children}</View>
      {EndIcon && !onEndIconPress && (
        <View style={[styles.icon, endIconStyle]}>
          <EndIcon size={ICON_SIDE} color={idleInk} />
        </View>
      )}
    </>
  );
  const touchArea = touchAreaAround(BaseInputHeight[size]);
  // The tab key goes to the control itself: the frame, or the text input that it holds.
  const tabIndex = accessibility.accessible === false ? -1 : 0;

  // The end button is a sibling of the surface, not inside it, so a tap on it doesn't count as
  // `onPress` as well. `style` is last and can override even the error border and the least
  // height.
  return (
    <View
      collapsable={false}
      style={[
        styles.frame,
        { minHeight: BaseInputHeight[size] },
        borderActive && { borderColor: Theme.primary.main },
        error && { borderColor: Theme.error.main },
        disabled && styles.disabled,
        style,
      ]}
    >
      {onPress ? (
        <Pressable
          {...accessibility}
          tabIndex={tabIndex}
          aria-disabled={disabled}
          disabled={disabled}
          {...touchArea}
          onPress={(event) => onPress(event, id)}
          style={styles.surface}
        >
          {content}
        </Pressable>
      ) : (
        <View {...accessibility} style={styles.surface}>
          {content}
        </View>
      )}
      {EndIcon && onEndIconPress && (
        <ButtonBase
          {...keepingFocus}
          tabIndex={tabIndex}
          accessibilityLabel={endIconLabel}
          disabled={disabled}
          {...touchArea}
          onPress={(event) => onEndIconPress(event, id)}
          style={[styles.icon, LayoutStyles.fullOpacity, endIconStyle]}
        >
          <EndIcon size={ICON_SIDE} color={idleInk} />
        </ButtonBase>
      )}
    </View>
  );
}

/**
 * The border is there from the start, only transparent: colouring it for focus or an error doesn't
 * shift the content by its width.
 */
const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'stretch',
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: Theme.borderRadius,
    backgroundColor: Theme.gray[3],
  },
  disabled: { opacity: 0.3 },
  surface: { flex: 1, flexDirection: 'row', alignItems: 'stretch' },
  icon: { justifyContent: 'center', paddingHorizontal: 16 },
});
