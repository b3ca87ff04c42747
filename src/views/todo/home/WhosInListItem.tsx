import { Pressable, StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { Text } from '@/components/theme/Text';
import { Typography } from '@/components/theme/Typography';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { DateUtils } from '@/services/DateUtils';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { firstCharacter, toPerson } from '@/services/domain/person';
import { dateFormats, I18nService } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

export interface WhosInListItemProps {
  data: FacilityUserItem;
  onPress: (contact: FacilityUserItem) => void;
}

/** A contact in the facility, and how long ago somebody of the staff last dealt with them. */
export function WhosInListItem({ data, onPress }: WhosInListItemProps) {
  const { firstName, lastName, email } = data;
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
      {!!data.lastInteractionDate && <InteractionTag date={data.lastInteractionDate} />}
    </Pressable>
  );
}

function InteractionTag({ date }: { date: string }) {
  const interaction = I18nService.parseDate(date, dateFormats.apiDateTimeOffset);
  const isToday = DateUtils.isToday(interaction);
  return (
    <View style={isToday ? CommonStyles.tagActive : CommonStyles.tag}>
      <Text numberOfLines={1} style={[CommonStyles.tagText, !isToday && CommonStyles.tagTextPrimary]}>
        {TextUtils.toUpperCase(DateUtils.getLastInteractionDateFromNow(interaction))}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', width: 90 },
  pressed: { opacity: 0.5 },
  name: { maxWidth: '100%', marginTop: 2, marginBottom: 4 },
});
