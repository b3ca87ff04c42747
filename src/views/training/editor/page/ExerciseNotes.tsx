import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { BaseInputHeight } from '@/components/inputs/BaseInput';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { PhysicalActivityNotes } from '../widgets/PhysicalActivityNotes';

interface ExerciseNotesProps {
  notes: string;
  /** The exercise has results: the notes go to the platform at once. */
  isDone: boolean;
  editable: boolean;
  onChange: (notes: string) => void;
}

/** The notes of an exercise in short; a tap opens the sheet in which they are written. */
export function ExerciseNotes({ notes, isDone, editable, onChange }: ExerciseNotesProps) {
  /** How the sheet is open. Who has begun to write goes on, even if the workout ends meanwhile: notes still reach it. */
  const [mode, setMode] = useState<'read' | 'write'>();
  return (
    <>
      {(editable || !!notes) && (
        <ButtonBase
          accessibilityLabel={notes ? `${t(texts.notes)}: ${notes}` : t(texts.addNotes)}
          style={[styles.field, { flexBasis: notes ? '100%' : 160 }]}
          onPress={() => setMode(editable ? 'write' : 'read')}
        >
          {notes ? (
            <>
              <Typography variant="caption" color="textSecondary">
                {t(texts.notes)}
              </Typography>
              <Typography numberOfLines={3} style={severalLines}>
                {notes}
              </Typography>
            </>
          ) : (
            <Typography color="textSecondary">{t(texts.addNotes)}</Typography>
          )}
        </ButtonBase>
      )}
      <PhysicalActivityNotes
        open={!!mode}
        initialValue={notes}
        save={isDone}
        readOnly={mode === 'read'}
        onChange={onChange}
        onClose={() => setMode(undefined)}
        onReopen={() => setMode('write')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  field: {
    flexGrow: 1,
    minHeight: BaseInputHeight.s,
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: Theme.gray[3],
  },
});
