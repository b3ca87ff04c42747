import { FlatList, StyleSheet, View } from 'react-native';

import { CircularLoader } from '@/components/status/CircularLoader';
import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { DeviceUtils } from '@/services/DeviceUtils';
import type { FacilityUserItem } from '@/services/domain/contacts';

import { WhosInListItem } from './WhosInListItem';

export interface WhosInListProps {
  data: FacilityUserItem[];
  loadingMore: boolean;
  fetchMore: () => void;
  onUserSelected: (contact: FacilityUserItem) => void;
}

export function WhosInList({ data, loadingMore, fetchMore, onUserSelected }: WhosInListProps) {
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
      ListFooterComponent={
        loadingMore ? (
          <View style={styles.loader}>
            <CircularLoader />
          </View>
        ) : null
      }
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'flex-start', paddingTop: 12, paddingHorizontal: 4 },
  loader: { alignItems: 'center', width: 90, paddingTop: 12 },
});
