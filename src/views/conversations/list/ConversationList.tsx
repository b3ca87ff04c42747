/*
 * Draws the found conversations as rows that can be swiped, and stops the list from scrolling
 * during a swipe. A row reports the start and the release, which flip one state for the whole
 * list; the other actions pass through to the rows untouched.
 */
import { memo, type Ref, useState } from 'react';
import type { FlatList } from 'react-native';

import { PagedList } from '@/components/lists/PagedList';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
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
}

const keyOf = ({ id }: ListedConversation) => id;

/** Typing a search draws the header anew, but not the list: its callbacks stay the same. */
export const ConversationList = memo(function ConversationList({
  conversations,
  onRefresh,
  ref,
  ...actions
}: ConversationListProps) {
  const [isSwiping, setIsSwiping] = useState(false);
  // The outer function runs once and gives the callback that is kept. The rows are memoised, so a
  // callback made at each render would draw them all again whenever a swipe starts or ends.
  const [startSwipe] = useState(() => () => setIsSwiping(true));
  const [releaseSwipe] = useState(() => () => setIsSwiping(false));

  return (
    <PagedList
      ref={ref}
      view={conversations}
      emptyText={t(texts.noSearchResults)}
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
      onRefresh={onRefresh}
    />
  );
});
