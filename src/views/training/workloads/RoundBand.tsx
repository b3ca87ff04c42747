/*
 * Draws the title band above a round: a grey, rounded box with one centred, uppercase line, where
 * index 0 is shown with the number 1 and index 2 with 3.
 */
import { StyleSheet, View } from 'react-native';

import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** Heads what belongs to one round, counted from 0. */
export const RoundBand = ({ index }: { index: number }) => (
  <View style={styles.band}>
    <Typography variant="callout" uppercase center>
      {t(texts.roundNumber, index + 1)}
    </Typography>
  </View>
);

const styles = StyleSheet.create({
  band: { padding: 8, borderRadius: Theme.borderRadius, backgroundColor: Theme.gray[3] },
});
