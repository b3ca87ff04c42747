/*
 * Follows one failed load through both layouts of the history screen, then lets the load succeed
 * from the landscape one. It has to be imported ahead of the components, since it sets up the
 * mocks for the native gesture module.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { ContactPhysicalActivityHistory } from './ContactPhysicalActivityHistory';

const platform = openPlatform();

test('a history that could not be loaded says so, upright and on its side', async () => {
  const userId = await findUserId('Noor Haddad');
  // The programme is read first, to get the id of an exercise that exists.
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, false, false);
  const exercise = data!.trainingProgram!.workoutSessions[0]!.workoutItems[1]!.physicalActivities[0]!;
  // Refused from here until accept is called, so the first load fails.
  const accept = platform.network.refuse('GetExerciseHistory');
  render(
    <ContactPhysicalActivityHistory
      route={{
        key: 'a',
        name: 'contactPhysicalActivityHistory',
        params: { userId, physicalActivityId: exercise.id },
      }}
    />,
    { wrapper: BottomModalLayer },
  );
  await screen.findByRole('button', { name: 'Try again' });
  fireEvent.press(screen.getByRole('button', { name: 'Full screen' }));
  await screen.findByRole('button', { name: 'Exit full screen' });
  // A failure must not pass for an empty history.
  expect(screen.queryByText('Exercise not yet performed')).toBeNull();
  accept();
  fireEvent.press(await screen.findByRole('button', { name: 'Try again' }));
  // More than one match, so several performances are listed after the retry.
  expect((await screen.findAllByText(/^(Done|Added)/)).length).toBeGreaterThan(1);
});
