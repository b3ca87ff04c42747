/*
 * Draws an optional strip for the status bar and, below it, a row of a left slot, the title block
 * and a right slot. HeaderSmall decides what the middle shows and hands each side's icon, label,
 * disabled flag and handler to HeaderButton, which makes a button or an empty slot of them.
 * Neither keeps state, so the drawing follows from the props.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { ButtonBase } from '../buttons/ButtonBase';
import { Colors } from '../theme/older/Colors';
import { CommonStyles } from '../theme/older/CommonStyles';
import { Text } from '../theme/Text';

export interface HeaderSmallProps {
  /** A text, or a ready view. */
  title?: ReactNode;
  subtitle?: string;
  /** The screen is shown as a modal card: no room for the phone's status bar. */
  modal?: boolean;
  leftButtonIcon?: IconDrawing;
  /**
   * Reaches the button as its accessibility label and is not drawn as text here.
   */
  leftButtonLabel?: string;
  leftButtonDisabled?: boolean;
  onLeftButtonPress?: () => void;
  rightButtonIcon?: IconDrawing;
  rightButtonLabel?: string;
  rightButtonDisabled?: boolean;
  onRightButtonPress?: () => void;
}

/** A low header with a title between two buttons. */
export function HeaderSmall({
  title,
  subtitle,
  modal = false,
  leftButtonIcon,
  leftButtonLabel,
  leftButtonDisabled,
  onLeftButtonPress,
  rightButtonIcon,
  rightButtonLabel,
  rightButtonDisabled,
  onRightButtonPress,
}: HeaderSmallProps) {
  // A string has to stand inside a Text, so it is told apart from a ready view, which is placed as
  // it is. An empty title gives false and draws nothing; the !! does the same for an empty
  // subtitle, which would otherwise leave a bare string in the View.
  return (
    <>
      {!modal && <View style={CommonStyles.safeAreaViewTopBackground} />}
      <View style={CommonStyles.headerSmall}>
        <HeaderButton
          Icon={leftButtonIcon}
          label={leftButtonLabel}
          disabled={leftButtonDisabled}
          onPress={onLeftButtonPress}
        />
        <View style={CommonStyles.headerSmallTitleContainer}>
          {typeof title === 'string'
            ? title !== '' && (
                <Text role="heading" numberOfLines={1} style={CommonStyles.headerSmallTitleButtons}>
                  {title}
                </Text>
              )
            : title}
          {!!subtitle && (
            <Text numberOfLines={1} style={CommonStyles.headerSmallSubtitleButtons}>
              {subtitle}
            </Text>
          )}
        </View>
        <HeaderButton
          Icon={rightButtonIcon}
          label={rightButtonLabel}
          disabled={rightButtonDisabled}
          onPress={onRightButtonPress}
        />
      </View>
    </>
  );
}

interface HeaderButtonProps {
  Icon?: IconDrawing;
  label?: string;
  disabled?: boolean;
  onPress?: () => void;
}

function HeaderButton({ Icon, label, disabled, onPress }: HeaderButtonProps) {
  // An empty slot keeps the title in the middle; there is nothing in it to name or to press.
  if (!Icon && !onPress) return <View style={CommonStyles.headerSmallIconButton} />;

  // One of the two is enough to get here: a handler alone makes a pressable area without a
  // picture.
  return (
    <ButtonBase
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={CommonStyles.headerSmallIconButton}
    >
      {Icon && <Icon size={24} color={Colors.primary} />}
    </ButtonBase>
  );
}
