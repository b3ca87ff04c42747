/*
 * Draws one contact as a card with picture, short name and a tag for the last interaction. A press
 * hands the whole record back to the caller, which decides where it leads.
 */
import { Pressable, StyleSheet } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { LastInteractionTag } from '@/components/status/LastInteractionTag';
import { Typography } from '@/components/theme/Typography';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { firstCharacter, toPerson } from '@/services/domain/person';
import { dateFormats } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';

export interface WhosInListItemProps {
  data: FacilityUserItem;
  onPress: (contact: FacilityUserItem) => void;
}

/** A contact in the facility, and how long ago somebody of the staff last dealt with them. */
export function WhosInListItem({ data, onPress }: WhosInListItemProps) {
  const { firstName, lastName, email } = data;
  // Where this gives no date, the tag is left out and the card ends with the name.
  const lastInteraction = readApiDate(data.lastInteractionDate, dateFormats.apiDateTimeOffset);
  // The short name needs both parts: Ann Bell becomes Ann B, while a contact lacking either one is
  // shown by email.
  return (
    <Pressable
      role="button"
      onPress={() => onPress(data)}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <UserAvatar
        person={toPerson(data)}
        size={56}
        dropOutRiskBorderColor={Colors.backgroundLight}
        disablePopover
      />
      <Typography variant="note" numberOfLines={1} style={styles.name}>
        {firstName && lastName ? `${firstName} ${firstCharacter(lastName)}` : email}
      </Typography>
      {lastInteraction && <LastInteractionTag size="xs" date={lastInteraction} />}
    </Pressable>
  );
}

/**
 * Cards share a width of 90 whatever they hold; a longer name or email is cut to one line within
 * it.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', width: 90 },
  pressed: { opacity: 0.5 },
  name: { maxWidth: '100%', marginTop: 2, marginBottom: 4 },
});
