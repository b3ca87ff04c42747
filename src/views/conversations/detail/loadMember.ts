import { texts } from '@/i18n/texts';
import type { FacilityUserItem, UserCoach } from '@/services/domain/contacts';
import type { ConversationUser } from '@/services/domain/messaging';
import { t } from '@/services/I18nService';
import { PictureUtils } from '@/services/PictureUtils';
import { isConnectionLost } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** The member whom a conversation is about. */
export interface Member extends FacilityUserItem {
  coach?: UserCoach;
}

/** Gives null for who is no member of this facility. */
export async function loadMember(userId: string): Promise<Member | null> {
  const coach = RepositoryService.getUserCoach(userId);
  const [contact] = dataOf(await RepositoryService.getContactsFromUsers([userId])) ?? [];
  // The platform refuses to name the coach of who has left
  if (!contact) return null;
  return { ...contact, coach: dataOf(await coach) };
}

/** As the messenger names people. */
export const toUser = ({
  userId,
  pictureUrl,
  facilityUserPictureUrl,
  ...names
}: FacilityUserItem): ConversationUser => ({
  id: userId,
  firstName: names.firstName,
  lastName: names.lastName,
  email: names.email,
  pictureUrl: PictureUtils.getUserPictureUrl(facilityUserPictureUrl, pictureUrl),
});

/** Why nobody can write to the member, if so. Of a member who is not known nothing can be said. */
export function explainSilence(member: Member | null | undefined): string | undefined {
  if (member === undefined) return undefined;
  if (member === null) return t(texts.memberNotInFacility);
  const { username, coach, firstName, email } = member;
  return username && coach?.userId ? undefined : t(texts.cannotMessageContact, firstName || email);
}

/** Whether the signed-in staff member may open the member's own page. Rejects when the platform could not be asked. */
export async function canViewMember({ facilityUserId }: Member): Promise<boolean> {
  try {
    dataOf(await RepositoryService.getContactDetail(facilityUserId));
    return true;
  } catch (error) {
    if (isConnectionLost(error)) throw error;
    return false;
  }
}
