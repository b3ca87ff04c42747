/*
 * Runs the summary screen against a sandbox platform, with a member whose open free workout is
 * closed first. The first two tests share that preparation and differ in the route params they
 * add, which decide whether anything is offered besides the figures. The last one checks the date
 * calculation alone, under a fixed clock.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findContact } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { getNextAppointmentTime } from './nextAppointment';
import { PerformedWorkoutSessionSummaryModal } from './PerformedWorkoutSessionSummaryModal';

const platform = openPlatform();

/** The summary of the free workout that this member is in the middle of, after it was closed. */
async function closeFreeWorkout() {
  const { facilityUserId: contactId, userId } = await findContact('Wittgenstein', false);
  // Read before the workout is closed, as the route needs the idCr of this very session.
  const { idCr } = (await RepositoryService.getUserWorkoutSessionMapped(userId, false)).data!;
  await RepositoryService.closeUserWorkoutSession(userId);
  const params = {
    userId,
    contactId,
    idCr: idCr!,
    partitionDate: RepositoryService.getApiPartitionDate(new Date()),
  };
  // The extra params come last, so a test can add to the common ones or override them.
  const show = (more: object) =>
    render(
      <PerformedWorkoutSessionSummaryModal
        route={{ key: 'a', name: 'performedWorkoutSessionSummary', params: { ...params, ...more } }}
      />,
    );
  return { userId, contactId, show };
}

test('a new programme is offered where the platform knows of none, and not made while it cannot be asked', async () => {
  const openForm = jest
    .spyOn(NavigationService, 'goToContactNewTrainingProgramFromScratchModal')
    .mockImplementation();
  // Confirms the prompt at once, so pressing the button runs through to the creation.
  const ask = jest
    .spyOn(NotificationService, 'showAlertPrompt')
    .mockImplementation((_title, _message, _action, onAction) => onAction());
  const { contactId, show } = await closeFreeWorkout();
  // The opener is wrong
  show({ closeInProgress: true, hasTp: true });
  // The button says create although hasTp is true, so the loaded answer has won over the param.
  // Waiting for it to be enabled makes sure that the answer is in.
  const create = await screen.findByRole('button', { name: 'Create training program', disabled: false });
  // From here on the question is refused, until the returned function is called.
  const accept = platform.network.refuse('GetUserTrainingProgram');
  fireEvent.press(create);
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  expect(ask).not.toHaveBeenCalled();
  accept();
  fireEvent.press(create);
  await waitFor(() => expect(openForm).toHaveBeenCalledWith(expect.objectContaining({ contactId })));
});

test('of an older workout there is only what was done', async () => {
  const { show } = await closeFreeWorkout();
  show({});
  // Waits for the figures first; before the session is there, missing buttons would prove nothing.
  await screen.findByText('3/3');
  expect(screen.queryByRole('button', { name: /program|appointment/i })).toBeNull();
});

test('the next appointment is tomorrow, at the hour of this workout', () => {
  // The last day of January, so that adding a day has to cross into February. The current time,
  // 22:10, must not show up in the result.
  jest.useFakeTimers({ now: new Date(2027, 0, 31, 22, 10) });
  expect(getNextAppointmentTime(new Date(2027, 0, 31, 7, 45))).toEqual(new Date(2027, 1, 1, 7, 45));
  expect(getNextAppointmentTime(undefined)).toEqual(new Date(2027, 1, 1, 18));
});
