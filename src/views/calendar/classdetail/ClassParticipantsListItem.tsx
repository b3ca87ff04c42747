import AddIcon from 'lucide-react-native/icons/circle-plus';
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { BookingInformation } from '@/components/sheets/BookingInformation';
import { DoneMark } from '@/components/status/DoneMark';
import { SwipeableRow } from '@/components/lists/SwipeableRow';
import { Colors } from '@/components/theme/Colors';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { dateFormats, I18nService } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import type { ClassParticipant } from './classOccurrence';

/** What the rows ask for. Handed on as one record that never changes, so that only changed rows are drawn anew. */
export interface ParticipantActions {
  onTrackClass: (userId: string) => void;
  onUntrackClass: (userId: string) => void;
  onBookClass: (userId: string, contactName: string, isInWaitingList: boolean) => void;
  onUnbookClass: (userId: string) => void;
  onRemoveFromWaitingList: (userId: string) => void;
  onViewContactDetail: (contactId: string) => void;
}

export interface ClassParticipantsListItemProps {
  person: ClassParticipant;
  checkInEnabled: boolean;
  /** The row has a button: to check in a participant, or to book somebody who waits. */
  canAct: boolean;
  canRemove: boolean;
  actions: ParticipantActions;
  onSwipeStart: () => void;
  onSwipeRelease: () => void;
}

/** One person who has booked the class or waits for a place. */
export const ClassParticipantsListItem = memo(function ClassParticipantsListItem({
  person,
  checkInEnabled,
  canAct,
  canRemove,
  actions,
  onSwipeStart,
  onSwipeRelease,
}: ClassParticipantsListItemProps) {
  const { userId, firstName, lastName, email, partecipated, isInWaitingList, contactId, notes } = person;
  const name = TextUtils.getUserDisplayName(lastName, firstName, email);
  const station = person.station && I18nService.t('S374', person.station);
  const since = getSince(person, checkInEnabled);

  const act = () => {
    if (partecipated) actions.onUntrackClass(userId);
    else if (isInWaitingList) actions.onBookClass(userId, name, true);
    else actions.onTrackClass(userId);
  };
  const remove = () =>
    isInWaitingList ? actions.onRemoveFromWaitingList(userId) : actions.onUnbookClass(userId);
  const removeLabel = I18nService.t(isInWaitingList ? 'a11y_removeFromWaitingList' : 'a11y_unbook');

  return (
    <SwipeableRow
      removeLabel={`${removeLabel}: ${name}`}
      onRemove={canRemove ? remove : undefined}
      onSwipeStart={onSwipeStart}
      onSwipeRelease={onSwipeRelease}
    >
      <View style={styles.row}>
        {canAct && (
          <Pressable
            {...(isInWaitingList
              ? { role: 'button', 'aria-label': `${I18nService.t('S280')}: ${name}` }
              : {
                  role: 'checkbox',
                  'aria-checked': partecipated,
                  'aria-label': `${I18nService.t(checkInEnabled ? 'a11y_checkIn' : 'S149')}: ${name}`,
                })}
            onPress={act}
            style={({ pressed }) => [styles.action, pressed && !partecipated && styles.pressedAction]}
          >
            {isInWaitingList ? (
              <AddIcon size={24} color={Theme.text.primary} strokeWidth={1.5} />
            ) : (
              <DoneMark done={partecipated} />
            )}
          </Pressable>
        )}
        <Pressable
          role="button"
          aria-label={[name, station, since].filter(Boolean).join(', ')}
          // Screen readers of phones pass by the button that only a swipe brings into view
          accessibilityActions={canRemove ? [{ name: 'delete', label: removeLabel }] : []}
          onAccessibilityAction={remove}
          disabled={!contactId}
          onPress={() => contactId && actions.onViewContactDetail(contactId)}
          style={({ pressed }) => [styles.content, !canAct && styles.inset, pressed && styles.pressed]}
        >
          <UserAvatar
            size={45}
            pictureUrl={person.pictureUrl}
            placeholderText={TextUtils.getUserPicturePlaceholderText(lastName, firstName, email)}
            dropOutRisk={person.dorLevel}
            isNew={person.isNew}
          />
          <View style={styles.texts}>
            {!!station && (
              <Typography variant="note" uppercase style={styles.station}>
                {station}
              </Typography>
            )}
            <Typography variant="subtitlem" numberOfLines={2}>
              {name}
            </Typography>
            <Typography variant="caption" color="textSecondary">
              {since}
            </Typography>
          </View>
        </Pressable>
        {!!notes && (
          <View style={styles.notes}>
            <BookingInformation
              notes={notes}
              bookedByStaffLastName={person.bookedByStaffLastName}
              bookedByStaffFirstName={person.bookedByStaffFirstName}
            />
          </View>
        )}
      </View>
    </SwipeableRow>
  );
});

/** Since when somebody is checked in, waits or has a place. */
function getSince({ checkedInOn, joinedOn, isInWaitingList }: ClassParticipant, checkInEnabled: boolean) {
  const { dateTimeWithMonthNameShort, dateWithMonthNameShort } = dateFormats;
  if (checkInEnabled && checkedInOn)
    return `${I18nService.t('S399')} ${I18nService.formatDate(checkedInOn, dateTimeWithMonthNameShort)}`;
  return isInWaitingList
    ? `${I18nService.t('S113')} ${I18nService.formatDate(joinedOn, dateTimeWithMonthNameShort)}`
    : `${I18nService.t('S112')} ${I18nService.formatDate(joinedOn, dateWithMonthNameShort)}`;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'stretch',
    minHeight: 70,
    borderBottomWidth: 1,
    borderBottomColor: Colors.listItemSeparator,
    backgroundColor: Colors.viewBackground,
  },
  action: { width: 56, alignItems: 'center', justifyContent: 'center' },
  pressedAction: { opacity: 0.2 },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingRight: 16,
  },
  inset: { paddingLeft: 16 },
  pressed: { backgroundColor: Colors.listItemPressedBackground },
  texts: { flex: 1, gap: 4 },
  station: { fontWeight: '700' },
  notes: { justifyContent: 'center', paddingRight: 16 },
});
