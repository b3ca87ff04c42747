import X from 'lucide-react-native/icons/x';
import { View } from 'react-native';

import { I18nService } from '@/services/I18nService';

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
          accessibilityLabel={I18nService.t('S475')}
          color="secondary"
          size="xs"
          onPress={onPress}
        />
        <Spacing size={1} horizontal />
      </View>
    </>
  );
}
