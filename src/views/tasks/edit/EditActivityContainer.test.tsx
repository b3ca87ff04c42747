/*
 * Runs the editor screen in a real navigation stack against a sandbox platform, and checks how it
 * closes: after a save, for a follow-up and after a deletion. Each test takes the first open task,
 * opens the editor above the calendar and ends by waiting until the calendar is the current view.
 * Alerts are replaced by mocks, which press a button by its text where an answer is needed.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import * as alert from '@/device/alert';
import { taskStatus } from '@/services/domain/tasks';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { EditActivityScreen } from './EditActivityContainer';

/**
 * Months count from zero, so this is noon on 10 March 2027, local time.
 */
const now = new Date(2027, 2, 10, 12);
const platform = openPlatform({ now });
const Main = createNativeStackNavigator<MainRoutes>();
const Below = () => null;

const findTask = async () => {
  const staffId = RepositoryService.getLoggedStaff().staff?.staffId ?? '';
  const answer = await RepositoryService.getStaffTasks(staffId, now, now, true, false, true, taskStatus.toDo);
  return answer.data!.items[0]!;
};

/**
 * The screens in below lie between the calendar and the editor, in the order given.
 */
const openEditor = (id: string, ...below: { name: keyof MainRoutes }[]) =>
  render(
    <NavigationContainer
      ref={NavigationService.navigationRef}
      initialState={{
        routes: [
          { name: 'taskscalendar' },
          ...below,
          { name: 'editTask', params: { appointmentType: 'task', id, editDeletionGoBackTo: 'contactTasks' } },
        ],
      }}
    >
      <Main.Navigator screenOptions={{ headerShown: false }}>
        <Main.Screen name="taskscalendar" component={Below} />
        <Main.Screen name="taskDetail" component={Below} />
        <Main.Screen name="contactTasks" component={Below} />
        <Main.Screen name="editTask" component={EditActivityScreen} />
      </Main.Navigator>
    </NavigationContainer>,
    { wrapper: BottomModalLayer },
  );

const isClosed = () => waitFor(() => expect(NavigationService.isCurrentView('taskscalendar')).toBe(true));

test('without what the facility offers nothing is saved, and what was typed meanwhile stays', async () => {
  const { taskId: id } = await findTask();
  // Refuses this request until the returned function is called.
  const repair = platform.network.refuse('/LibraryTaskTypeItems');
  openEditor(id);
  const retry = await screen.findByRole('button', { name: 'Try again' });
  fireEvent.changeText(screen.getByLabelText('Notes'), 'Bad knee');
  // The mock presses nothing, so the question stays unanswered and the editor stays open.
  const ask = jest.spyOn(alert, 'showAlert').mockImplementation();
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  // The third argument of the alert holds its buttons. There is none for saving, since the lists
  // have not arrived.
  expect(ask.mock.lastCall?.[2].map(({ text }) => text)).toEqual(['Cancel', 'Do not save']);

  repair();
  fireEvent.press(retry);
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await isClosed();
  // Read back from the platform, which proves that the text typed before the retry was sent.
  expect((await RepositoryService.getTaskDetail(id)).data?.notes).toBe('Bad knee');
});

test('the activity that a task asks for takes the place of the editor, also where the phone does not know it', async () => {
  const { taskId: id } = await findTask();
  // Turns the task into one that asks for a follow-up, with a kind that the app has no entry for.
  platform.network.bend('/Details', (task) => ({
    ...task,
    type: 'ScheduleActivity',
    subTaskType: 'Unheard',
  }));
  openEditor(id);
  fireEvent.changeText(await screen.findByLabelText('Notes'), 'Bad knee');
  const ask = jest.spyOn(alert, 'showAlert').mockImplementation((_title, _message, buttons) => {
    buttons.find(({ text }) => text === 'Do not save')?.onPress?.();
  });
  fireEvent.press(await screen.findByRole('button', { name: 'Task' }));
  await isClosed();
  // Leaving for the follow-up passes the guard for unsaved changes once, not a second time when
  // the editor closes.
  expect(ask).toHaveBeenCalledTimes(1);
});

// The editor is told to go back to contactTasks, which is not in this stack. Ending at the
// calendar shows that taskDetail was closed and that contactTasks was not opened in its place.
test('a deletion closes the page of the activity, too, and opens none that has been closed on the way', async () => {
  const { taskId: id } = await findTask();
  openEditor(id, { name: 'taskDetail' });
  jest.spyOn(alert, 'showAlert').mockImplementation((_title, _message, buttons) => {
    buttons.find(({ text }) => text === 'Delete')?.onPress?.();
  });
  fireEvent.press(await screen.findByRole('button', { name: 'Delete activity' }));
  await isClosed();
});
