/*
 * Plays through a save of notes whose answer gets lost, while a colleague changes the
 * instructions. saveTexts must then recognise its own notes by loading the appointment again.
 */
import { waitFor } from '@testing-library/react-native';

import { knownRows } from '@/services/domain/testing/knownRows';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../sandbox/openPlatform';
import { loadServices } from './activityKinds';
import { loadAppointment, saveTexts } from './appointments';
import { addressOf } from './movedAppointments';

const now = new Date(2027, 2, 10, 12);
const platform = openPlatform({ now });

test('new notes whose answer got lost are known again beside the instructions of a colleague', async () => {
  const [seen] = knownRows(await loadServices(RepositoryService.getLoggedStaffId(), now, now));
  const before = await loadAppointment(addressOf(seen));
  const { address, instructions } = before;
  const answer = platform.network.hold('NotesAndInstructions');
  const saving = saveTexts(address, { notes: 'Bad knee', instructions }, before);
  // Waits until the platform holds the notes, so that only the answer is still open when the
  // colleague writes.
  await waitFor(async () => expect((await loadAppointment(address)).notes).toBe('Bad knee'));
  dataOf(await RepositoryService.updateServiceNotesAndInstructions(address.id, 'Bad knee', 'Use mats'));
  platform.network.lose('NotesAndInstructions');
  void answer();
  // Resolves because instructions that this save left as they were are not compared.
  await saving;
});
