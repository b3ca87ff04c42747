import { memo } from 'react';

import { SearchListItemLayout } from './SearchListItemLayout';
import { StaffRoleIcon } from '../pictures/StaffRoleIcon';

export interface SearchListStaffRoleItemProps {
  name: string;
}

export const SearchListStaffRoleItem = memo(function SearchListStaffRoleItem({
  name,
}: SearchListStaffRoleItemProps) {
  return <SearchListItemLayout height={56} leading={<StaffRoleIcon />} text={name} />;
});
