/*
 * Shows a value that can't be edited, under an optional label, in a frame at least as high as an
 * input of the same size. It keeps no state: the props alone decide between a skeleton and the
 * labelled value.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { DeviceUtils } from '@/services/DeviceUtils';

import { BaseInputHeight, type InputSize } from './BaseInput';
import { InputLabel } from './InputLabel';
import { Skeleton } from '../status/Skeleton';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Typography, type TypographyVariant } from '../theme/Typography';

/**
 * Points between label and value. A size with no entry gets 0 where the gap is drawn.
 */
const labelGaps: Partial<Record<InputSize, number>> = { m: 4, s: DeviceUtils.isiOS() ? 4 : 2 };

export interface ReadOnlyFieldProps {
  label?: string;
  /** A text or number is set in `valueVariant`; anything else is drawn as it is. */
  value?: ReactNode;
  size?: InputSize;
  textPrimary?: boolean;
  valueVariant?: TypographyVariant;
  style?: StyleProp<ViewStyle>;
  loading?: boolean;
}

/** A labelled value, as high as an input of its size. */
export function ReadOnlyField({
  label,
  value,
  size = 'm',
  textPrimary = false,
  valueVariant = 'subtitlem',
  style,
  loading = false,
}: ReadOnlyFieldProps) {
  // The skeleton takes the same height and style, so the layout around it holds still when the
  // value arrives.
  if (loading) return <Skeleton height={BaseInputHeight[size]} style={style} />;

  // The number 0 is text too and shows as "0", while null or undefined takes the other branch and
  // leaves the frame empty under its label.
  const isText = typeof value === 'string' || typeof value === 'number';
  return (
    <View style={[LayoutStyles.justifyCenter, { minHeight: BaseInputHeight[size] }, style]}>
      {!!label && (
        <>
          <InputLabel label={label} />
          <View style={{ height: labelGaps[size] ?? 0 }} />
        </>
      )}
      {isText ? (
        <Typography variant={valueVariant} color={textPrimary ? 'primary' : 'textPrimary'}>
          {value}
        </Typography>
      ) : (
        value
      )}
    </View>
  );
}
