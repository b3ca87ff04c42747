/*
 * Lays out a chat from its props: header, warning, then either a loader or the messages with the
 * input below them. What the user does goes back out through the callbacks. The two menus are the
 * only state held here: pressing a failed message stores its id, which opens the menu that retries
 * or deletes it, and the photo button of the input opens the choice between camera and library.
 */
import { type Ref, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';

import { AboveKeyboard } from '@/device/keyboard';
import type { PhotoSource } from '@/device/photos';
import { MultipleChoiceMenu } from '@/components/menus/MultipleChoiceMenu';
import { ComponentError } from '@/components/status/ComponentError';
import { PageLoader } from '@/components/status/PageLoader';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { Person } from '@/services/domain/person';
import { t } from '@/services/I18nService';

import { ConversationHeader } from './ConversationHeader';
import { ConversationMessages, type ConversationMessagesProps } from './ConversationMessages';
import { ConversationTypeMessage } from './ConversationTypeMessage';
import type { ChatRow } from './messageRows';

/**
 * The props of the list are taken over so that they can be passed on untouched. onFailedPress is
 * left out because this component answers it itself, by opening its menu.
 */
interface ConversationDetailProps extends Omit<ConversationMessagesProps, 'ref' | 'onFailedPress'> {
  /** Of the list of messages. */
  ref: Ref<FlatList<ChatRow>>;
  person: Person;
  /**
   * While true, the loader stands in for the failure, the messages and the input; header and
   * warning stay.
   */
  isOpening: boolean;
  /** Why there are no messages. */
  failure?: string;
  /** Why nobody can write here. */
  warning?: string;
  /**
   * When false, a spacer for the bottom safe area takes the place of the input.
   */
  canWrite: boolean;
  draft: string;
  onCall?: () => void;
  onViewMember?: () => void;
  /**
   * Opens the whole chat again, unlike onRetry, which is about a single message.
   */
  onRetryLoading: () => void;
  onDraftChange: (text: string) => void;
  onSend: (text: string) => void;
  onAddPhoto: (source: PhotoSource) => void;
  onRetry: (messageId: string) => void;
  onDelete: (messageId: string) => void;
}

export function ConversationDetail({
  ref,
  person,
  isOpening,
  failure,
  warning,
  canWrite,
  draft,
  onCall,
  onViewMember,
  onRetryLoading,
  onDraftChange,
  onSend,
  onAddPhoto,
  onRetry,
  onDelete,
  ...list
}: ConversationDetailProps) {
  // The id is also what holds the menu open: undefined means closed, and onChange does nothing
  // without an id.
  const [failedId, setFailedId] = useState<string>();
  const [isChoosingPhoto, setIsChoosingPhoto] = useState(false);

  // The double negation matters for empty texts: a bare '' would be rendered as a child of a View,
  // which React Native does not allow outside a Text. A failure does not hide the list, so
  // messages that are already there stay readable below it.
  return (
    <AboveKeyboard overlap={SafeAreaMetrics.safeAreaBottomHeight} style={styles.screen}>
      <ConversationHeader person={person} onCall={onCall} onViewMember={onViewMember} />
      {!!warning && (
        <Typography role="alert" variant="subtitles" center style={styles.warning}>
          {warning}
        </Typography>
      )}
      {isOpening ? (
        <PageLoader />
      ) : (
        <>
          {!!failure && <ComponentError text={failure} onRetry={onRetryLoading} />}
          <ConversationMessages {...list} ref={ref} onFailedPress={setFailedId} />
          {canWrite ? (
            <ConversationTypeMessage
              draft={draft}
              onDraftChange={onDraftChange}
              onSend={onSend}
              onAddPhoto={() => setIsChoosingPhoto(true)}
            />
          ) : (
            <View style={LayoutStyles.safeAreaViewBottom} />
          )}
        </>
      )}
      <MultipleChoiceMenu<'retry' | 'delete'>
        open={failedId !== undefined}
        title={t(texts.errorOccurred)}
        items={[
          { value: 'retry', label: t(texts.tryAgain) },
          { value: 'delete', label: t(texts.delete) },
        ]}
        onClose={() => setFailedId(undefined)}
        onChange={(action) => failedId && (action === 'retry' ? onRetry : onDelete)(failedId)}
      />
      <MultipleChoiceMenu<PhotoSource | 'cancel'>
        open={isChoosingPhoto}
        title={t(texts.choosePicture)}
        items={[
          { value: 'camera', label: t(texts.takePhoto) },
          { value: 'library', label: t(texts.fromLibrary) },
          { value: 'cancel', label: t(texts.cancel) },
        ]}
        onClose={() => setIsChoosingPhoto(false)}
        onChange={(source) => source !== 'cancel' && onAddPhoto(source)}
      />
    </AboveKeyboard>
  );
}

/**
 * The spread comes first, so the padding and background named after it win.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.conversationBackground },
  warning: { ...severalLines, padding: 12, backgroundColor: Colors.alertBackground },
});
