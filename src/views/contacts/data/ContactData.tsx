/*
 * Draws the contact's personal data page from loaded data and a form object that both come from
 * outside, and keeps no state of its own. The form's editMode and saving flags choose what is
 * seen: edit or save at the right, the back button only outside editing, and a loader in place of
 * the rows during a save. Input goes from the rows to the form, while pulling to refresh goes to
 * onRefresh.
 */
import EditIcon from 'lucide-react-native/icons/pencil';
import Check from 'lucide-react-native/icons/check';
import X from 'lucide-react-native/icons/x';

import { FormScroll } from '@/components/forms/FormScroll';
import { RefreshControl } from '@/components/lists/RefreshControl';
import { Page } from '@/components/page/Page';
import { PageLoader } from '@/components/status/PageLoader';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ConsentSections } from './ConsentSections';
import type { LoadedContactData } from './loadContactData';
import { PersonalDataRows } from './PersonalDataRows';
import type { ContactForm } from './useContactForm';

export interface ContactDataProps {
  data: LoadedContactData;
  form: ContactForm;
  refreshing: boolean;
  onRefresh: () => void;
}

export function ContactData({ data, form, refreshing, onRefresh }: ContactDataProps) {
  const { editMode, saving } = form;
  // Stays in its place but is disabled during a save, so the form can't be closed while its
  // requests are under way.
  const close = {
    id: 'close',
    Icon: X,
    accessibilityLabel: t(texts.close),
    disabled: saving,
    handler: form.close,
  };
  // The promise of save is dropped here; this page learns how the save went only through the form
  // it is given next.
  const action = editMode
    ? { id: 'save', Icon: Check, accessibilityLabel: t(texts.save), handler: () => void form.save() }
    : { id: 'edit', Icon: EditIcon, accessibilityLabel: t(texts.edit), handler: form.edit };

  return (
    <Page
      title={t(texts.personalData)}
      showBackButton={!editMode}
      leftActions={[close]}
      actions={saving ? [] : [action]}
    >
      {saving ? (
        <PageLoader />
      ) : (
        <FormScroll
          // The row of the number is scrolled into sight at every change, until a prefix is chosen
          shownErrors={form.invalidFields.includes('mobilePhone') && form.fields}
          refreshControl={
            editMode ? undefined : <RefreshControl refreshing={refreshing} onRefresh={onRefresh} />
          }
        >
          <PersonalDataRows data={data} form={form} />
          <ConsentSections data={data} form={form} />
        </FormScroll>
      )}
    </Page>
  );
}
