import { useState } from 'react';

import { useRaiseShield } from '@/components/touch/DoubleTapShield';
import { texts } from '@/i18n/texts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { isEqual } from '@/services/isEqual';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import type { OpenRecord } from '@/services/records/OpenRecord';
import { useDraft } from '@/services/records/useDraft';

import type { ContactDataRecord, LoadedContactData } from './loadContactData';
import { type FieldName, findInvalidFields, saveContactData, toContactUpdate } from './saveContactData';

const explain = (invalid: FieldName[]) =>
  invalid.includes('mobilePhoneNumberPrefixId')
    ? `${t(texts.prefixMandatory)}. ${t(texts.selectPrefix)}`
    : t(texts.mandatoryDataMissing);

/** What is typed over a contact's data, from opening the form to the platform's last answer. */
export function useContactForm(
  record: OpenRecord<LoadedContactData>,
  { fields: saved, phonePrefixes }: LoadedContactData,
  { contactId, userId, editMode: isEditedAtOnce = false, goBackToContactDetail }: MainRoutes['contactdata'],
  routeKey: string,
) {
  const [editMode, setEditMode] = useState(isEditedAtOnce);
  /** Marked by the last try to save, until they are put right. */
  const [invalidFields, setInvalidFields] = useState<FieldName[]>([]);

  async function send(fields: ContactDataRecord): Promise<void> {
    const invalid = findInvalidFields(fields);
    setInvalidFields(invalid);
    if (invalid.length) throw new PlatformError(explain(invalid));

    const update = toContactUpdate(fields, phonePrefixes);
    let sent: Partial<ContactDataRecord> = fields;
    let failure: unknown;
    try {
      // Through `attempt`: a form that is opened again before the answer shows, and saves, what is on its way
      await record.attempt(
        (data) => ({ ...data, fields: { ...data.fields, ...sent } }),
        async () => {
          const result = await saveContactData(contactId, userId, fields, update);
          const lost = result.failures.find(isOutcomeUnknown);
          if (lost) throw lost;
          sent = result.saved;
          failure = result.failures.find(({ message }) => message) ?? result.failures[0];
        },
      );
      // What was saved all the same brings more with it, such as who has changed a consent, and when
      if (failure) await record.readAgain();
    } catch (error) {
      if (isOutcomeUnknown(error)) throw error;
      failure = error;
    }

    const held = record.getCurrent().data?.fields ?? saved;
    if (isEqual(toContactUpdate(held, phonePrefixes), update))
      EventAggregatorService.publishContactDataUpdated({ contactId, ...update });
    if (failure && !isEqual(held, fields)) throw failure;
  }
  const draft = useDraft(saved, send);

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
      // The platform notes who changed a consent, and when
      void record.readAgain();
    },
  };
}

export type ContactForm = ReturnType<typeof useContactForm>;
