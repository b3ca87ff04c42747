import { texts } from '@/i18n/texts';
import { type DropOutRiskLevel, genderTypes, type GenderType } from '@/services/domain/contacts';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import { type PersonInRow, SearchListPersonLayout } from './SearchListPersonLayout';

export interface SearchListUserItemProps extends PersonInRow {
  gender?: GenderType;
  birthDate?: Date;
  dropOutRisk?: DropOutRiskLevel;
  isNew?: boolean;
}

/** A contact, or a staff member picked for a role. */
export function SearchListUserItem({ gender, birthDate, ...person }: SearchListUserItemProps) {
  const bornOn = t(gender === genderTypes.f ? texts.sheBornOn : texts.heBornOn);

  return (
    <SearchListPersonLayout
      {...person}
      secondLine={
        birthDate && `${bornOn} ${I18nService.formatDate(birthDate, dateFormats.dateWithMonthName)}`
      }
    />
  );
}
