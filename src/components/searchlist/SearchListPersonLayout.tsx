import { memo } from 'react';

import { TextUtils } from '@/services/TextUtils';

import { UserAvatar, type UserAvatarProps } from '../pictures/UserAvatar';
import { SearchListItemLayout } from './SearchListItemLayout';

export interface PersonInRow {
  lastName?: string;
  firstName?: string;
  /** Names who has no name. */
  email?: string;
  pictureUrl?: string;
}

export interface SearchListPersonLayoutProps
  extends PersonInRow, Pick<UserAvatarProps, 'showDropOutRisk' | 'dropOutRisk' | 'isNew'> {
  secondLine?: string;
}

/** A row with a person's picture and name. Long lists draw it anew only when something on it has changed. */
export const SearchListPersonLayout = memo(function SearchListPersonLayout({
  lastName,
  firstName,
  email,
  secondLine,
  ...avatarProps
}: SearchListPersonLayoutProps) {
  return (
    <SearchListItemLayout
      height={70}
      leading={
        <UserAvatar
          {...avatarProps}
          placeholderText={TextUtils.getUserPicturePlaceholderText(lastName, firstName, email)}
          disablePopover
        />
      }
      text={TextUtils.getUserDisplayName(lastName, firstName, email)}
      secondLine={secondLine}
    />
  );
});
