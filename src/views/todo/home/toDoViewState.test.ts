/*
 * Checks which filters come out of stored preferences that are missing, partial, misplaced or
 * broken.
 */
import { RepositoryService } from '@/services/repository/RepositoryService';

import { readToDoViewState } from './toDoViewState';

// A stored null counts as missing and gives true, while a stored false stays false.
test.each([
  [undefined, true, true],
  ['{"filters":{"onlyMine":false}}', false, true],
  ['{"filters":{"onlyMine":false,"showDoneTasks":null}}', false, true],
  ['{"filters":{"showDoneTasks":false}}', true, false],
  ['{"onlyMine":false}', true, true],
  ['null', true, true],
  ['{"filters":', true, true],
])('stored as %s', (value, onlyMine, showDoneTasks) => {
  // Undefined means no entry at all; 'null' is an entry that holds JSON null.
  const preferences = value === undefined ? [] : [{ key: 'ProQuill_ToDoViewState', value }];
  const facilityData = { id: '', url: '', name: '' };
  RepositoryService.session.staff = { staffId: '', permissions: [], roles: [], preferences, facilityData };
  expect(readToDoViewState()).toEqual({ filters: { onlyMine, showDoneTasks } });
});
