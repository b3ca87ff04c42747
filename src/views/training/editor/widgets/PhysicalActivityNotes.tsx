import { useRef, useState } from 'react';

import { Button } from '@/components/buttons/Button';
import { BottomModal } from '@/components/sheets/BottomModal';
import { TextFieldBottomSheet } from '@/components/sheets/TextFieldBottomSheet';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { askToSave } from '@/services/navigation/askToSave';

const MOST_LETTERS = 300;

export interface PhysicalActivityNotesProps {
  open: boolean;
  initialValue?: string;
  /** The exercise has results: the notes go to the platform at once. */
  save?: boolean;
  readOnly?: boolean;
  onChange?: (notes: string) => void;
  onClose?: () => void;
  /** The user had closed the sheet over changes, and goes back to them. */
  onReopen?: () => void;
}

/** The sheet in which the notes of an exercise are written, or read. */
export function PhysicalActivityNotes({
  open,
  initialValue = '',
  save = false,
  readOnly = false,
  onChange,
  onClose,
  onReopen,
}: PhysicalActivityNotesProps) {
  const typed = useRef<string>(undefined);
  /** What the sheet comes back with. */
  const [kept, setKept] = useState<string>();
  const [isTouched, setIsTouched] = useState(false);

  const close = () => {
    const text = typed.current;
    typed.current = undefined;
    setKept(undefined);
    setIsTouched(false);
    onClose?.();
    return text;
  };
  const dismiss = () => {
    const text = close();
    if (text === undefined || text === initialValue) return;
    askToSave(
      () => onChange?.(text),
      () => {},
      () => {
        typed.current = text;
        setKept(text);
        onReopen?.();
      },
    );
  };

  return (
    <BottomModal
      open={open}
      title={t(readOnly ? texts.notes : texts.addNotes)}
      snapPoints={['50%']}
      onClose={dismiss}
      FixedContent={
        !readOnly && (
          <Button
            text={t(save ? texts.save : texts.confirm)}
            variant="contained"
            color="primary"
            onPress={() => onChange?.(close() ?? initialValue)}
          />
        )
      }
    >
      {readOnly ? (
        <Typography style={severalLines}>{initialValue}</Typography>
      ) : (
        <TextFieldBottomSheet
          // Notes that arrive from elsewhere don't replace what is being typed
          initialValue={isTouched ? undefined : (kept ?? initialValue)}
          accessibilityLabel={t(texts.notes)}
          autoFocus
          multiline
          maxLength={MOST_LETTERS}
          onChangeText={(text) => {
            typed.current = text;
            setIsTouched(true);
          }}
        />
      )}
    </BottomModal>
  );
}
