/*
 * Fills the common search row with a staff member's avatar, display name and roles. Names and
 * email go to `TextUtils` for both the title and the avatar's placeholder.
 */
import { TextUtils } from '@/services/TextUtils';

import { SearchListItemLayout } from './SearchList/SearchListItemLayout';
import { UserAvatar } from './UserAvatar';

export interface SearchListStaffMemberItemProps {
  lastName?: string;
  firstName?: string;
  email?: string;
  pictureUrl?: string;
  /** The names of the roles. */
  roles?: string[];
}

/**
 * The default covers roles left out, so `join` has a list to work on; an empty list gives an empty
 * second line.
 */
export function SearchListStaffMemberItem({
  lastName,
  firstName,
  email,
  pictureUrl,
  roles = [],
}: SearchListStaffMemberItemProps) {
  return (
    <SearchListItemLayout
      height={70}
      leading={
        <UserAvatar
          pictureUrl={pictureUrl}
          placeholderText={TextUtils.getUserPicturePlaceholderText(lastName, firstName, email)}
          showDropOutRisk={false}
          disablePopover
        />
      }
      text={TextUtils.getUserDisplayName(lastName, firstName, email)}
      secondLine={roles.join(', ')}
    />
  );
}
