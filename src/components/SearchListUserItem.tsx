/*
 * Fills the common search row with a person's avatar, display name and date of birth. It is
 * memoized, so a row is drawn again only when one of its props changes.
 */
import { memo } from 'react';

import { genderTypes, type DropOutRiskLevel, type GenderType } from '@/services/domain/contacts';
import { dateFormats, I18nService } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import { SearchListItemLayout } from './SearchList/SearchListItemLayout';
import { UserAvatar } from './UserAvatar';

export interface SearchListUserItemProps {
  lastName?: string;
  firstName?: string;
  gender?: GenderType;
  email?: string;
  pictureUrl?: string;
  /**
   * Without it there is no second line. Props are compared by identity, so a new Date object for
   * the same day still draws the row again.
   */
  birthDate?: Date;
  dropOutRisk?: DropOutRiskLevel;
  isNew?: boolean;
}

/** A contact, or a staff member picked for a role. */
export const SearchListUserItem = memo(function SearchListUserItem({
  lastName,
  firstName,
  gender,
  email,
  pictureUrl,
  birthDate,
  dropOutRisk,
  isNew,
}: SearchListUserItemProps) {
  // The wording depends on gender: `f` takes S155, and any other value, a missing one included,
  // takes S154.
  const bornOn = I18nService.t(gender === genderTypes.f ? 'S155' : 'S154');

  return (
    <SearchListItemLayout
      height={70}
      leading={
        <UserAvatar
          pictureUrl={pictureUrl}
          placeholderText={TextUtils.getUserPicturePlaceholderText(lastName, firstName, email)}
          dropOutRisk={dropOutRisk}
          isNew={isNew}
          disablePopover
        />
      }
      text={TextUtils.getUserDisplayName(lastName, firstName, email)}
      secondLine={
        birthDate && `${bornOn} ${I18nService.formatDate(birthDate, dateFormats.dateWithMonthName)}`
      }
    />
  );
});
