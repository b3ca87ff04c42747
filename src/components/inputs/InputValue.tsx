import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';

import { showInputLabel } from '@/services/CommonUtils';

import { BaseInputValueMinHeight, type InputSize } from './BaseInput';
import { InputLabel, labelGaps } from './InputLabel';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Typography, type TypographyVariant } from '../theme/Typography';

export interface InputValueProps {
  /** Stands above the value, and in its place while there is none. */
  label?: string;
  hasValue: boolean;
  text?: string;
  size: InputSize;
  variant: TypographyVariant;
  /** Everything stands in the middle. */
  compact: boolean;
  /** The field begins with an icon, which keeps its own distance. */
  afterIcon: boolean;
  style?: StyleProp<TextStyle>;
}

/** The inside of a field whose value is picked, not typed; it stands on the same lines as a typed one. */
export function InputValue({
  label,
  hasValue,
  text,
  size,
  variant,
  compact,
  afterIcon,
  style,
}: InputValueProps) {
  return (
    <View style={[styles.column, !compact && !afterIcon && styles.inset]}>
      {hasValue && !!label && showInputLabel(size) && (
        <>
          <InputLabel label={label} style={compact && LayoutStyles.textAlignCenter} />
          <View style={{ height: labelGaps[size] ?? 0 }} />
        </>
      )}
      <View style={[LayoutStyles.justifyCenter, { minHeight: BaseInputValueMinHeight[size] }]}>
        <Typography
          variant={variant}
          color={hasValue ? 'textPrimary' : 'textSecondary'}
          center={compact}
          numberOfLines={1}
          ellipsizeMode={compact ? 'clip' : 'tail'}
          style={[LayoutStyles.resetMarginBottom, style]}
        >
          {hasValue ? text : label}
        </Typography>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, justifyContent: 'center' },
  inset: { paddingLeft: 16 },
});
