import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import { Typography } from '../theme/Typography';
import { DurationTag } from './DurationTag';

type Expiry = Pick<TrainingProgram, 'expiresOn' | 'expired'>;

/** How long a programme lasts, in a line on its picture. */
export const ProgrammeExpiry = ({ expiresOn, expired }: Expiry) => (
  <View style={styles.line}>
    {expired && <DurationTag text={t(texts.expired)} color="error" />}
    <Typography variant="caption" color="contrast">
      {getExpiryText({ expiresOn, expired })}
    </Typography>
  </View>
);

function getExpiryText({ expiresOn, expired }: Expiry): string {
  if (!expiresOn) return t(texts.noExpiration);
  const day = I18nService.formatDate(expiresOn, dateFormats.dateWithMonthNameShort);
  return t(expired ? texts.expiredOn : texts.expiresOn, day);
}

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center', gap: 8 } });
