/*
 * Leads from the list to the conversation screen, either with a listed conversation or with a
 * contact picked in the search.
 */
import { Keyboard } from 'react-native';

import { openContactSearch } from '@/components/searchlist/openContactSearch';
import { permissions } from '@/services/domain/staff';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ListedConversation } from './conversationInfo';

export function openConversation(conversation: ListedConversation): void {
  Keyboard.dismiss();
  const { id, mainUserId, person } = conversation;
  NavigationService.goToConversationDetail({ id, mainUserId, person });
}

/** With a contact of the staff member's choice, whether or not they have talked before. */
export function openNewConversation(): void {
  const { loggedStaffHasPermission: may } = RepositoryService;
  // Both permissions are needed to search among all contacts; with just one of them the search
  // stays with the staff member's own.
  openContactSearch({
    onlyMine: !(may(permissions.viewAllContacts) && may(permissions.manageAllConversations)),
    // No conversation id is passed, as none is known here: the contact alone says which
    // conversation is meant.
    onContactSelected: ({ userId, person }) =>
      NavigationService.goToConversationDetail({ mainUserId: userId, person }),
  });
}
