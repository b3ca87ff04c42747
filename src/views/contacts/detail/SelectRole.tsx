import { ScrollView, View } from 'react-native';

import { ListItem } from '@/components/lists/ListItem';
import { EmptyList } from '@/components/lists/EmptyList';
import { Header } from '@/components/page/Header';
import { CircularLoader } from '@/components/status/CircularLoader';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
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
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header title={t(texts.selectRole)} showBackButton />
      {isSaving ? (
        <View style={CommonStyles.fullPageLoaderContainer}>
          <CircularLoader />
        </View>
      ) : (
        <ScrollView contentContainerStyle={LayoutStyles.safeAreaViewBottom}>
          {roles.map((role) => (
            <ListItem key={role.id} text={role.name} handler={() => onSelectRole(role)} />
          ))}
          {roles.length === 0 && <EmptyList text={t(texts.noStaffAvailable)} />}
        </ScrollView>
      )}
    </View>
  );
}
