import { FlatList, View } from 'react-native';

import { Header } from '@/components/page/Header';
import { PageLoader } from '@/components/status/PageLoader';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { texts } from '@/i18n/texts';
import type { AccountFacility } from '@/services/domain/session';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import { FacilityListItem } from './FacilityListItem';

export interface LoginToFacilityProps {
  facilities: AccountFacility[];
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
  if (loading) return <PageLoader />;
  return (
    <View style={CommonStyles.fullScreenView}>
      <Header title={t(texts.chooseFacility)} showBackButton />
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
    </View>
  );
}
