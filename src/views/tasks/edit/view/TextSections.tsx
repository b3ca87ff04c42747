/*
 * Draws the section about reminding the contact and the one with the written texts. A service
 * shows a fixed row with a check mark, while any other activity gets a switch, provided that it
 * has a set time and is not done. The notes for the contact appear only while that switch is on.
 * All texts use one field component, which writes what is typed back through the change action.
 */
import BellRing from 'lucide-react-native/icons/bell-ring';
import Check from 'lucide-react-native/icons/check';
import { memo } from 'react';

import { FormRow } from '@/components/forms/FormRow';
import { FormSection } from '@/components/forms/FormSection';
import { SwitchRow } from '@/components/forms/SwitchRow';
import { TextRow } from '@/components/forms/TextRow';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { type ActivityForm, isDone, isService } from '../form/ActivityForm';
import type { EditorActions } from './EditorActions';

const MAX_LENGTH = 1000;
/**
 * Each name is a key of the form that holds a string, so that one field component can write to any
 * of them by a computed key.
 */
type TextName = 'remindNotes' | 'instructions' | 'notes';

interface TextSectionsProps {
  form: ActivityForm;
  actions: EditorActions;
}

/** What is written about the activity, and what the contact is told. */
export function TextSections({ form, actions }: TextSectionsProps) {
  const { change } = actions;
  const bell = <BellRing size={24} color={Theme.text.primary} />;
  // The two reminder sections exclude each other by isService. The switch writes remind alone and
  // leaves the text of remindNotes as it is.
  return (
    <>
      {isService(form.activityType) && (
        <FormSection>
          <FormRow
            picture={bell}
            value={t(texts.shareAndRemindContact)}
            mark={<Check size={24} color={Theme.text.primary} />}
          />
        </FormSection>
      )}
      {!isService(form.activityType) && form.setTime && !isDone(form) && (
        <FormSection>
          <SwitchRow
            picture={bell}
            label={t(texts.shareAndRemindContact)}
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
        </FormSection>
      )}
      <FormSection>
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
      </FormSection>
    </>
  );
}

interface FormTextProps {
  name: TextName;
  title?: string;
  text: string;
  /** Stands in the empty field. */
  hint: string;
  /**
   * Has to stay the same function from one drawing to the next, or memo below has no effect.
   */
  change: EditorActions['change'];
}

/**
 * With memo, typing in one field does not draw the others again: for them the strings and the
 * change function are the same as before. The change is given as a function of the latest form, so
 * that a field which was not drawn anew cannot write back an outdated copy of the rest.
 */
const FormText = memo(function FormText({ name, title, text, hint, change }: FormTextProps) {
  return (
    <TextRow
      severalParagraphs
      label={title}
      placeholder={hint}
      maxLength={MAX_LENGTH}
      value={text}
      onChange={(typed) => change((form) => ({ ...form, [name]: typed }))}
    />
  );
});
