import { useState } from 'react';

import { useRaiseShield } from '@/components/touch/DoubleTapShield';
import { texts } from '@/i18n/texts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { isEqual } from '@/services/isEqual';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { PlatformError } from '@/services/PlatformError';
import type { OpenRecord } from '@/services/records/OpenRecord';
import { useDraft } from '@/services/records/useDraft';

import type { ContactDataRecord, LoadedContactData } from './loadContactData';
import {
  type FieldName,
  findInvalidFields,
  saveContactData,
  type SaveResult,
  toContactUpdate,
} from './saveContactData';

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
    const outcome: Partial<SaveResult> = {};
    // Through `attempt`: a form that is opened again before the answer shows, and saves, what is on its way
    await record.attempt(
      (data) => ({ ...data, fields: { ...data.fields, ...(outcome.saved ?? fields) } }),
      async () => void Object.assign(outcome, await saveContactData(contactId, userId, fields, update)),
    );
    const { failures = [] } = outcome;
    // A save without an answer may have reached the platform: only its record tells
    if (failures.some(({ isOutcomeUnknown }) => isOutcomeUnknown)) await record.readAgain();

    const held = record.getCurrent().data?.fields ?? saved;
    if (isEqual(toContactUpdate(held, phonePrefixes), update))
      EventAggregatorService.publishContactDataUpdated({ contactId, ...update });
    if (failures.length && !isEqual(held, fields))
      throw failures.find(({ message }) => message) ?? failures[0];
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
