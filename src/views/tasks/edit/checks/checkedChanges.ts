import { texts } from '@/i18n/texts';
import type { RefusedBooking } from '@/services/agenda/bookingRefusals';
import { t } from '@/services/I18nService';
import { LoadSequence } from '@/services/lists/LoadSequence';
import { NotificationService } from '@/services/notifications/NotificationService';

import type { ActivityEditor } from '../ActivityEditor';
import { type ActivityContact, type ActivityForm, type FormChange, isShared } from '../form/ActivityForm';
import { findRefused } from './contactChecks';

export interface CheckingScreen {
  /** Runs a check while the screen shows that. */
  whileChecking: (check: () => Promise<void>) => Promise<void>;
  onRefused: (refused: RefusedBooking) => void;
}

/** Who else takes part is done already: so is the one who joins them. */
const join = (form: ActivityForm, contact: ActivityContact): ActivityContact => ({
  ...contact,
  done: isShared(form.activityType) && form.members.some(({ done }) => done),
});

const withContact =
  (contact: ActivityContact): FormChange =>
  (form) => ({ ...form, members: [join(form, contact), ...form.members] });

const withReplacement =
  (replaced: ActivityContact, contact: ActivityContact): FormChange =>
  (form) => ({
    ...form,
    members: form.members.map((member) => (member.id === replaced.id ? contact : member)),
  });

const without =
  (contacts: { id: string }[]): FormChange =>
  (form) => ({
    ...form,
    members: form.members.filter(({ id }) => !contacts.some((other) => other.id === id)),
  });

/** Changes that may keep contacts from taking part in a shared appointment: the facility's rules are asked first. */
export function checkedChanges(editor: ActivityEditor, { whileChecking, onRefused }: CheckingScreen) {
  const choices = { type: new LoadSequence(), date: new LoadSequence(), liveEvent: new LoadSequence() };

  /** Says so, too. */
  function isKeptOut(contact: ActivityContact, replaced?: ActivityContact): boolean {
    const { members, activityType } = editor.activity.form;
    const isListed = members.some(({ id }) => id === contact.id);
    const isFull = !replaced && members.length >= (activityType?.maxNumberOfMembers ?? 1);
    if (isListed) NotificationService.showError(t(texts.alreadyInList, contact.name));
    else if (isFull) NotificationService.showError(t(texts.enrolledMembersAtMaximum));
    return isListed || isFull;
  }

  /** Others may have come in while the rules were asked. */
  function put(contact: ActivityContact, replaced?: ActivityContact): void {
    if (isKeptOut(contact, replaced)) return;
    editor.change(replaced ? withReplacement(replaced, contact) : withContact(contact));
  }

  /** Puts a contact into the form, or leaves that to the staff member when the rules speak against it. */
  async function admit(contact: ActivityContact, replaced?: ActivityContact): Promise<void> {
    if (isKeptOut(contact, replaced)) return;
    await whileChecking(async () => {
      const [refused] = await findRefused(
        () => ({ ...editor.activity.form, members: [contact] }),
        (note) => put({ ...contact, participantNotes: note }, replaced),
      );
      if (refused) onRefused(refused);
      else put(contact, replaced);
    });
  }

  return {
    /**
     * Sets another type, day or mode once the rules have been asked for every contact. Whom they keep out leaves the form,
     * if the staff member agrees. A second choice of the same kind makes the first one void.
     */
    choose(what: keyof typeof choices, change: FormChange): Promise<void> {
      const isCurrent = choices[what].start();
      return whileChecking(async () => {
        const refused = await findRefused(() => change(editor.activity.form));
        if (!isCurrent()) return;
        if (!refused.length) return editor.change(change);
        const names = refused.map(({ contact }) => contact.name).join(', ');
        NotificationService.showAlertPrompt(
          t(texts.editService),
          t(texts.serviceChangeLosesContacts, names),
          t(texts.edit),
          () => editor.change((form) => change(without(refused.map(({ contact }) => contact))(form))),
        );
      });
    },

    setContact: (contact: ActivityContact): void =>
      editor.change((form) => ({ ...form, members: [contact] })),
    addContact: (contact: ActivityContact): Promise<void> => admit(contact),
    replaceContact: (replaced: ActivityContact, contact: ActivityContact): Promise<void> =>
      admit(contact, replaced),
    removeContact: (contact: ActivityContact): void => editor.change(without([contact])),
  };
}
