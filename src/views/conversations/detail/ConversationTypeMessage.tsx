import CirclePlus from 'lucide-react-native/icons/circle-plus';
import SendHorizontal from 'lucide-react-native/icons/send-horizontal';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { TextField } from '@/components/inputs/TextField';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { keepingFocus } from '@/components/touch/keepingFocus';
import { texts } from '@/i18n/texts';
import { useInProgressWorkouts } from '@/services/contexts/InProgressWorkoutsContext';
import { t } from '@/services/I18nService';

interface ConversationTypeMessageProps {
  /** What was typed before the screen opened. */
  draft: string;
  onDraftChange: (text: string) => void;
  /** Gets the text without the blanks around it; the input is empty then. */
  onSend: (text: string) => void;
  onAddPhoto: () => void;
}

/** The bar in which messages are written. */
export function ConversationTypeMessage({
  draft,
  onDraftChange,
  onSend,
  onAddPhoto,
}: ConversationTypeMessageProps) {
  const [text, setText] = useState(draft);
  const { inProgressWorkoutsBannerVisible } = useInProgressWorkouts();
  const message = text.trim();

  const change = (changed: string) => {
    setText(changed);
    onDraftChange(changed);
  };
  const send = () => {
    onSend(message);
    setText('');
  };

  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <IconButton
          Icon={CirclePlus}
          accessibilityLabel={t(texts.choosePicture)}
          size="xs"
          color="transparent"
          onPress={onAddPhoto}
        />
        <TextField
          label={t(texts.writeMessage)}
          value={text}
          size="xs"
          multilineMinimal
          maxLength={2000}
          scrollEnabled
          clearButtonMode="never"
          onChangeText={change}
          style={LayoutStyles.fullflex}
          inputStyle={styles.input}
        />
        {!!message && (
          <IconButton
            {...keepingFocus}
            Icon={SendHorizontal}
            accessibilityLabel={t(texts.send)}
            size="xs"
            color="transparent"
            onPress={send}
          />
        )}
      </View>
      {/* The banner stands below the screen and brings the bottom inset itself. */}
      {!inProgressWorkoutsBannerVisible && <View style={LayoutStyles.safeAreaViewBottom} />}
    </View>
  );
}

const LINE = 20;

const styles = StyleSheet.create({
  bar: {
    padding: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Theme.gray[4],
    backgroundColor: Theme.background.default,
  },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 4 },
  /** Of a longer text, which scrolls in it, whole lines show: what is free around them must not scroll along. */
  input: {
    lineHeight: LINE,
    maxHeight: 6 * LINE,
    marginTop: 6,
    marginBottom: 6,
    paddingTop: 0,
    paddingBottom: 0,
  },
});
