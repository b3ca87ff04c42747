/*
 * Chooses what stands under the last row: a spinner, an error with a button to try again, or
 * nothing. `LongList` always mounts it as its footer and passes both values on, so the choice is
 * made here alone.
 */
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import type { PagedView } from '@/services/lists/PagedRows';

import { Button } from '../buttons/Button';
import { CircularLoader } from '../status/CircularLoader';
import { Typography } from '../theme/Typography';

export type ListEndProps = Partial<Pick<PagedView<unknown>, 'loadingMore' | 'retryMore'>>;

/** Stands behind the last row while the next page is on its way, or could not be had. */
export function ListEnd({ loadingMore = false, retryMore }: ListEndProps) {
  // Loading goes first, so the button to try again is not offered while a page is on its way.
  if (loadingMore) {
    return (
      <View style={styles.end}>
        <CircularLoader />
      </View>
    );
  }
  return (
    retryMore && (
      <View style={styles.end}>
        <Typography color="textSecondary">{t(texts.errorOccurred)}</Typography>
        <Button text={t(texts.tryAgain)} size="s" variant="text" onPress={() => void retryMore()} />
      </View>
    )
  );
}

const styles = StyleSheet.create({ end: { alignItems: 'center', padding: 16 } });
