/*
 * Fixes what library searches have in common before handing over to `PagedList`: placeholders
 * while the first rows load, the text for no results, and the `id` as key. These stand after the
 * spread props, so a caller can't replace them.
 */
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { Skeleton } from '../status/Skeleton';
import { CARD_HEIGHT } from './LibraryCard';
import { PagedList, type PagedListProps } from './PagedList';

/** What a search in a library finds, each on a `LibraryCard`. */
export const LibraryList = <Row extends { id: string }>(
  props: Pick<PagedListProps<Row>, 'view' | 'renderItem'>,
) => (
  <PagedList
    {...props}
    loader={<Placeholders />}
    emptyText={t(texts.noSearchResults)}
    keyExtractor={({ id }) => id}
  />
);

const Placeholders = () => (
  <View style={styles.placeholders}>
    {Array.from({ length: 6 }, (_, index) => (
      <Skeleton key={index} height={CARD_HEIGHT} />
    ))}
  </View>
);

/**
 * Gap and side padding repeat those of the row in `LibraryCard`; what doesn't fit is cut off.
 */
const styles = StyleSheet.create({
  placeholders: { flex: 1, gap: 8, paddingHorizontal: 16, overflow: 'hidden' },
});
