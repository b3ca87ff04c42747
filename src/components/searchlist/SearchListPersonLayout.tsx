import { memo } from 'react';

import type { Person } from '@/services/domain/person';

import { UserAvatar } from '../pictures/UserAvatar';
import { SearchListItemLayout } from './SearchListItemLayout';

export interface SearchListPersonLayoutProps {
  person: Person;
  secondLine?: string;
  showDropOutRisk?: boolean;
}

/** A row with a person's picture and name. Long lists draw it anew only when something on it has changed. */
export const SearchListPersonLayout = memo(function SearchListPersonLayout({
  person,
  secondLine,
  showDropOutRisk,
}: SearchListPersonLayoutProps) {
  return (
    <SearchListItemLayout
      height={70}
      leading={<UserAvatar person={person} showDropOutRisk={showDropOutRisk} disablePopover />}
      text={person.name}
      secondLine={secondLine}
    />
  );
});
