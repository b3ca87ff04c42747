import { memo, type Ref } from 'react';
import { type FlatList, Keyboard, StyleSheet, View } from 'react-native';

import { EmptyList } from '@/components/lists/EmptyList';
import { LongList } from '@/components/lists/LongList';
import { RefreshControl } from '@/components/lists/RefreshControl';
import { CircularLoader } from '@/components/status/CircularLoader';
import { ComponentError } from '@/components/status/ComponentError';
import { CommonStyles } from '@/components/theme/CommonStyles';
import { DeviceUtils } from '@/services/DeviceUtils';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { I18nService } from '@/services/I18nService';
import type { PagedView } from '@/services/lists/PagedRows';

import { ContactListItem, type ContactRights } from './ContactListItem';

export interface ContactListProps {
  ref: Ref<FlatList<FacilityUserItem>>;
  contacts: PagedView<FacilityUserItem>;
  rights: ContactRights;
  onRefresh: () => void;
  fetchMore: () => void;
  onContactSelected: (id: string) => void;
}

const keyOf = ({ facilityUserId }: FacilityUserItem) => facilityUserId;

/** The contacts found. Typing a search draws the header anew, but not the list: its callbacks stay the same. */
export const ContactList = memo(function ContactList({
  ref,
  contacts: { rows, initialized, isEmpty, failed, refreshing, loadingMore },
  rights,
  onRefresh,
  fetchMore,
  onContactSelected,
}: ContactListProps) {
  if (!initialized) {
    return (
      <View style={CommonStyles.fullPageLoaderContainer}>
        <CircularLoader />
      </View>
    );
  }
  return (
    <LongList
      ref={ref}
      data={rows}
      keyExtractor={keyOf}
      renderItem={({ item }) => (
        <ContactListItem contact={item} rights={rights} onPress={onContactSelected} />
      )}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
      keyboardShouldPersistTaps="always"
      onScrollBeginDrag={Keyboard.dismiss}
      onEndReached={fetchMore}
      onEndReachedThreshold={DeviceUtils.isAndroid() ? 0.1 : 0}
      loadingMore={loadingMore}
      ListEmptyComponent={
        isEmpty ? (
          <EmptyList text={I18nService.t('S51')} />
        ) : failed ? (
          <ComponentError text={I18nService.t('S30')} onRetry={onRefresh} retrying={refreshing} />
        ) : null
      }
      style={styles.list}
    />
  );
});

const styles = StyleSheet.create({ list: { flex: 1 } });
