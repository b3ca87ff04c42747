import { useRoute } from '@react-navigation/native';
import { View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { Header } from '@/components/page/Header';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Spacing } from '@/components/theme/Spacing';
import { Typography } from '@/components/theme/Typography';
import { I18nService } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';

/** Stands in for a screen that is not built yet: its name and a way back. */
export function UnbuiltScreen() {
  const { name } = useRoute();
  const isProfileTab = name === 'more';
  const isTab = isProfileTab || name === 'contacts' || name === 'conversations';
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header title={name} showBackButton={!isTab} />
      <View style={[LayoutStyles.fullflex, LayoutStyles.contentCenter, LayoutStyles.horizontalSpacing]}>
        <Typography color="textSecondary">{name}</Typography>
        {isProfileTab && (
          <>
            <Spacing size={4} />
            <Button
              horizontalPaddingLarge
              text={I18nService.t('S371')}
              onPress={() => NavigationService.goToSwitchFacility()}
            />
            <Spacing size={2} />
            <Button
              horizontalPaddingLarge
              text={I18nService.t('S71')}
              onPress={() => NavigationService.goToLogout()}
            />
          </>
        )}
      </View>
    </View>
  );
}
