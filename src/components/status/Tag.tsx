/*
 * Draws a chip from an optional icon and an optional text, and turns it into a button when it gets
 * a press handler. The size and colour names are looked up in two tables, and the resulting look
 * and content are shared by both forms, so a pressable tag is styled like a plain one.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { ButtonBase } from '../buttons/ButtonBase';
import { color as colorAt } from '../theme/color';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';
import { touchAreaAround } from '../touch/touchArea';

export const TagSizes = {
  m: { height: 28, iconSize: 24, borderRadius: 4, inset: 10, variant: 'subtitles' },
  s: { height: 24, iconSize: 20, borderRadius: 4, inset: 8, variant: 'callout' },
  xs: { height: 16, iconSize: 16, borderRadius: 2, inset: 4, variant: 'note' },
} as const;

const schemes = {
  default: { ink: Theme.text.primary, fill: colorAt(Theme.text.primary, 0.1) },
  error: { ink: Theme.error.contrastText, fill: Theme.error.main },
  highlight: { ink: Theme.text.contrast, fill: Theme.text.primary },
  primary: { ink: Theme.text.contrast, fill: Theme.primary.main },
  backgroundDefault: { ink: Theme.text.primary, fill: Theme.background.default },
} as const;

export interface TagProps {
  text?: string;
  size?: keyof typeof TagSizes;
  color?: keyof typeof schemes;
  Icon?: IconDrawing;
  style?: StyleProp<ViewStyle>;
  /** Makes the tag a button. */
  onPress?: () => void;
  /** The name of a pressable tag without a text. */
  accessibilityLabel?: string;
}

/** A small chip. */
export function Tag({
  text,
  size = 's',
  color = 'default',
  Icon,
  style,
  onPress,
  ...accessibility
}: TagProps) {
  // With size m and an icon beside a text, the padding is 5 on the left and 10 on the right; with
  // the icon alone it is 5 on both sides, which keeps it centred. An empty text counts as none.
  // The caller's style comes last and can override any of this.
  const { height, iconSize, borderRadius, inset, variant } = TagSizes[size];
  const { ink, fill } = schemes[color];

  const look = [
    LayoutStyles.inline,
    LayoutStyles.justifyCenter,
    {
      height,
      borderRadius,
      backgroundColor: fill,
      paddingLeft: Icon ? inset / 2 : inset,
      paddingRight: Icon && !text ? inset / 2 : inset,
    },
    style,
  ];
  const content = (
    <>
      {Icon && <Icon size={iconSize} color={ink} />}
      {!!text && (
        <Typography
          variant={variant}
          uppercase
          numberOfLines={1}
          style={{ color: ink, marginLeft: Icon ? (size === 'xs' ? 2 : 4) : 0 }}
        >
          {text}
        </Typography>
      )}
    </>
  );

  if (!onPress) return <View style={look}>{content}</View>;
  // The text names the button unless an accessibilityLabel was passed: that one is spread later
  // and wins. The touch area is worked out from the tag's height.
  return (
    <ButtonBase
      accessibilityLabel={text}
      {...accessibility}
      {...touchAreaAround(height)}
      style={look}
      onPress={onPress}
    >
      {content}
    </ButtonBase>
  );
}
