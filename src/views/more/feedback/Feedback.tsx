/*
 * Draws the feedback screen: one long text field, and a send action in the header. It keeps no
 * state of its own: the text comes in as a prop, and typing and sending go out through the
 * callbacks. While isSending is true both the field and the action are disabled, so the text can't
 * change under a running send.
 */
import Send from 'lucide-react-native/icons/send';
import { StyleSheet } from 'react-native';

import { TextField } from '@/components/inputs/TextField';
import { Page } from '@/components/page/Page';
import { FieldScroll } from '@/device/keyboard';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/**
 * Caps only what is typed: the phone and app details that writeFeedback appends come on top.
 */
const MOST_CHARACTERS = 3000;

export interface FeedbackProps {
  text: string;
  isSending: boolean;
  onChange: (text: string) => void;
  onSend: () => void;
}

export function Feedback({ text, isSending, onChange, onSend }: FeedbackProps) {
  return (
    <Page
      title={t(texts.leaveFeedback)}
      actions={[
        {
          id: 'save',
          Icon: Send,
          accessibilityLabel: t(texts.leaveFeedback),
          disabled: isSending,
          handler: onSend,
        },
      ]}
    >
      <FieldScroll contentContainerStyle={styles.content}>
        <TextField
          multiline
          size="xs"
          // A button that clears the field would take a long text at one wrong tap
          clearable={false}
          inputStyle={styles.text}
          label={t(texts.writeFeedbackHere)}
          maxLength={MOST_CHARACTERS}
          disabled={isSending}
          value={text}
          onChangeText={onChange}
        />
      </FieldScroll>
    </Page>
  );
}

const styles = StyleSheet.create({ content: { padding: 16 }, text: { minHeight: 200 } });
