/*
 * Renders the contacts as a horizontal row of cards that asks for more near its end. Each card has
 * an ErrorBoundary to itself, so the boundary's reach is one contact and not the row. The footer
 * shows the state of loading further rows.
 */
import { FlatList, StyleSheet } from 'react-native';

import { ListEnd, type ListEndProps } from '@/components/lists/ListEnd';
import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { DeviceUtils } from '@/services/DeviceUtils';
import type { FacilityUserItem } from '@/services/domain/contacts';

import { WhosInListItem } from './WhosInListItem';

export interface WhosInListProps extends ListEndProps {
  data: FacilityUserItem[];
  fetchMore: () => void;
  onUserSelected: (contact: FacilityUserItem) => void;
}

export function WhosInList({ data, loadingMore, retryMore, fetchMore, onUserSelected }: WhosInListProps) {
  // The threshold counts in visible lengths: on Android, 0.1 of a list 360 wide calls fetchMore 36
  // before the end, elsewhere 0 waits for the end itself.
  return (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      data={data}
      keyExtractor={({ facilityUserId }) => facilityUserId}
      renderItem={({ item }) => (
        <ErrorBoundary record={item}>
          <WhosInListItem data={item} onPress={onUserSelected} />
        </ErrorBoundary>
      )}
      onEndReached={fetchMore}
      onEndReachedThreshold={DeviceUtils.isAndroid() ? 0.1 : 0}
      ListFooterComponent={<ListEnd loadingMore={loadingMore} retryMore={retryMore} />}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'flex-start', paddingTop: 12, paddingHorizontal: 4 },
});
