import type { FacilityUserItem } from '@/services/domain/contacts';
import { contactCalls } from '@/services/repository/calls/contactCalls';
import { signedIn } from '@/services/repository/platform';

let known = new Map<string, FacilityUserItem>();
let knownIn = '';

/**
 * What the facility knows of the people with these accounts. Where it can't be asked, what it has said of them before:
 * a risk that was shown does not vanish with the connection.
 */
export async function findContacts(userIds: string[]): Promise<FacilityUserItem[]> {
  if (!userIds.length) return [];
  const session = `${signedIn.userId} ${signedIn.facilityId}`;
  const { data: contacts } = await contactCalls.getContactsFromUsers(userIds);
  if (session !== knownIn) {
    known = new Map();
    knownIn = session;
  }
  contacts?.forEach((contact) => known.set(contact.userId, contact));
  return contacts ?? userIds.flatMap((userId) => known.get(userId) ?? []);
}
