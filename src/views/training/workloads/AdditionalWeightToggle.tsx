/*
 * Draws a checkbox labelled "+A" that holds no state of its own: a press reports the opposite of
 * checked, and the look changes once the parent passes the new value back.
 */
import { StyleSheet } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { AdditionalWeightWidth } from './columns';

interface AdditionalWeightToggleProps {
  checked: boolean;
  disabled: boolean;
  /**
   * Gets the wanted state, not the present one: a press while checked is false passes true.
   */
  onChange: (checked: boolean) => void;
}

/** Puts the small weight on top of a stack. It stands beside the load, and beside ticks that it must not resemble. */
export function AdditionalWeightToggle({ checked, disabled, onChange }: AdditionalWeightToggleProps) {
  return (
    <ButtonBase
      role="checkbox"
      aria-checked={checked}
      disabled={disabled}
      accessibilityLabel={t(texts.additionalWeight)}
      onPress={() => onChange(!checked)}
      style={[LayoutStyles.contentCenter, styles.box, checked && styles.checked]}
    >
      <Typography variant="subtitles" color={checked ? 'contrast' : 'textSecondary'}>
        +A
      </Typography>
    </ButtonBase>
  );
}

/**
 * The width is the constant from columns, so change it there and not here. The checked style comes
 * after the box style in the array, which lets its background win over the gray.
 */
const styles = StyleSheet.create({
  box: { width: AdditionalWeightWidth, height: 48, backgroundColor: Theme.gray[3] },
  checked: { backgroundColor: Theme.text.primary },
});
