import BellRing from 'lucide-react-native/icons/bell-ring';
import Check from 'lucide-react-native/icons/check';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { TextField } from '@/components/inputs/TextField';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { type EditTaskFormState, isDone, isService } from '../form/EditTaskFormState';
import type { EditorActions } from './EditorActions';
import { FormRow } from './FormRow';
import { SwitchRow } from './SwitchRow';

const MAX_LENGTH = 1000;
type TextName = 'remindNotes' | 'instructions' | 'notes';

interface TextSectionsProps {
  form: EditTaskFormState;
  actions: EditorActions;
}

/** What is written about the activity, and what the contact is told. */
export function TextSections({ form, actions }: TextSectionsProps) {
  const { change } = actions;
  const bell = <BellRing size={24} color={Theme.text.primary} />;
  return (
    <>
      {isService(form.taskType) && (
        <FormRow
          picture={bell}
          text={t(texts.shareAndRemindContact)}
          trailing={<Check size={24} color={Theme.text.primary} />}
        />
      )}
      {!isService(form.taskType) && form.setTime && !isDone(form) && (
        <>
          <SwitchRow
            picture={bell}
            text={t(texts.shareAndRemindContact)}
            value={form.remind}
            onChange={(remind) => change((latest) => ({ ...latest, remind }))}
          />
          {form.remind && (
            <FormText
              name="remindNotes"
              text={form.remindNotes}
              hint={t(texts.enterNotesForContact)}
              change={change}
            />
          )}
        </>
      )}
      <FormText
        name="instructions"
        title={t(texts.instructions)}
        text={form.instructions}
        hint={t(texts.enterActivityInstructions)}
        change={change}
      />
      <FormText
        name="notes"
        title={t(texts.notes)}
        text={form.notes}
        hint={t(texts.enterActivityNotes)}
        change={change}
      />
    </>
  );
}

interface FormTextProps {
  name: TextName;
  title?: string;
  text: string;
  /** Stands in the empty field. */
  hint: string;
  change: EditorActions['change'];
}

const FormText = memo(function FormText({ name, title, text, hint, change }: FormTextProps) {
  return (
    <View style={styles.section}>
      {!!title && (
        <Typography variant="button" role="heading" uppercase>
          {title}
        </Typography>
      )}
      <TextField
        multiline
        size="xs"
        clearable={false}
        label={hint}
        accessibilityLabel={title ?? hint}
        maxLength={MAX_LENGTH}
        value={text}
        onChangeText={(typed) => change((form) => ({ ...form, [name]: typed }))}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  section: { gap: 12, paddingHorizontal: 16, paddingTop: 20 },
});
