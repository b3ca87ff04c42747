import { memo, type Ref, useState } from 'react';
import { type FlatList, Keyboard, StyleSheet, View } from 'react-native';

import { EmptyList } from '@/components/lists/EmptyList';
import { LongList } from '@/components/lists/LongList';
import { RefreshControl } from '@/components/lists/RefreshControl';
import { CircularLoader } from '@/components/status/CircularLoader';
import { ComponentError } from '@/components/status/ComponentError';
import { CommonStyles } from '@/components/theme/CommonStyles';
import { DeviceUtils } from '@/services/DeviceUtils';
import { I18nService } from '@/services/I18nService';
import type { PagedView } from '@/services/lists/PagedRows';

import type { ListedConversation } from './conversationInfo';
import { ConversationListItem, type ConversationListItemProps } from './ConversationListItem';

export interface ConversationListProps extends Pick<
  ConversationListItemProps,
  'onConversationSelected' | 'onToggleRead' | 'onLeaveConversation'
> {
  ref: Ref<FlatList<ListedConversation>>;
  conversations: PagedView<ListedConversation>;
  onRefresh: () => void;
  fetchMore: () => void;
}

const keyOf = ({ id }: ListedConversation) => id;

/** Typing a search draws the header anew, but not the list: its callbacks stay the same. */
export const ConversationList = memo(function ConversationList({
  ref,
  conversations: { rows, initialized, isEmpty, failed, refreshing, loadingMore },
  onRefresh,
  fetchMore,
  ...actions
}: ConversationListProps) {
  const [isSwiping, setIsSwiping] = useState(false);
  const [startSwipe] = useState(() => () => setIsSwiping(true));
  const [releaseSwipe] = useState(() => () => setIsSwiping(false));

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
        <ConversationListItem
          conversation={item}
          {...actions}
          onSwipeStart={startSwipe}
          onSwipeRelease={releaseSwipe}
        />
      )}
      scrollEnabled={!isSwiping}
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
