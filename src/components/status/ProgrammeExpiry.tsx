/*
 * Shows on a programme's picture when it expires or has expired, or that it has no expiry date.
 * One flag, worked out through useNow, decides both whether the red tag is drawn and which wording
 * goes with the date.
 */
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { DateUtils } from '@/services/DateUtils';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { useNow } from '@/services/useNow';

import { Typography } from '../theme/Typography';
import { DurationTag } from './DurationTag';

/** How long a programme lasts, in a line on its picture. On its last day it has expired, whatever the hour. */
export function ProgrammeExpiry({ expiresOn }: Pick<TrainingProgram, 'expiresOn'>) {
  // A count of 0, on the expiry day itself, already means expired. Without a date the flag is
  // false, so the tag can't stand beside the text for no expiration, and the formatted day goes
  // unused.
  const hasExpired = useNow(() => !!expiresOn && DateUtils.countDays(expiresOn, new Date()) >= 0);
  const day = I18nService.formatDate(expiresOn, dateFormats.dateWithMonthNameShort);
  return (
    <View style={styles.line}>
      {hasExpired && <DurationTag text={t(texts.expired)} color="error" />}
      <Typography variant="caption" color="contrast">
        {expiresOn ? t(hasExpired ? texts.expiredOn : texts.expiresOn, day) : t(texts.noExpiration)}
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center', gap: 8 } });
