/*
 * Draws one member of an activity as a row that can be pressed, ticked and removed, and reports
 * each of these through the shared actions. Which of them a row offers depends on the member's
 * data and on whether the activity takes just this one contact.
 */
import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { PersonRow } from '@/components/lists/PersonRow';
import { BookingInformation } from '@/components/sheets/BookingInformation';
import { DoneMark } from '@/components/status/DoneMark';
import { texts } from '@/i18n/texts';
import type { ActivityMember } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';

/** What the rows ask for. Handed on as one record that never changes, so that only changed rows are drawn anew. */
export interface MemberActions {
  onContactDoneChange: (userId: string) => void;
  onRemoveContact: (userId: string) => void;
  /**
   * Gets the member's facilityUserId, while the two others get the userId. A member without a
   * facilityUserId has a row that can't be pressed.
   */
  onViewContactDetail: (contactId: string) => void;
}

export interface MemberRowProps {
  member: ActivityMember;
  /** The only contact that the activity takes: it is marked with the activity, and can't be removed. */
  isOnly?: boolean;
  /**
   * Must stay the same object between renders: memo compares props by reference, and a new record
   * would draw all rows again.
   */
  actions: MemberActions;
  onSwipeStart?: () => void;
  onSwipeRelease?: () => void;
}

/** Somebody who takes part. */
export const MemberRow = memo(function TaskDetailContactItem({
  member,
  isOnly = false,
  actions,
  ...swipe
}: MemberRowProps) {
  const { userId, facilityUserId, name, done, notes } = member;
  // The swipe handlers are spread first, so that the props named below win. Whatever else is added
  // to MemberRowProps without being taken out above reaches PersonRow as well.
  return (
    <PersonRow
      {...swipe}
      person={member}
      avatarSize={isOnly ? 56 : undefined}
      onPress={facilityUserId ? () => actions.onViewContactDetail(facilityUserId) : undefined}
      removeLabel={`${t(texts.delete)}: ${name}`}
      onRemove={isOnly ? undefined : () => actions.onRemoveContact(userId)}
      action={
        !isOnly && (
          <Pressable
            role="checkbox"
            aria-checked={done}
            aria-label={`${t(texts.activityDone)}: ${name}`}
            onPress={() => actions.onContactDoneChange(userId)}
            style={({ pressed }) => [styles.tick, pressed && !done && styles.pressed]}
          >
            <DoneMark done={done} />
          </Pressable>
        )
      }
      trailing={
        !!notes && (
          <BookingInformation
            notes={notes}
            bookedByStaffLastName={member.bookedByStaffLastName}
            bookedByStaffFirstName={member.bookedByStaffFirstName}
          />
        )
      }
    />
  );
});

/**
 * The faded look is only for a mark that is about to be set; a row already done doesn't fade when
 * pressed.
 */
const styles = StyleSheet.create({
  tick: { width: 56, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.2 },
});
