/*
 * Draws a person's row whose second line gives the date of birth, worded by gender. Without a
 * birthDate the layout leaves that line out.
 */
import { texts } from '@/i18n/texts';
import { genderTypes, type GenderType } from '@/services/domain/contacts';
import type { Person } from '@/services/domain/person';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import { SearchListPersonLayout } from './SearchListPersonLayout';

export interface SearchListUserItemProps {
  person: Person;
  gender?: GenderType;
  birthDate?: Date;
}

/** A contact, or a staff member picked for a role. */
export function SearchListUserItem({ gender, birthDate, person }: SearchListUserItemProps) {
  // A missing gender gets the same wording as every value other than genderTypes.f.
  const bornOn = t(gender === genderTypes.f ? texts.sheBornOn : texts.heBornOn);

  return (
    <SearchListPersonLayout
      person={person}
      secondLine={
        birthDate && `${bornOn} ${I18nService.formatDate(birthDate, dateFormats.dateWithMonthName)}`
      }
    />
  );
}
