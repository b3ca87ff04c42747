import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import type { FlatList } from 'react-native';

import type { PhotoSource } from '@/device/photos';
import { DeviceUtils } from '@/services/DeviceUtils';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useStore } from '@/services/Store';

import { getChat } from './chats';
import { ConversationDetail } from './ConversationDetail';
import { getPerson } from './ConversationHeader';
import { explainSilence } from './loadMember';
import { isStored } from './messageList';
import { type ChatRow, countNewer, getPeople, getRows } from './messageRows';
import { pickPhoto } from './photoMessage';
import { TypingSignal } from './TypingSignal';
import { useChatNews } from './useChatNews';

/** The chat with one member. */
export function ConversationDetailContainer({ route }: ScreenProps<MainRoutes, 'conversationDetail'>) {
  const { params } = route;
  const [{ chat, outbox }] = useState(() => getChat(params));
  /** As it was opened: whoever comes back from the contact's page, to write a message, has closed that one. */
  const [canNavigateToContactDetail] = useState(params.canNavigateToContactDetail !== false);
  const { conversation, member, list, ...state } = useStore(chat);
  const [typing] = useState(() => new TypingSignal());
  const rowList = useRef<FlatList<ChatRow>>(null);
  /** The newest message when the reader left it for older ones. */
  const [leftAt, setLeftAt] = useState<string>();
  const typingId = useChatNews(chat);

  const close = useEffectEvent(() => chat.close(leftAt));
  useEffect(() => {
    const { id, mainUserId } = params;
    chat.open({ id, mainUserId });
    return () => close();
    // The parameters that name the chat are the same as long as its screen lives
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [chat]);

  // Whose page this is, and by whom it is found again: a push notice names only the conversation
  const { facilityUserId: contactId, userId: mainUserId } = member ?? {};
  const navigation = use(NavigationContext);
  useEffect(() => {
    if (contactId) navigation?.setParams({ contactId, mainUserId });
  }, [navigation, contactId, mainUserId, params.contactId]);

  const people = useMemo(() => getPeople(conversation, member ?? undefined), [conversation, member]);
  const ownId = RepositoryService.getLoggedStaff().user?.id;
  const rows = useMemo(() => getRows(list.messages, people, ownId), [list.messages, people, ownId]);
  const missed = countNewer(rows, leftAt);
  const showNewest = () => rowList.current?.scrollToOffset({ offset: 0, animated: false });

  async function addPhoto(source: PhotoSource) {
    try {
      const photo = await pickPhoto(source);
      if (!photo) return;
      outbox.sendPhoto(photo);
      showNewest();
    } catch (error) {
      NotificationService.showGeneralFailure(error);
    }
  }

  const warning = explainSilence(member);
  const phoneNumber = member?.mobilePhoneNumber || member?.phoneNumber;
  const canView = canNavigateToContactDetail && state.canViewMember;

  // Whether one can write here changes the height of the list: until it is known, nothing shows that would jump
  const isKnown = list.total !== undefined && (chat.mainUserId ? member !== undefined : !!conversation);

  return (
    <ConversationDetail
      ref={rowList}
      person={getPerson(params, member ?? undefined, conversation?.title)}
      rows={rows}
      isOpening={state.isLoading && !isKnown}
      failure={list.total === undefined ? state.failure : undefined}
      loadingMore={state.isLoadingMore}
      retryMore={state.hasMoreFailed ? chat.retryOlder : undefined}
      warning={warning}
      // Not to a chat of another facility, which an old notice has named
      canWrite={!warning && !!(conversation ?? chat.mainUserId)}
      typingName={typingId && (people.get(typingId)?.firstName ?? '')}
      draft={chat.draft}
      isAway={leftAt !== undefined}
      missed={missed}
      onCall={phoneNumber ? () => void DeviceUtils.callNumber(phoneNumber) : undefined}
      onViewMember={contactId && canView ? () => NavigationService.goToContactDetail(contactId) : undefined}
      onRetryLoading={() => void chat.load()}
      onLoadOlder={() => void chat.loadOlder()}
      onDraftChange={(text) => {
        chat.keepDraft(text);
        typing.keystroke(conversation?.id);
      }}
      onSend={(text) => {
        chat.keepDraft('');
        outbox.sendText(text);
        showNewest();
      }}
      onAddPhoto={(source) => void addPhoto(source)}
      onRetry={outbox.retry}
      onDelete={outbox.delete}
      onAwayChange={(isAway) => {
        setLeftAt(isAway ? list.messages.find(isStored)?.id : undefined);
        if (missed) void chat.markShown();
      }}
    />
  );
}
