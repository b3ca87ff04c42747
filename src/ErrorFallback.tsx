import { View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { I18nService } from '@/services/I18nService';

export function ErrorFallback() {
  return (
    <View
      style={[
        LayoutStyles.fullflex,
        LayoutStyles.contentCenter,
        LayoutStyles.horizontalSpacing,
        LayoutStyles.backgroundDefault,
      ]}
    >
      <Typography role="alert" center>
        {I18nService.t('S30')}
      </Typography>
    </View>
  );
}
