import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import type { RecordView } from '@/services/records/OpenRecord';

import { Button } from '../buttons/Button';
import { Typography } from '../theme/Typography';

interface SectionFailureProps {
  /** What is missing, where no title says so. */
  title?: string;
  record: Pick<RecordView<unknown>, 'isLoading' | 'reload'>;
}

/** Stands where a part of the page could not be loaded; the others are there all the same. */
export function SectionFailure({ title, record: { isLoading, reload } }: SectionFailureProps) {
  return (
    <View style={styles.failure}>
      <View style={styles.failureText}>
        {!!title && <Typography numberOfLines={1}>{title}</Typography>}
        <Typography color="textSecondary">{t(texts.notAvailable)}</Typography>
      </View>
      <Button
        text={t(texts.tryAgain)}
        accessibilityLabel={title && `${t(texts.tryAgain)}: ${title}`}
        size="2xs"
        horizontalPaddingLarge
        submitting={isLoading}
        onPress={() => void reload()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  failure: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  failureText: { flex: 1, gap: 4 },
});
