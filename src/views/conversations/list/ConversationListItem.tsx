/*
 * Draws one row of the list: avatar, name, time and last message, with buttons behind it that a
 * swipe brings into view. One array of actions feeds both these buttons and the actions for screen
 * readers, so the two can't drift apart. The unread count decides the weight of the texts, the
 * badge and which way the first action marks. The row changes nothing itself but hands its id or
 * conversation to the callbacks.
 */
import ImageIcon from 'lucide-react-native/icons/image';
import LogOut from 'lucide-react-native/icons/log-out';
import Mail from 'lucide-react-native/icons/mail';
import MailOpen from 'lucide-react-native/icons/mail-open';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { AvatarRow } from '@/components/lists/AvatarRow';
import { SwipeFrame, type SwipeFrameProps } from '@/components/lists/SwipeFrame';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { DateUtils } from '@/services/DateUtils';
import type { ConversationMessage } from '@/services/domain/messaging';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useNow } from '@/services/useNow';

import type { ListedConversation } from './conversationInfo';

export interface ConversationListItemProps extends Pick<SwipeFrameProps, 'onSwipeStart' | 'onSwipeRelease'> {
  conversation: ListedConversation;
  onConversationSelected: (conversation: ListedConversation) => void;
  /**
   * Gets the id alone: FoundConversations looks the row up when the button is pressed, and so
   * works with its current count and last message.
   */
  onToggleRead: (id: string) => void;
  onLeaveConversation: (id: string) => void;
}

/** One conversation: whom it is with, and the last word. */
export const ConversationListItem = memo(function ConversationListItem({
  conversation,
  onConversationSelected,
  onToggleRead,
  onLeaveConversation,
  ...swipe
}: ConversationListItemProps) {
  const { id, person, lastMessage, unreadMessageCount, showLeaveConversation } = conversation;
  const isUnread = unreadMessageCount > 0;
  // The labels have to differ from one another, because a screen reader's action is found again by
  // its label.
  const actions = [
    isUnread
      ? { Icon: MailOpen, label: t(texts.read), act: onToggleRead }
      : { Icon: Mail, label: t(texts.unread), act: onToggleRead },
    ...(showLeaveConversation ? [{ Icon: LogOut, label: t(texts.leave), act: onLeaveConversation }] : []),
  ];

  return (
    <SwipeFrame
      {...swipe}
      buttonWidth={75}
      buttons={actions.map(({ Icon, label, act }) => ({
        accessibilityLabel: `${label}: ${person.name}`,
        face: <ActionFace Icon={Icon} label={label} />,
        onPress(close) {
          // Closes first, since the action may change the row's buttons or take the row out of the
          // list.
          close();
          act(id);
        },
      }))}
    >
      <AvatarRow
        testID="conversation"
        person={person}
        // Screen readers of phones pass by the buttons that only a swipe brings into view
        accessibilityActions={actions.map(({ label }) => ({ name: label, label }))}
        onAccessibilityAction={({ nativeEvent }) =>
          actions.find(({ label }) => label === nativeEvent.actionName)?.act(id)
        }
        onPress={() => onConversationSelected(conversation)}
      >
        <View style={styles.line}>
          <Typography
            variant={isUnread ? 'titleblackxs' : 'subtitlem'}
            numberOfLines={1}
            style={styles.stretch}
          >
            {person.name}
          </Typography>
          {lastMessage && <SentOn date={lastMessage.sentOn} isUnread={isUnread} />}
        </View>
        {lastMessage && <LastMessage message={lastMessage} unreadMessageCount={unreadMessageCount} />}
      </AvatarRow>
    </SwipeFrame>
  );
});

function ActionFace({ Icon, label }: { Icon: IconDrawing; label: string }) {
  // A label breaks between words but a long word needs a line of its own, so the longest sets the
  // size: 10 letters allow 12 and stay at 11, 15 letters give 8. An empty label divides by 0,
  // which gives Infinity and so 11.
  const longestWord = Math.max(...label.split(' ').map((word) => word.length));
  return (
    <>
      <Icon size={24} color={Theme.text.primary} />
      <Typography
        center
        numberOfLines={2}
        style={[styles.actionLabel, { fontSize: Math.min(11, 120 / longestWord) }]}
      >
        {label}
      </Typography>
    </>
  );
}

function SentOn({ date, isUnread }: { date: Date; isUnread: boolean }) {
  // The answer changes at midnight though no prop does: a message sent at 23:50 shows its time on
  // that day and its date on the next.
  const isToday = useNow(() => DateUtils.isToday(date));
  return (
    <Typography variant={isUnread ? 'callout' : 'caption'} color={isUnread ? 'textPrimary' : 'textSecondary'}>
      {I18nService.formatDate(date, isToday ? dateFormats.time : dateFormats.date)}
    </Typography>
  );
}

interface LastMessageProps {
  message: ConversationMessage;
  unreadMessageCount: number;
}

function LastMessage({ message: { text, attachments, author }, unreadMessageCount }: LastMessageProps) {
  // Whatever is attached counts as a photo; a missing list and an empty one both count as none.
  const hasPhoto = !!attachments?.length;
  // Without text or photo the whole second line is left out, the badge included.
  if (!text && !hasPhoto) return null;
  const isUnread = unreadMessageCount > 0;
  // Two missing ids are equal as well, but that never shows "you", as the name is drawn only for
  // an author with a first name.
  const isOwn = author?.id === RepositoryService.getLoggedStaff().user?.id;
  const ink = isUnread ? 'textPrimary' : 'textSecondary';

  return (
    <View style={styles.line}>
      <View style={[styles.line, styles.stretch]}>
        {!!author?.firstName && (
          <Typography variant="caption" color={ink} numberOfLines={1} style={styles.author}>
            {isOwn ? t(texts.you) : author.firstName}:
          </Typography>
        )}
        {hasPhoto && (
          <View role="img" aria-label={t(texts.photo)} style={styles.photo}>
            <ImageIcon size={16} color={Theme.text.primary} />
          </View>
        )}
        <Typography variant="caption" color={ink} numberOfLines={1} style={styles.stretch}>
          {text}
        </Typography>
      </View>
      {isUnread && (
        <View style={styles.badge}>
          <Typography variant="callout" color="contrast" style={styles.count}>
            {unreadMessageCount}
          </Typography>
        </View>
      )}
    </View>
  );
}

/**
 * The badge is a circle for one digit, its radius being half of its height of 16, and widens to a
 * pill for more, as only its minimum width is set. A long author's name stops at half of the line,
 * so that some of the message stays readable.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  stretch: { flex: 1 },
  author: { maxWidth: '50%' },
  photo: { opacity: 0.5 },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 16,
    height: 16,
    marginLeft: 8,
    paddingHorizontal: 4,
    borderRadius: 8,
    backgroundColor: Theme.primary.main,
  },
  count: { fontSize: 9, lineHeight: 11 },
  actionLabel: { marginTop: 4, lineHeight: 13 },
});
