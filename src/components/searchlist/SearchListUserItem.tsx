import { type DropOutRiskLevel, genderTypes, type GenderType } from '@/services/domain/contacts';
import { dateFormats, I18nService } from '@/services/I18nService';

import { type PersonInRow, SearchListPersonLayout } from './SearchListPersonLayout';

export interface SearchListUserItemProps extends PersonInRow {
  gender?: GenderType;
  birthDate?: Date;
  dropOutRisk?: DropOutRiskLevel;
  isNew?: boolean;
}

/** A contact, or a staff member picked for a role. */
export function SearchListUserItem({ gender, birthDate, ...person }: SearchListUserItemProps) {
  const bornOn = I18nService.t(gender === genderTypes.f ? 'S155' : 'S154');

  return (
    <SearchListPersonLayout
      {...person}
      secondLine={
        birthDate && `${bornOn} ${I18nService.formatDate(birthDate, dateFormats.dateWithMonthName)}`
      }
    />
  );
}
