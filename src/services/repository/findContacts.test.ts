/*
 * Runs findContacts against the sandbox platform while the contact search is refused, then lets it
 * recover. The subscription comes before the first call, so the event can't be missed.
 */
import { EventAggregatorService } from '@/services/EventAggregatorService';

import { openPlatform } from '../../../sandbox/openPlatform';
import { findContacts } from './findContacts';
import { findUserId } from './testing/findContact';

const platform = openPlatform();

test('contacts that could not be had come later, and whoever shows them hears of it', async () => {
  const userId = await findUserId('Clara Jensen');
  const repair = platform.network.refuse('/SearchFacilityUsersByUserIds');
  const found = new Promise((resolve) => EventAggregatorService.subscribeContactsFound(resolve));
  expect(await findContacts([userId])).toEqual([]);

  // Once the contact has arrived the search is refused again, so the last answer has to come from
  // what was remembered.
  repair();
  await found;
  platform.network.refuse('/SearchFacilityUsersByUserIds');
  expect(await findContacts([userId])).toMatchObject([{ userId, firstName: 'Clara' }]);
});
