/*
 * Decides whether the staff member gets the conversations or a note on the missing role, and joins
 * header and list. The search text and the assignee live here as state, the rows in one
 * FoundConversations object. A change in the header sets the state and starts the search with the
 * same new value; the rows then come back through usePagedRows.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { type FlatList, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { usePagedRows } from '@/services/lists/usePagedRows';
import { usePart } from '@/services/records/useRecord';
import { openCoachChannel } from '@/services/realtime/coachChannel';
import { findClubCoach } from '@/services/repository/findClubCoach';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useReturnToApp } from '@/services/useReturnToApp';

import { getAssigneeOptions, readViewState, saveViewState } from './assignees';
import type { ListedConversation } from './conversationInfo';
import { ConversationList } from './ConversationList';
import { ConversationListHeader } from './ConversationListHeader';
import { FoundConversations } from './FoundConversations';
import { NoCoachMessages } from './NoCoachMessages';
import { openConversation, openNewConversation } from './openConversation';

/** Whoever comes back to the app after a longer time gets the list anew. */
const MAX_AGE_MS = 60_000;

/** The conversations tab, for those who may talk with the members. */
export function ConversationListContainer() {
  // Asked once per mount, so a right that changes meanwhile shows only when the screen is mounted
  // anew.
  const [mayTalk] = useState(() => RepositoryService.loggedStaffCanSendAndReceiveCoachMessages());
  return mayTalk ? <Conversations /> : <NoCoachMessages />;
}

function Conversations() {
  const list = useRef<FlatList<ListedConversation>>(null);
  const [{ assignee }, setViewState] = useState(readViewState);
  const [text, setText] = useState('');
  // Until the club coach is known the id is undefined and their tab is left out; it joins the
  // options later.
  const options = getAssigneeOptions(usePart('club coach', findClubCoach).data?.userId);

  // One object for the life of the screen: it holds the rows and what has been heard live, which a
  // new one at each render would lose.
  const [found] = useState(() => new FoundConversations());
  const conversations = usePagedRows(found.rows, () => void found.rows.search({ assignee, text }));
  // The effect returns the function from follow, so the events are let go at unmount.
  useEffect(() => found.follow(), [found]);
  const markLoaded = useReturnToApp(MAX_AGE_MS, () => void found.readAgain());
  // Without useCallback the effect would be new at each render and run again each time, not just
  // when the tab gains focus.
  useFocusEffect(useCallback(() => openCoachChannel(), []));

  // Keeps its identity, as a new function would draw the memoised list again with each letter
  // typed.
  const refresh = useCallback(() => {
    markLoaded();
    void found.refresh();
  }, [found, markLoaded]);

  return (
    <View style={LayoutStyles.fullflex}>
      <ConversationListHeader
        initialized={conversations.initialized}
        textFilter={text}
        assignee={assignee}
        options={options}
        onTextFilterChange={(changed) => {
          setText(changed);
          // Takes the changed text from the argument: `text` still holds the old one until the
          // next render.
          found.rows.searchSoon({ assignee, text: changed });
        }}
        onAssigneeChange={(chosen) => {
          setViewState({ assignee: chosen });
          list.current?.scrollToOffset({ offset: 0, animated: true });
          void found.rows.search({ assignee: chosen, text });
          saveViewState({ assignee: chosen });
        }}
        onNewConversation={openNewConversation}
      />
      <ConversationList
        ref={list}
        conversations={conversations}
        onRefresh={refresh}
        onConversationSelected={openConversation}
        onToggleRead={found.toggleRead}
        onLeaveConversation={found.askToLeave}
      />
    </View>
  );
}
