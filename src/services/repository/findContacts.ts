import type { FacilityUserItem } from '@/services/domain/contacts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { askUntilAnswered } from '@/services/connection';
import { PlatformError } from '@/services/PlatformError';
import { contactCalls } from '@/services/repository/calls/contactCalls';
import { signedIn } from '@/services/repository/platform';

let known = new Map<string, FacilityUserItem>();
/** Asked for again and again until they are there. */
let missing = new Set<string>();
let knownIn = '';

const getSession = () => `${signedIn.userId} ${signedIn.facilityId}`;

/**
 * What the facility knows of the people with these accounts. Where it can't be asked, what it has said of them before: a
 * risk that was shown does not vanish with the connection. "contactsFound" tells when the others are there, too.
 */
export async function findContacts(userIds: string[]): Promise<FacilityUserItem[]> {
  if (!userIds.length) return [];
  const session = getSession();
  const { data: contacts } = await contactCalls.getContactsFromUsers(userIds);
  if (session !== knownIn) {
    known = new Map();
    missing = new Set();
    knownIn = session;
  }
  if (contacts) {
    remember(contacts);
    return contacts;
  }
  askAgain(userIds.filter((userId) => !known.has(userId)));
  return userIds.flatMap((userId) => known.get(userId) ?? []);
}

const remember = (contacts: FacilityUserItem[]) =>
  contacts.forEach((contact) => known.set(contact.userId, contact));

function askAgain(userIds: string[]): void {
  const isAsking = missing.size > 0;
  userIds.forEach((userId) => missing.add(userId));
  if (isAsking || !missing.size) return;
  const asked = missing;
  askUntilAnswered(async () => {
    if (asked !== missing || getSession() !== knownIn) return;
    const { data: contacts } = await contactCalls.getContactsFromUsers([...asked]);
    if (!contacts) throw new PlatformError();
    remember(contacts);
    asked.clear();
    EventAggregatorService.publishContactsFound();
  });
}
