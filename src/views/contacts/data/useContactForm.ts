import { useState } from 'react';

import { useRaiseShield } from '@/components/touch/DoubleTapShield';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { PlatformError } from '@/services/PlatformError';
import { useDraft } from '@/services/records/useDraft';

import { type FieldName, findInvalidFields } from './findInvalidFields';
import type { ContactDataRecord, LoadedContactData } from './loadContactData';
import type { OpenContactData } from './OpenContactData';

const explain = (invalid: FieldName[]) =>
  invalid.includes('mobilePhone')
    ? `${t(texts.prefixMandatory)}. ${t(texts.selectPrefix)}`
    : t(texts.mandatoryDataMissing);

/** What is typed over a contact's data, from opening the form to the platform's last answer. */
export function useContactForm(
  record: OpenContactData,
  { fields: saved }: LoadedContactData,
  { editMode: isEditedAtOnce = false, goBackToContactDetail }: MainRoutes['contactdata'],
  routeKey: string,
) {
  const [editMode, setEditMode] = useState(isEditedAtOnce);
  /** Marked by the last try to save, until they are put right. */
  const [invalidFields, setInvalidFields] = useState<FieldName[]>([]);

  const draft = useDraft(saved, async (fields, _, before) => {
    const invalid = findInvalidFields(fields);
    setInvalidFields(invalid);
    if (invalid.length) throw new PlatformError(explain(invalid));
    await record.save(fields, before);
  });

  /** The pencil and the check stand in one place: a second tap would save at once, or open the form again. */
  const raiseShield = useRaiseShield();
  const turnTo = (isEditing: boolean) => {
    raiseShield();
    setEditMode(isEditing);
    setInvalidFields([]);
  };

  return {
    fields: draft.fields,
    editMode,
    invalidFields,
    saving: draft.isSaving,
    change(changes: Partial<ContactDataRecord>) {
      draft.change(changes);
      const stillInvalid = findInvalidFields({ ...draft.fields, ...changes });
      setInvalidFields((marked) =>
        marked.filter((name) => !(name in changes) || stillInvalid.includes(name)),
      );
    },
    edit: () => turnTo(true),
    /** Leaves the form without saving; nothing that was typed is dropped without a word. */
    close() {
      if (goBackToContactDetail) return NavigationService.goBack();
      draft.leave(() => {
        draft.reset();
        turnTo(false);
      });
    },
    async save() {
      if (!(await draft.save())) return;
      if (goBackToContactDetail) return NavigationService.goBack(routeKey);
      turnTo(false);
    },
  };
}

export type ContactForm = ReturnType<typeof useContactForm>;
