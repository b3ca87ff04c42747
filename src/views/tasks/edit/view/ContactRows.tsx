/*
 * Shows the contacts of an activity in one of two forms, chosen by `isShared`. A shared activity
 * gets a row to add people, with its free places, and below it a row for each member; any other
 * shows its one contact, or the row to add one. The rows hold no state: they read the form and
 * hand each press to `actions`, and the changed form comes back as props.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import Plus from 'lucide-react-native/icons/plus';
import { Pressable, StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { FormRow } from '@/components/forms/FormRow';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { DoneMark } from '@/components/status/DoneMark';
import { Tag } from '@/components/status/Tag';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { type ActivityContact, type ActivityForm, isShared } from '../form/ActivityForm';
import type { EditorActions } from './EditorActions';

interface ContactRowsProps {
  form: ActivityForm;
  /**
   * Together with `isFixed` it decides whether a single contact can still be exchanged; shared
   * activities ignore both.
   */
  isNew: boolean;
  /** The opener has named the contact. */
  isFixed: boolean;
  actions: EditorActions;
}

/** Whom the activity is for. */
export function ContactRows({ form: { activityType, members }, isNew, isFixed, actions }: ContactRowsProps) {
  if (isShared(activityType)) {
    // Held at 0 because there can be more members than places: 12 members for 10 places would give
    // -2. Without a maximum it is 0 as well, and the activity shows as full.
    const free = Math.max((activityType?.maxNumberOfMembers ?? 0) - members.length, 0);
    return (
      <>
        <AddRow free={free} onPress={actions.goToSearchAddMember} />
        {members.map((contact) => (
          <SharedContactRow key={contact.id} contact={contact} actions={actions} />
        ))}
      </>
    );
  }
  // An activity for one contact keeps it, once it is saved
  const [contact] = members;
  // No `free` is passed here, so the row has no tag and can be pressed.
  if (!contact) return <AddRow onPress={actions.goToSearchSetMember} />;
  // When it is false the row loses its `onPress` and is muted, but still names the contact.
  const canChange = isNew && !isFixed;
  return (
    <FormRow
      picture={<UserAvatar person={contact} size={45} disablePopover />}
      label={t(texts.contact)}
      value={contact.name}
      muted={!canChange}
      onPress={canChange ? actions.goToSearchSetMember : undefined}
    />
  );
}

/**
 * Undefined `free` means that places are not counted, which is not the same as 0: at 0 the row
 * stays visible but can't be pressed.
 */
function AddRow({ free, onPress }: { free?: number; onPress?: () => void }) {
  // 0 gives the text for full, 1 the singular, and 3 the plural with its number. Where places are
  // not counted it is false, which the `filter` below keeps out of the spoken label.
  const places =
    free !== undefined && t(free === 0 ? texts.full : free === 1 ? texts.onePlace : texts.places, free);
  return (
    <FormRow
      picture={
        <View style={[CommonStyles.addButton, styles.plus]}>
          <Plus size={24} color={Theme.text.primary} />
        </View>
      }
      accessibilityLabel={[t(texts.addContact), places].filter(Boolean).join(', ')}
      onPress={free === 0 ? undefined : onPress}
    >
      <View style={styles.add}>
        <Typography variant="subtitlem" style={severalLines}>
          {t(texts.addContact)}
        </Typography>
        {places && <Tag text={places} color={free === 0 ? 'error' : 'primary'} />}
      </View>
    </FormRow>
  );
}

/** Marks, changes and removes one of several. */
function SharedContactRow({ contact, actions }: { contact: ActivityContact; actions: EditorActions }) {
  // Works on the form that `change` passes in, so other edits made since the render are kept. The
  // new mark, though, is the opposite of the one this row was drawn with. Only the member with
  // this id becomes a new object.
  const toggle = () =>
    actions.change((form) => ({
      ...form,
      members: form.members.map((member) =>
        member.id === contact.id ? { ...member, done: !contact.done } : member,
      ),
    }));
  // Three separate targets: the box in front marks the contact as done, the row itself opens the
  // search for someone else in their place, and the button at the end removes them. The labels of
  // the box and the button include the name, since several such rows can stand below each other.
  return (
    <FormRow
      before={
        <Pressable
          role="checkbox"
          aria-checked={contact.done}
          aria-label={`${t(texts.activityDone)}: ${contact.name}`}
          onPress={toggle}
          style={styles.tick}
        >
          <DoneMark done={contact.done} />
        </Pressable>
      }
      picture={<UserAvatar person={contact} size={45} disablePopover />}
      label={t(texts.contact)}
      value={contact.name}
      onPress={() => actions.goToSearchChangeMember(contact)}
      controls={
        <IconButton
          Icon={CircleX}
          color="transparent"
          accessibilityLabel={`${t(texts.delete)}: ${contact.name}`}
          onPress={() => actions.onRemoveMember(contact)}
        />
      }
    />
  );
}

/**
 * The gaps serve both layouts of `add`: 12 between text and tag side by side, 4 when the tag has
 * wrapped.
 */
const styles = StyleSheet.create({
  plus: { marginRight: 0 },
  // In long languages the free places go below
  add: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    rowGap: 4,
  },
  tick: { width: 48, alignItems: 'center', justifyContent: 'center' },
});
