/*
 * Shows one membership as a page of facts: a heading with the status, then the dates, then the
 * description. It loads nothing and works from its props alone. Parts that may be absent are left
 * out together with their separator, while the three dates always have a row.
 */
import { StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { Text } from '@/components/theme/Text';
import { FontWeights } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { MainRoutes } from '@/services/navigation/routes';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';
import { useNow } from '@/services/useNow';

import { Fact, FactsPage } from './FactsPage';
import { getMembershipDay, getMembershipDayWithAge, hasMembershipExpired } from './membershipTexts';

/**
 * Built on the route's own membership type, so the route parameter can be spread straight into the
 * component.
 */
export type ContactMembershipProps = MainRoutes['contactMembership']['membership'] & {
  /** The one that the staff member works in. */
  facilityName?: string;
};

/**
 * The double negation matters in the conditions below: an empty string left as a child of a View
 * is an error in React Native, while false renders nothing. A description of blanks only is
 * trimmed to nothing and gets neither row nor separator.
 */
export function ContactMembership({
  statusDescription,
  memberSince,
  startOn,
  expiresOn,
  description,
  facilityName,
}: ContactMembershipProps) {
  // Whether the membership has expired, and the age next to the joining day, change as time passes
  // even when the props do not. The plain dates further down have no such need and are formatted
  // directly.
  const hasExpired = useNow(() => hasMembershipExpired(expiresOn));
  const joinedOn = useNow(() => getMembershipDayWithAge(memberSince));
  return (
    <FactsPage title={t(texts.membership)}>
      <View style={styles.title}>
        {hasExpired && (
          <View style={[CommonStyles.tagError, styles.tag]}>
            <Text style={CommonStyles.tagText}>{TextUtils.toUpperCase(t(texts.expired))}</Text>
          </View>
        )}
        <Text role="heading" numberOfLines={1} style={styles.status}>
          {statusDescription}
        </Text>
        {!!facilityName && (
          <Text numberOfLines={2} style={CommonStyles.headerSubTitle}>
            {facilityName}
          </Text>
        )}
      </View>
      <Fact label={t(texts.joinedOn)} value={joinedOn} />
      <View style={CommonStyles.itemSeparator} />
      <Fact label={t(texts.startDate)} value={getMembershipDay(startOn)} />
      <View style={CommonStyles.itemSeparator} />
      <Fact label={t(texts.endDate)} value={getMembershipDay(expiresOn)} />
      <View style={CommonStyles.itemSeparator} />
      {!!description?.trim() && (
        <>
          <View style={CommonStyles.item}>
            <Text style={styles.description}>{description}</Text>
          </View>
          <View style={CommonStyles.itemSeparator} />
        </>
      )}
    </FactsPage>
  );
}

/**
 * The gap falls only between children that are there, so a missing tag leaves no hole. Without
 * alignSelf the tag would stretch across the full width.
 */
const styles = StyleSheet.create({
  title: { gap: 6, paddingHorizontal: 15, paddingVertical: 24 },
  tag: { alignSelf: 'flex-start' },
  status: { fontSize: 24, fontWeight: FontWeights.Bold, color: Colors.primary },
  description: { flex: 1, fontSize: 15, fontWeight: FontWeights.Medium, color: Colors.secondary },
});
