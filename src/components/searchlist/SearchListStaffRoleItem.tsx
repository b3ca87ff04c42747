/*
 * Draws a row with the staff role icon beside a name, and skips redraws while the name is
 * unchanged.
 */
import { memo } from 'react';

import { SearchListItemLayout } from './SearchListItemLayout';
import { StaffRoleIcon } from '../pictures/StaffRoleIcon';

export const SearchListStaffRoleItem = memo(function SearchListStaffRoleItem({ name }: { name: string }) {
  return <SearchListItemLayout height={56} leading={<StaffRoleIcon />} text={name} />;
});
