/*
 * Draws a contact as a row of two lines beside the avatar. The name shares the first line with the
 * number of activities to do, the last visit shares the second with the last interaction. Where
 * there is no number to show, the interaction tag moves up beside the name.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { AvatarRow } from '@/components/lists/AvatarRow';
import { LastInteractionTag } from '@/components/status/LastInteractionTag';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { toPerson } from '@/services/domain/person';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';
import { useNow } from '@/services/useNow';

/** What the staff member may see of every contact. */
export interface ContactRights {
  showLastVisit: boolean;
  showActivities: boolean;
}

export interface ContactListItemProps {
  /**
   * Compared by identity: changed counts must come in a new object, as FoundContacts provides with
   * its copies, or the row keeps showing the old ones.
   */
  contact: FacilityUserItem;
  rights: ContactRights;
  /**
   * Called with the facilityUserId, not with the userId by which activities refer to the contact.
   */
  onPress: (id: string) => void;
}

/** One contact: who it is, what there is to do, and when they were last here and last spoken to. */
export const ContactListItem = memo(function ContactListItem({
  contact,
  rights,
  onPress,
}: ContactListItemProps) {
  const { tasksToDo = 0 } = contact;
  const person = toPerson(contact);
  const lastVisit = readApiDate(contact.lastVisitDate, dateFormats.apiDateTimeOffset);
  const lastInteraction = readApiDate(contact.lastInteractionDate, dateFormats.apiDateTimeOffset);
  // Relative to now while the contact is in the facility, otherwise a date. It is worked out even
  // when it may not be shown, since a hook cannot be called conditionally.
  const visit = useNow(() =>
    contact.isInFacility
      ? I18nService.formatDateFromNow(lastVisit)
      : I18nService.formatDate(lastVisit, dateFormats.dateWithMonthNameShort),
  );
  // With 2 activities and the right to see them, the count stands above and the tag below; with 0,
  // or without the right, the tag takes the upper place.
  const showsActivities = rights.showActivities && tasksToDo > 0;
  const interactionTag = lastInteraction && <LastInteractionTag size="xs" date={lastInteraction} />;

  return (
    <AvatarRow testID="contact" person={person} onPress={() => onPress(contact.facilityUserId)}>
      <View style={styles.line}>
        <Typography variant="titleblackxs" numberOfLines={2} style={styles.stretch}>
          {person.name}
        </Typography>
        {showsActivities ? (
          <Typography variant="caption" color="textSecondary">
            {tasksToDo === 1 ? t(texts.oneActivity) : t(texts.activityCount, tasksToDo)}
          </Typography>
        ) : (
          interactionTag
        )}
      </View>
      <View style={styles.line}>
        <Typography
          variant="caption"
          color={contact.isInFacility ? 'textPrimary' : 'textSecondary'}
          numberOfLines={1}
          style={styles.stretch}
        >
          {rights.showLastVisit && visit}
        </Typography>
        {showsActivities && interactionTag}
      </View>
    </AvatarRow>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Lets a name of one long word wrap
  stretch: { flex: 1, minWidth: 0 },
});
