/*
 * Shows the roles as a list to press, or a loader in its place while a choice is being saved. It
 * keeps no state: the caller holds the saving flag and receives the whole role that was pressed.
 */
import { ScrollView } from 'react-native';

import { ListItem } from '@/components/lists/ListItem';
import { EmptyList } from '@/components/lists/EmptyList';
import { Page } from '@/components/page/Page';
import { PageLoader } from '@/components/status/PageLoader';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import type { StaffRole } from '@/services/domain/staff';
import { t } from '@/services/I18nService';

export interface SelectRoleProps {
  roles: StaffRole[];
  isSaving: boolean;
  onSelectRole: (role: StaffRole) => void;
}

export function SelectRole({ roles, isSaving, onSelectRole }: SelectRoleProps) {
  // The loader replaces the list, so no second role can be pressed during a save. An empty list of
  // roles shows a text instead of a blank page.
  return (
    <Page title={t(texts.selectRole)}>
      {isSaving ? (
        <PageLoader />
      ) : (
        <ScrollView contentContainerStyle={LayoutStyles.safeAreaViewBottom}>
          {roles.map((role) => (
            <ListItem key={role.id} text={role.name} handler={() => onSelectRole(role)} />
          ))}
          {roles.length === 0 && <EmptyList text={t(texts.noStaffAvailable)} />}
        </ScrollView>
      )}
    </Page>
  );
}
