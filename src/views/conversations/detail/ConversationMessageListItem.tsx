/*
 * Draws one message of the chat, either as a centred line telling that somebody joined or left, or
 * as a bubble with a text or a photo. Author, ownership and place in the sequence come ready with
 * the row, so nothing is looked up or kept here. The first message of a sequence carries the
 * avatar, name, time, tip and square corner, and those after it follow closely without them. The
 * styles at the end depend on one another: the tip has to fit into the free space beside the
 * bubble.
 */
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { type LayoutChangeEvent, Pressable, StyleSheet, View } from 'react-native';

import { UserAvatar } from '@/components/pictures/UserAvatar';
import { CircularLoader } from '@/components/status/CircularLoader';
import { Colors } from '@/components/theme/older/Colors';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { conversationMessageTypes } from '@/services/domain/messaging';
import { toPerson } from '@/services/domain/person';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import { MessagePhoto } from './MessagePhoto';
import { isStatus, type MessageRow } from './messageRows';

interface ConversationMessageListItemProps extends MessageRow {
  /**
   * Called from the mark of a failed message only, with the id by which the outbox finds that
   * message for retrying or deleting.
   */
  onFailedPress: (messageId: string) => void;
  /**
   * The list passes it to the row at index 0 alone: the height of the newest message decides when
   * the reader counts as having left it.
   */
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** One message: the staff member's own on the right, others on the left. */
export function ConversationMessageListItem({
  message,
  author,
  isOwn,
  isFirstOfSequence,
  onFailedPress,
  onLayout,
}: ConversationMessageListItemProps) {
  const { text, attachments, sentOn, isSending, failedToSend } = message;
  // The author may be missing; an empty object still gives a person to draw, and without a name
  // the line above the bubble shows the time alone.
  const person = toPerson(author ?? {});
  // A status has no bubble, avatar or mark, so it leaves before any of that is prepared.
  if (isStatus(message)) {
    // A status of whatever other type reads as having left.
    const hasJoined = message.type === conversationMessageTypes.joinedConversation;
    return (
      <StatusLine text={t(hasJoined ? texts.joinedConversation : texts.leftConversation, person.name)} />
    );
  }

  const time = I18nService.formatDate(sentOn, dateFormats.time);
  // The first attachment decides what the bubble holds: with a photo the text is not drawn, and
  // without attachments this is undefined and the text shows.
  const [photo] = attachments ?? [];
  // The avatar's column keeps its width of 35 even when empty, so that later bubbles line up under
  // the first. The mark comes before the bubble and thus stands to its left; while a message is
  // being sent the loader takes precedence over the failure, so a retry cannot be pressed twice.
  return (
    <View
      role="listitem"
      onLayout={onLayout}
      style={[styles.row, isOwn && styles.ownRow, isFirstOfSequence ? styles.apart : styles.compact]}
    >
      <View style={styles.avatar}>
        {isFirstOfSequence && !isOwn && (
          <UserAvatar person={person} size={32} showDropOutRisk={false} tabIndex={-1} />
        )}
      </View>
      {(isSending || failedToSend) && (
        <View style={[styles.mark, isFirstOfSequence && styles.besideBubble]}>
          {isSending ? (
            <CircularLoader size="s" />
          ) : (
            <Pressable
              role="button"
              aria-label={t(texts.errorOccurred)}
              hitSlop={10}
              onPress={() => onFailedPress(message.id)}
            >
              <TriangleAlert size={24} color={Theme.error.main} />
            </Pressable>
          )}
        </View>
      )}
      <View style={styles.column}>
        {isFirstOfSequence && (
          <Typography variant="caption" numberOfLines={1} style={[styles.line, isOwn && styles.ownLine]}>
            {isOwn || !person.name ? time : `${person.name} • ${time}`}
          </Typography>
        )}
        <View
          style={[
            styles.bubble,
            isOwn ? styles.ownBubble : styles.othersBubble,
            isFirstOfSequence && (isOwn ? styles.ownCorner : styles.othersCorner),
            photo && styles.aroundPhoto,
          ]}
        >
          {isFirstOfSequence && <Tip isOwn={isOwn} />}
          {photo ? (
            <MessagePhoto photo={photo} />
          ) : (
            <Typography style={isOwn ? styles.ownText : styles.othersText}>{text}</Typography>
          )}
        </View>
      </View>
    </View>
  );
}

/** Leads from the bubble's square corner towards who speaks. */
const Tip = ({ isOwn }: { isOwn: boolean }) =>
  isOwn ? (
    <>
      <View style={[styles.tip, styles.ownTipEdge]} />
      <View style={[styles.tip, styles.ownTip]} />
    </>
  ) : (
    <View style={[styles.tip, styles.othersTip]} />
  );

/** Somebody has come or gone. */
const StatusLine = ({ text }: { text: string }) => (
  <View role="listitem" style={styles.status}>
    <Typography center numberOfLines={3} style={styles.statusText}>
      {text}
    </Typography>
  </View>
);

/**
 * Both the size of the tip and the padding of the column beside the bubble. The tip is placed 7
 * outside the bubble and so just fills that padding; change one without the other and it would
 * stick out or leave a gap.
 */
const TIP = 7;
const textStyle = { fontSize: 15, lineHeight: 20, marginTop: 0, marginBottom: 0 } as const;

/**
 * The own bubble has a border, so its tip is two triangles: one in the border's colour, then one
 * in the background's on top, moved inwards so that a strip of the first stays visible. With a
 * hairline of 0.5 the upper one has right at 1.25 - 7 = -5.75 against -7 for the lower. Their
 * order in Tip matters, as the later one covers the earlier.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  ownRow: { justifyContent: 'flex-end' },
  apart: { marginTop: 15 },
  compact: { marginTop: 2 },
  avatar: { width: 35 },
  mark: { paddingHorizontal: 10, justifyContent: 'center' },
  /** Not beside the time above it. */
  besideBubble: { marginTop: 17 },
  column: { maxWidth: '75%', paddingHorizontal: TIP },
  line: { fontSize: 11, marginBottom: 4 },
  ownLine: { textAlign: 'right' },
  bubble: { maxWidth: '100%', paddingHorizontal: 12, paddingVertical: 8, borderRadius: Theme.borderRadius },
  aroundPhoto: { padding: 12 },
  ownBubble: {
    alignSelf: 'flex-end',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.messageSentByMeBorderColor,
    backgroundColor: Colors.messageSentByMeBackground,
  },
  othersBubble: { alignSelf: 'flex-start', backgroundColor: Colors.messageSentByOthersBackground },
  ownCorner: { borderTopRightRadius: 0 },
  othersCorner: { borderTopLeftRadius: 0 },
  /** A triangle, as the meeting of two borders. */
  tip: { position: 'absolute', width: 0, height: 0, borderTopWidth: TIP },
  othersTip: {
    top: 0,
    left: -TIP,
    borderTopColor: Colors.messageSentByOthersBackground,
    borderLeftWidth: TIP,
    borderLeftColor: 'transparent',
  },
  ownTipEdge: {
    top: -StyleSheet.hairlineWidth,
    right: -TIP,
    borderTopColor: Colors.messageSentByMeBorderColor,
    borderRightWidth: TIP,
    borderRightColor: 'transparent',
  },
  ownTip: {
    top: 0,
    // As much of the edge stays along the slope as elsewhere
    right: 2.5 * StyleSheet.hairlineWidth - TIP,
    borderTopColor: Colors.messageSentByMeBackground,
    borderRightWidth: TIP,
    borderRightColor: 'transparent',
  },
  ownText: { ...textStyle, color: Colors.messageSentByMeText },
  othersText: { ...textStyle, color: Colors.messageSentByOthersText },
  status: {
    alignSelf: 'center',
    marginTop: 15,
    marginBottom: 13,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 4,
    backgroundColor: Colors.backgroundLight,
  },
  statusText: { fontSize: 13, lineHeight: 17, marginBottom: 0 },
});
