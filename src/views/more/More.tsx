/*
 * Shows who is signed in, the menu and the app version, and asks before signing out. The menu's
 * callback only sets isLeaving, which opens the sheet at the bottom; the sheet's own option then
 * navigates to the sign-out. The roles arrive as a record that may still be loading or have
 * failed, and only the identity block waits for them.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { WordMark } from '@/assets/images/WordMark';
import { ListItem } from '@/components/lists/ListItem';
import { TabPageHeader } from '@/components/page/TabPageHeader';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { BottomModalOptions } from '@/components/sheets/BottomModalOptions';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { toPerson } from '@/services/domain/person';
import type { SessionUser } from '@/services/domain/session';
import type { StaffRole } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { RecordView } from '@/services/records/OpenRecord';
import { TextUtils } from '@/services/TextUtils';

import { getMenuItems } from './menuItems';

export interface MoreProps {
  user?: SessionUser;
  /** Those that the staff member holds. */
  roles: RecordView<StaffRole[]>;
}

/** The staff member's own corner of the app. */
export function More({ user, roles }: MoreProps) {
  const [isLeaving, setIsLeaving] = useState(false);
  // Built once, on the first render: a user that changes later does not rebuild the menu. The
  // callback stays valid because a state setter keeps its identity.
  const [menuItems] = useState(() => getMenuItems(user?.id ?? '', () => setIsLeaving(true)));

  // WhenLoaded wraps the identity alone, so that the menu, and with it the way to sign out, works
  // without the roles. The item texts serve as keys and therefore have to differ. The last item
  // hides its divider: of five items, the one at index 4.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <TabPageHeader title={t(texts.profile)} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.identity}>
          <WhenLoaded record={roles} header={null}>
            {(held) => <Identity user={user} roles={held} />}
          </WhenLoaded>
        </View>
        <View style={[LayoutStyles.backgroundPaper, LayoutStyles.rounded, LayoutStyles.overflowHidden]}>
          {menuItems.map((item, index) => (
            <ListItem key={item.text} {...item} hideDivider={index === menuItems.length - 1} />
          ))}
        </View>
        <View style={styles.footer}>
          <WordMark width={96} />
          <Typography variant="caption" color="textSecondary">
            {t(texts.version)} {TextUtils.getDisplayAppVersion()}
          </Typography>
        </View>
      </ScrollView>
      <BottomModalOptions
        open={isLeaving}
        title={t(texts.confirmLogout)}
        options={[
          {
            id: 'logout',
            title: t(texts.logout),
            delete: true,
            // The sheet is closed before navigating, so it does not stay open over the next
            // screen.
            handler: () => {
              setIsLeaving(false);
              NavigationService.goToLogout();
            },
          },
          { id: 'cancel', title: t(texts.cancel), handler: () => setIsLeaving(false) },
        ]}
        onClose={() => setIsLeaving(false)}
      />
    </View>
  );
}

/**
 * Joins the role names in the order given, such as "Fitness director, Coach"; an empty list leaves
 * the line blank.
 */
function Identity({ user, roles }: { user?: SessionUser; roles: StaffRole[] }) {
  // Without a user the person stays undefined: the name is then empty and the avatar gets no
  // person.
  const person = user && toPerson(user);
  return (
    <View style={[LayoutStyles.inline, styles.person]}>
      <UserAvatar person={person} size={70} showDropOutRisk={false} />
      <View style={styles.names}>
        <Typography variant="titleblackxs" numberOfLines={2}>
          {person?.name}
        </Typography>
        <Typography color="textSecondary" numberOfLines={3} style={severalLines}>
          {roles.map(({ name }) => name).join(', ')}
        </Typography>
      </View>
    </View>
  );
}

/**
 * The identity block keeps a minimum height of 110, which holds the avatar with its padding (70 +
 * 2 × 16 = 102), so the menu below moves little or not at all when the roles arrive.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: 16, paddingBottom: 24 },
  identity: { minHeight: 110, paddingVertical: 16, justifyContent: 'center' },
  person: { gap: 16 },
  names: { flex: 1, gap: 4 },
  footer: { alignItems: 'center', gap: 12, paddingTop: 40 },
});
