import { useRoute } from '@react-navigation/native';
import { View } from 'react-native';

import { Header } from '@/components/page/Header';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';

/** Stands in for a screen that is not built yet: its name and a way back. */
export function UnbuiltScreen() {
  const { name } = useRoute();
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header title={name} showBackButton />
      <View style={[LayoutStyles.fullflex, LayoutStyles.contentCenter, LayoutStyles.horizontalSpacing]}>
        <Typography color="textSecondary">{name}</Typography>
      </View>
    </View>
  );
}
