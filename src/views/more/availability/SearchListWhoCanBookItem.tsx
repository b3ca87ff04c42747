/*
 * One row of a search list, with a fixed icon and a name; memoised, so a parent's render with the
 * same name doesn't redraw it.
 */
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import { memo } from 'react';

import { StaffRoleIcon } from '@/components/pictures/StaffRoleIcon';
import { SearchListItemLayout } from '@/components/searchlist/SearchListItemLayout';

export const SearchListWhoCanBookItem = memo(function SearchListWhoCanBookItem({ name }: { name: string }) {
  return <SearchListItemLayout height={56} leading={<StaffRoleIcon icon={CalendarCheck} />} text={name} />;
});
