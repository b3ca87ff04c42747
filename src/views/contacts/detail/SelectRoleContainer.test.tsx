/*
 * Takes the role screen through a refused save and then a successful one, against the sandbox
 * platform and with navigation mocked. As no search list really opens, the test plays its part
 * with the parameters that the screen hands to it.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findContact } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { SelectRoleContainer } from './SelectRoleContainer';

const platform = openPlatform();

test('who was chosen is saved beside the others; after a refusal one can choose again', async () => {
  const { facilityUserId: contactId } = await findContact('Jensen', true);
  // Read before anything is assigned, because the request at the end has to hold these assignments
  // followed by the new one.
  const staffs = (await RepositoryService.getContactDetail(contactId)).data!.facilityData!.assignedStaffs!;
  const roles = (await RepositoryService.getRoles()).data!;
  const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation();
  const goToSearchList = jest.spyOn(NavigationService, 'goToSearchList').mockImplementation();
  const news = jest.fn();
  EventAggregatorService.subscribeContactDataUpdated((_, id) => news(id));

  // No staff member has the added role 'x', so the screen has to leave it out.
  render(
    <SelectRoleContainer
      route={{
        key: 'role',
        name: 'selectrole',
        params: { contactId, roles: [...roles, { id: 'x', name: 'Unused' }] },
      }}
    />,
  );
  // Presses the role, fetches the first page for "sharma" as the list would, and hands over its
  // first entry. Waiting for the button also covers the second round, where the list of roles
  // returns only once the saving is over.
  const choose = async () => {
    fireEvent.press(await screen.findByRole('button', { name: 'Class instructor' }));
    const [params] = goToSearchList.mock.lastCall ?? [];
    if (!params || params.sectionedMode) throw new Error('No search list');
    const { items = [] } = (await params.fetchData?.('sharma', 1, 20, true)) ?? {};
    params.onItemSelected?.(items[0]!, 0);
  };

  // Refuses the updates until repair is called.
  const repair = platform.network.refuse('/Update');
  await choose();
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  // A refused save neither closes the screen nor tells other screens of a change.
  expect([goBack.mock.calls, news.mock.calls]).toEqual([[], []]);
  expect(screen.queryByText('Unused')).toBeNull();
  repair();
  await choose();
  await waitFor(() => expect(goBack).toHaveBeenCalledWith('role'));

  expect(news).toHaveBeenCalledWith(contactId);
  const { staffId } = (await RepositoryService.getStaffs()).data!.find(
    ({ firstName }) => firstName === 'Maya',
  )!;
  const roleId = roles.find(({ name }) => name === 'Class instructor')!.id;
  const ids = staffs.map((staff) => ({ staffId: staff.staffId, roleId: staff.roleId }));
  // The last update sent is the one after the repair. It carries the whole list, so the earlier
  // assignments must be in it.
  expect(platform.network.sentTo('/Update').at(-1)).toEqual({
    assignedStaffs: [...ids, { staffId, roleId }],
    deleteAllAssignedStaffs: false,
  });
});
