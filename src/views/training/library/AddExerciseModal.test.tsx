/*
 * Opens the exercise modal on a sandboxed platform and checks two things that depend on timing: a
 * double tap, and a favourite that the server refuses after it has been shown. Navigation is
 * replaced by spies, so the modal stays on screen and can take the second tap.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { NavigationService } from '@/services/navigation/NavigationService';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { AddExerciseModal } from './AddExerciseModal';

const app = openPlatform();

const params = { userId: 'A', position: 7, addToInProgressWorkout: true, expertiseLevel: 2 };
const open = () =>
  render(
    <BottomModalLayer>
      <AddExerciseModal route={{ key: 'library', name: 'addExerciseModal', params }} />
    </BottomModalLayer>,
  );
const hearts = () => screen.findAllByLabelText(/: Favourite$/);

test('an exercise is taken once, however hurried the finger', async () => {
  const add = jest.spyOn(NavigationService, 'goToAddDoneExerciseModal').mockReturnValue();
  const back = jest.spyOn(NavigationService, 'goBack').mockReturnValue();
  open();
  const exercise = await screen.findByText('Chest press');
  fireEvent.press(exercise);
  fireEvent.press(exercise);
  expect(back).toHaveBeenCalledTimes(1);
  // Compares the whole list of calls, so a second one would fail. `toEqual` skips undefined
  // properties, which is why `idCr` and `workloadType`, absent from the params, aren't listed.
  expect(add.mock.calls).toEqual([
    [{ physicalActivityToAdd: { id: expect.any(String), position: 7 }, userId: 'A', expertiseLevel: 2 }],
  ]);
});

test('a refused favourite loses its heart again, and the user hears of it', async () => {
  open();
  const isFull = async () => (await hearts())[0]!.props.accessibilityState.selected;
  // The list has to be loaded before the network starts to refuse.
  await hearts();
  app.network.refuse('Favorite');
  // Holding the answer leaves time to see the full heart before the refusal empties it.
  const answer = app.network.hold('Favorite');
  fireEvent.press((await hearts())[0]!);
  await waitFor(async () => expect(await isFull()).toBe(true));
  answer();
  await waitFor(async () => expect(await isFull()).toBe(false));
  expect(app.notices()).toEqual(['An error occurred. Please try again.']);
});
