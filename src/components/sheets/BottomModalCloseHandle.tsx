/*
 * Draws a small icon button with the translated close text as its label, at the end of a row; it
 * keeps no state and hands each press to `onPress`, so the caller decides what closing means.
 */
import X from 'lucide-react-native/icons/x';
import { View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { IconButton } from '../buttons/IconButton';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';

/** A close button in the place of a sheet's drag handle. */
export function BottomModalCloseHandle({ onPress }: { onPress?: () => void }) {
  return (
    <>
      <Spacing size={1} />
      <View style={[LayoutStyles.inline, LayoutStyles.justifyEnd]}>
        <IconButton
          Icon={X}
          accessibilityLabel={t(texts.close)}
          color="secondary"
          size="xs"
          onPress={onPress}
        />
        <Spacing size={1} horizontal />
      </View>
    </>
  );
}
