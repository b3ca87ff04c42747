/*
 * Shows the facilities of an account as a list to choose from, or a loader while a sign-in runs.
 * It keeps no state: the container passes in the list and the loading flag, and gets the URL of
 * the pressed row back.
 */
import { FlatList } from 'react-native';

import { Page } from '@/components/page/Page';
import { PageLoader } from '@/components/status/PageLoader';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { texts } from '@/i18n/texts';
import type { AccountFacility } from '@/services/domain/session';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import { FacilityListItem } from './FacilityListItem';

export interface LoginToFacilityProps {
  facilities: AccountFacility[];
  /**
   * Compared with each row's id to mark the selected one; when undefined, no row is marked.
   */
  currentFacilityId?: string;
  loading: boolean;
  onSelectFacility: (facilityUrl: string) => void;
}

export function LoginToFacility({
  facilities,
  currentFacilityId,
  loading,
  onSelectFacility,
}: LoginToFacilityProps) {
  // The loader replaces the whole list, so no second facility can be pressed while the first is
  // being entered.
  if (loading) return <PageLoader />;
  return (
    <Page title={t(texts.chooseFacility)}>
      <FlatList
        data={facilities}
        keyExtractor={({ id }) => id}
        contentContainerStyle={CommonStyles.safeAreaBottomView}
        renderItem={({ item: { id, url, name, logoUrl, address, zipCode, city, stateProvince } }) => (
          <FacilityListItem
            id={id}
            url={url}
            name={name}
            logoUrl={logoUrl}
            address={TextUtils.getFullAddress(address, zipCode, city, stateProvince)}
            selected={id === currentFacilityId}
            onPress={(_id, facilityUrl) => onSelectFacility(facilityUrl)}
          />
        )}
      />
    </Page>
  );
}
