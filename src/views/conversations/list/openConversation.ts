import { Keyboard } from 'react-native';

import { openContactSearch } from '@/components/searchlist/openContactSearch';
import { permissions } from '@/services/domain/staff';
import { NavigationService } from '@/services/navigation/NavigationService';
import { PictureUtils } from '@/services/PictureUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { TextUtils } from '@/services/TextUtils';

import type { ListedConversation } from './conversationInfo';

export function openConversation(conversation: ListedConversation): void {
  Keyboard.dismiss();
  NavigationService.goToConversationDetail(
    conversation.id,
    false,
    conversation.mainUserId,
    conversation.title,
    conversation.pictureUrl,
    conversation.pictureUrlPlaceholderText,
    conversation.userDorLevel,
    conversation.userIsNew,
  );
}

/** With a contact of the staff member's choice, whether or not they have talked before. */
export function openNewConversation(): void {
  const { loggedStaffHasPermission: may } = RepositoryService;
  openContactSearch({
    onlyMine: !(may(permissions.viewAllContacts) && may(permissions.manageAllConversations)),
    onContactSelected: ({ userId, lastName, firstName, email, ...contact }) =>
      NavigationService.goToConversationDetail(
        undefined,
        false,
        userId,
        TextUtils.getUserDisplayName(lastName, firstName, email),
        PictureUtils.getUserPictureUrl(contact.facilityUserPictureUrl, contact.pictureUrl),
        TextUtils.getUserPicturePlaceholderText(lastName, firstName, email),
        contact.dorLevel,
        contact.isNew,
      ),
  });
}
