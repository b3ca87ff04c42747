import { useRef, useState } from 'react';
import { View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { BottomModal } from './BottomModal';
import { Button } from '../buttons/Button';
import { HelperText } from '../inputs/HelperText';
import { Info } from '../page/Info';
import { TextFieldBottomSheet } from './TextFieldBottomSheet';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import type { TextInput } from '../theme/Text';
import { severalLines, Typography } from '../theme/Typography';

export interface BookWarningModalProps {
  open: boolean;
  /** Why the contact should not be booked. */
  message?: string;
  /** The contact lacks a product that could be sold to them. */
  upselling: boolean;
  /** What was written before a booking that then failed. */
  initialNote?: string;
  onClose: () => void;
  /** Comes before `onClose`, so that the owner still knows whom the note is about. */
  onOverride: (note: string) => void;
}

/** Says why a booking was refused, and books anyway for whoever writes down a reason. */
export function BookWarningModal({
  open,
  message,
  upselling,
  initialNote = '',
  onClose,
  onOverride,
}: BookWarningModalProps) {
  const typed = useRef<string>(undefined);
  const getNote = () => typed.current ?? initialNote;
  const noteField = useRef<TextInput>(null);
  const [isNoteMissing, setIsNoteMissing] = useState(false);

  const close = () => {
    typed.current = undefined;
    setIsNoteMissing(false);
    onClose();
  };
  const book = () => {
    if (!getNote()) {
      setIsNoteMissing(true);
      // On a small phone a long message hides the field
      noteField.current?.focus();
      return;
    }
    onOverride(getNote());
    close();
  };

  return (
    <BottomModal
      open={open}
      accessibilityLabel={message}
      onClose={close}
      snapPoints={['50%']}
      FixedContent={
        <View style={LayoutStyles.inline}>
          <Button
            text={t(texts.book)}
            variant="contained"
            color="secondary"
            style={LayoutStyles.fullflex}
            onPress={book}
          />
          <Spacing size={1} horizontal />
          <Button
            text={t(texts.doNotBook)}
            variant="contained"
            color="primary"
            style={LayoutStyles.fullflex}
            onPress={close}
          />
        </View>
      }
    >
      <Typography style={severalLines}>{message}</Typography>
      <Spacing size={2} />
      <TextFieldBottomSheet
        ref={noteField}
        label={t(texts.notes)}
        initialValue={initialNote}
        multiline
        maxLength={1000}
        error={isNoteMissing}
        onChangeText={(text) => {
          typed.current = text;
        }}
        onBlur={() => setIsNoteMissing(!getNote())}
      />
      <HelperText text={isNoteMissing ? t(texts.mandatoryField) : ' '} />
      {upselling && (
        <>
          <Spacing size={1} />
          <Info description={t(texts.sellProductOnWeb)} />
        </>
      )}
    </BottomModal>
  );
}
