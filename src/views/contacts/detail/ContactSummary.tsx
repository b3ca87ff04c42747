/*
 * Draws the head of the contact page: picture, name, status, last interaction and a row of quick
 * actions. Everything is derived from the loaded contact, and status, tag and buttons appear only
 * where there is something to show. Until the contact is there, the skeleton takes the same place
 * with the same styles.
 */
import MessageIcon from 'lucide-react-native/icons/message-circle';
import PhoneIcon from 'lucide-react-native/icons/phone';
import PlusIcon from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { IconButton } from '@/components/buttons/IconButton';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { LastInteractionTag } from '@/components/status/LastInteractionTag';
import { Skeleton } from '@/components/status/Skeleton';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { useFacilitySetting } from '@/services/contexts/useFacilitySetting';
import type { FacilityUserDetail } from '@/services/domain/contacts';
import { DeviceUtils } from '@/services/DeviceUtils';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';

import { canSendMessage } from './canSendMessage';
import { getPerson, readLastInteraction } from './contactTexts';

/** Who the contact is, at a glance, and what can be done at once. */
export function ContactSummary({ contact }: { contact: FacilityUserDetail }) {
  // Lower-cased to form the key of its translation: 'Active' becomes 'status_active'. Without a
  // status the line is left out.
  const { status } = contact;
  const person = getPerson(contact);
  const lastInteraction = readLastInteraction(contact);
  return (
    <View style={styles.summary}>
      <UserAvatar person={person} size={96} showOnlyHighDropOutRisk={false} />
      <Typography role="heading" variant="titleblacks" center style={styles.name}>
        {person.name}
      </Typography>
      {status && <Typography color="textSecondary">{t(`status_${status.toLowerCase()}`)}</Typography>}
      {lastInteraction && <LastInteractionTag date={lastInteraction} />}
      <ContactActions contact={contact} />
    </View>
  );
}

/**
 * The row itself is rendered even when no button applies, so its minimum height stays reserved.
 */
function ContactActions({ contact }: { contact: FacilityUserDetail }) {
  const { mobilePhoneNumber, phoneNumber } = contact.user;
  // An empty mobile number must fall through to the other one, which ?? would not do: '' and '123'
  // give '123'. If both are empty, there is no call button.
  const number = mobilePhoneNumber || phoneNumber;
  const showsSendMessage = useFacilitySetting(() => canSendMessage(contact));
  // A plain function and not a component: a component defined here would be a new type on each
  // render, and React would mount its buttons afresh each time.
  const button = (Icon: IconDrawing, label: string, onPress: () => void) => (
    <IconButton Icon={Icon} accessibilityLabel={label} size="xs" round onPress={onPress} />
  );
  return (
    <View style={styles.actions}>
      {PermissionsUtils.userCanManageAppointments() &&
        button(PlusIcon, t(texts.newActivity), () =>
          NavigationService.goToAddTask(contact.id, undefined, undefined, undefined, true),
        )}
      {showsSendMessage && button(MessageIcon, t(texts.writeMessage), () => openConversation(contact))}
      {!!number &&
        button(PhoneIcon, `${t(texts.phoneNumber)}: ${number}`, () => void DeviceUtils.callNumber(number))}
    </View>
  );
}

/**
 * The conversation is opened from the contact's own page, and the last flag keeps it from leading
 * there again.
 */
function openConversation(contact: FacilityUserDetail): void {
  NavigationService.goToConversationDetail({
    mainUserId: contact.user.id,
    person: getPerson(contact),
    showPushNotificationsOnExit: true,
    canNavigateToContactDetail: false,
  });
}

/** Grey shapes where the picture, the name and the buttons will stand. */
export function ContactSummarySkeleton() {
  // Picture size and outer styles match those of the summary, and the empty row holds the height
  // of the buttons, so little moves when the contact arrives.
  return (
    <View style={styles.summary}>
      <UserAvatar size={96} />
      <Skeleton height={24} width="50%" />
      <Skeleton height={16} width="33%" />
      <Skeleton height={24} width="20%" />
      <View style={styles.actions} />
    </View>
  );
}

/**
 * The minimum height of the actions is what gives the empty row in the skeleton its size.
 */
const styles = StyleSheet.create({
  summary: { alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingBottom: 24 },
  // Lets a name of one long word wrap
  name: { maxWidth: '100%' },
  actions: { flexDirection: 'row', gap: 16, minHeight: 40, marginTop: 4 },
});
