/*
 * Draws one row for a participant or somebody waiting, and turns its taps into calls on the shared
 * actions. The flag isInWaitingList decides nearly everything: the button's role and icon, what a
 * tap and a removal ask for, and which date is shown. The row keeps no state, so a change shows
 * only when a new participant arrives through the props.
 */
import AddIcon from 'lucide-react-native/icons/circle-plus';
import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { PersonRow } from '@/components/lists/PersonRow';
import { BookingInformation } from '@/components/sheets/BookingInformation';
import { DoneMark } from '@/components/status/DoneMark';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import type { ClassParticipant } from './classOccurrence';

/** What the rows ask for. Handed on as one record that never changes, so that only changed rows are drawn anew. */
export interface ParticipantActions {
  onTrackClass: (userId: string) => void;
  /**
   * Takes the userId like its neighbours, though the container's handler ignores it and only shows
   * a notice.
   */
  onUntrackClass: (userId: string) => void;
  /**
   * The rows call this only for people who wait, so isInWaitingList is true whenever it comes from
   * here.
   */
  onBookClass: (userId: string, contactName: string, isInWaitingList: boolean) => void;
  onUnbookClass: (userId: string) => void;
  onRemoveFromWaitingList: (userId: string) => void;
  onViewContactDetail: (contactId: string) => void;
}

/**
 * The row is memoised and its props are compared by identity: a swipe callback created anew on
 * each render of the list would redraw every row.
 */
export interface ClassParticipantsListItemProps {
  participant: ClassParticipant;
  /**
   * Chooses between check-in and mere participation in the button's label, and lets the check-in
   * date show.
   */
  checkInEnabled: boolean;
  /** The row has a button: to check in a participant, or to book somebody who waits. */
  canAct: boolean;
  /**
   * Without it the row gets no onRemove, though the label for removal is still passed.
   */
  canRemove: boolean;
  actions: ParticipantActions;
  onSwipeStart: () => void;
  onSwipeRelease: () => void;
}

/** One person who has booked the class or waits for a place. */
export const ClassParticipantsListItem = memo(function ClassParticipantsListItem({
  participant,
  checkInEnabled,
  canAct,
  canRemove,
  actions,
  onSwipeStart,
  onSwipeRelease,
}: ClassParticipantsListItemProps) {
  const { userId, person, participated, isInWaitingList, contactId, notes } = participant;
  const { name } = person;
  // Stays falsy without a station, and the filter below then drops it: the label reads "name,
  // since" with no stray comma.
  const station = participant.station && t(texts.stationNumber, participant.station);
  const since = getSince(participant, checkInEnabled);

  const act = () => {
    // Participation is tested first, so a second tap on a ticked row never tracks again. Somebody
    // waiting is booked, and only a participant not yet ticked is tracked.
    if (participated) actions.onUntrackClass(userId);
    else if (isInWaitingList) actions.onBookClass(userId, name, true);
    else actions.onTrackClass(userId);
  };
  // Has to branch on the same flag as the label below, or the row would announce one removal and
  // carry out the other.
  const remove = () =>
    isInWaitingList ? actions.onRemoveFromWaitingList(userId) : actions.onUnbookClass(userId);
  const removeLabel = t(isInWaitingList ? texts.removeFromWaitingList : texts.unbook);

  // Without a contactId the row cannot be pressed, but its button and removal still work. A ticked
  // button does not fade under the finger, as its tap changes nothing.
  return (
    <PersonRow
      person={person}
      label={[name, station, since].filter(Boolean).join(', ')}
      overline={station}
      caption={since}
      onPress={contactId ? () => actions.onViewContactDetail(contactId) : undefined}
      removeLabel={`${removeLabel}: ${name}`}
      onRemove={canRemove ? remove : undefined}
      onSwipeStart={onSwipeStart}
      onSwipeRelease={onSwipeRelease}
      action={
        canAct && (
          <Pressable
            {...(isInWaitingList
              ? { role: 'button', 'aria-label': `${t(texts.book)}: ${name}` }
              : {
                  role: 'checkbox',
                  'aria-checked': participated,
                  'aria-label': `${t(checkInEnabled ? texts.checkIn : texts.doneActivities)}: ${name}`,
                })}
            onPress={act}
            style={({ pressed }) => [styles.action, pressed && !participated && styles.pressedAction]}
          >
            {isInWaitingList ? (
              <AddIcon size={24} color={Theme.text.primary} strokeWidth={1.5} />
            ) : (
              <DoneMark done={participated} />
            )}
          </Pressable>
        )
      }
      trailing={
        !!notes && (
          <BookingInformation
            notes={notes}
            bookedByStaffLastName={participant.bookedByStaffLastName}
            bookedByStaffFirstName={participant.bookedByStaffFirstName}
          />
        )
      }
    />
  );
});

/** Since when somebody is checked in, waits or has a place. */
function getSince({ checkedInOn, joinedOn, isInWaitingList }: ClassParticipant, checkInEnabled: boolean) {
  const { dateTimeWithMonthNameShort, dateWithMonthNameShort } = dateFormats;
  // Needs both: a check-in date is passed over where check-in is off, and the row falls back to
  // the joining date.
  if (checkInEnabled && checkedInOn)
    return `${t(texts.checkInDate)} ${I18nService.formatDate(checkedInOn, dateTimeWithMonthNameShort)}`;
  // Both cases read joinedOn, but those waiting also see the time of day, while those with a place
  // see the date alone.
  return isInWaitingList
    ? `${t(texts.waitingFrom)} ${I18nService.formatDate(joinedOn, dateTimeWithMonthNameShort)}`
    : `${t(texts.joinedOn)} ${I18nService.formatDate(joinedOn, dateWithMonthNameShort)}`;
}

const styles = StyleSheet.create({
  action: { width: 56, alignItems: 'center', justifyContent: 'center' },
  pressedAction: { opacity: 0.2 },
});
