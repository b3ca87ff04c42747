/*
 * Pins down how the strings stored in a profile become the values that the settings screens show.
 */
import { settingKeys } from '@/services/domain/profileSettings';

import { readAppSettings, readNotificationSettings } from './settingValues';

const { visitEnabledSettingKey: visits, visitTypeSettingKey: scope } = settingKeys;
const everybody = 'ContactsWithTasksAssignedToMeOrToMyRoles';

// With visits off, the stored scope gives way to the wide one: 'yes' isn't 'true', so 'MyContacts'
// is dropped. With visits on, even an unknown scope such as 'Another' is kept.
test.each([
  ['true', 'MyContacts', true, 'MyContacts'],
  ['', 'MyContacts', true, 'MyContacts'],
  ['true', '', true, everybody],
  ['true', 'Another', true, 'Another'],
  ['false', 'MyContacts', false, everybody],
  ['yes', 'MyContacts', false, everybody],
])('visits stored as "%s" and "%s"', (isOn, whose, shown, shownScope) => {
  const values = readNotificationSettings({ [visits]: isOn, [scope]: whose });
  expect([values[visits], values[scope]]).toEqual([shown, shownScope]);
});

test('whoever has chosen nothing is asked for the exertion, and sees no phone calendar', () => {
  // Compares by position: the phone calendar comes first, the exertion second.
  expect(Object.values(readAppSettings({}))).toEqual([false, true]);
});
