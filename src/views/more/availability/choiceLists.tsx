/*
 * Opens the app's search list on a set of choices and hands the picked one back through a
 * callback. Each entry carries its whole choice next to the id and text, so nothing has to be
 * looked up again after the tap.
 */
import { SearchListStaffRoleItem } from '@/components/searchlist/SearchListStaffRoleItem';
import { NavigationService } from '@/services/navigation/NavigationService';

import { getWhoCanBookChoices, type RoleChoice, type WhoCanBookChoice } from './availabilityForm';
import { SearchListWhoCanBookItem } from './SearchListWhoCanBookItem';

export function openRoleSearch(choices: RoleChoice[], onChosen: (role: RoleChoice) => void): void {
  // A role whose roleId is null or undefined is listed under the id 'all'; its role object goes
  // back to the caller unchanged.
  NavigationService.goToSearchList({
    data: choices.map((role) => ({ id: role.roleId ?? 'all', text: role.name, role })),
    renderItem: ({ item }) => <SearchListStaffRoleItem name={item.text} />,
    onItemSelected: ({ role }) => onChosen(role),
  });
}

export function openWhoCanBookSearch(onChosen: (whoCanBook: WhoCanBookChoice) => void): void {
  NavigationService.goToSearchList({
    data: getWhoCanBookChoices().map((choice) => ({ id: choice.id, text: choice.name, choice })),
    renderItem: ({ item }) => <SearchListWhoCanBookItem name={item.text} />,
    onItemSelected: ({ choice }) => onChosen(choice),
  });
}
