import { ScrollView, StyleSheet, View } from 'react-native';

import { TabPageHeader } from '@/components/page/TabPageHeader';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';
import { I18nService } from '@/services/I18nService';

/** Tells who is nobody's coach how to become one. */
export function NoCoachMessages() {
  return (
    <View style={LayoutStyles.fullflex}>
      <TabPageHeader title={I18nService.t('S337')} />
      <ScrollView contentContainerStyle={styles.message}>
        <Typography variant="titleblacks" center role="heading">
          {I18nService.t('S384')}
        </Typography>
        <Typography center style={severalLines}>
          {I18nService.t('S361')}
        </Typography>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  message: { flexGrow: 1, justifyContent: 'center', gap: 16, padding: 32 },
});
