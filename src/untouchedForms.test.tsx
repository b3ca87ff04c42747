/*
 * Opens the forms in the table one by one, changes nothing in them, presses their close or back
 * button and expects the view below to come back without an alert. A row holds the name for the
 * test title, a text that proves the form is on screen, and the function that opens it. The
 * helpers above the table look up the records that a form needs by name or by position, and do so
 * only when the row runs. All rows share one platform and the same moment in `now`.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import * as alert from '@/device/alert';
import { openApp } from '@/navigation/testing/openApp';
import { loadServices, loadTasks } from '@/services/agenda/activityKinds';
import { loadTask } from '@/services/agenda/tasks';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { knownRows } from '@/services/domain/testing/knownRows';
import { ActivityHistoryArea } from '@/services/domain/training';
import { dateFormats, I18nService } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findContact } from '@/services/repository/testing/findContact';
import { askForPerformedWorkout } from '@/services/workouts/askForWorkout';
import { createTrainingProgramFromWorkoutSession } from '@/services/workouts/performedWorkouts';
import { planFollowUp } from '@/views/tasks/followup/planFollowUp';

import { openPlatform } from '../sandbox/openPlatform';

// Plays nothing here
jest.mock('expo-video', () => ({}));

const platform = openPlatform();
/**
 * Taken once at load, so the range searched for tasks and services and the hours handed to the
 * forms start from the same moment.
 */
const now = new Date();
const inAWeek = I18nService.dateAdd(now, 'days', 7);
/**
 * A function, so the staff member is read when a row runs and not while this module loads.
 */
const staffId = () => RepositoryService.getLoggedStaff().staff?.staffId ?? '';

/**
 * Searches today and the week ahead and takes the first match. The `!` checks nothing at run time:
 * an unknown name gives undefined, and the row then fails where `.id` is read.
 */
const findTask = async (name: string) =>
  (await loadTasks(staffId(), now, inAWeek)).find((task) => task.name === name)!;
/**
 * Returns the opener instead of running it, because the table is built before any test starts.
 */
const editTask = (name: string) => async () =>
  NavigationService.goToEditTask('task', (await findTask(name)).id);

/**
 * Unlike a task, a service is opened with its partition date and booking id besides its own id, so
 * all three come from the loaded row.
 */
const editAppointment = (name: string) => async () => {
  const services = await loadServices(staffId(), now, inAWeek);
  const { id, partitionDate, bookingId } = services.find((service) => service.name === name)!;
  NavigationService.goToEditTask('service', id, partitionDate, undefined, bookingId);
};

/**
 * Looks the contact up first and hands it to `open`. The result is returned, so a promise from an
 * async opener is awaited by the test as well.
 */
const of = (name: string, open: (contact: FacilityUserItem) => unknown) => async () =>
  open(await findContact(name));

/**
 * Picks the first workout session of the contact's programme and the first exercise in it. A
 * contact without a session or an exercise makes the row fail here, before a form opens.
 */
async function findWorkout(userId: string) {
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false);
  const [{ id, workoutItems }] = knownRows(data!.trainingProgram!.workoutSessions);
  return { userId, workoutSessionId: id, exercise: workoutItems[0]!.physicalActivities[0]! };
}

/** Every form that asks before it closes over changes: by each way in, and with what shows that it is there. */
test.each<[form: string, shows: string, open: () => unknown]>([
  ['a new activity', 'Notes', () => NavigationService.goToAddTask()],
  ['a new activity at an hour', 'Notes', () => NavigationService.goToAddTask(undefined, now, now)],
  [
    'what a contact has done',
    'Notes',
    of('Clara Jensen', ({ facilityUserId }) =>
      NavigationService.goToAddTask(facilityUserId, undefined, undefined, undefined, true),
    ),
  ],
  [
    'a follow-up',
    'Notes',
    async () => planFollowUp(await loadTask((await findTask('Schedule an activity')).id)),
  ],
  [
    'the next appointment after a workout',
    'Notes',
    of('Clara Jensen', ({ facilityUserId: contactId }) =>
      NavigationService.goToPerformedWorkoutSessionScheduleAppointmentModal({
        contactId,
        startTime: now,
        date: now,
      }),
    ),
  ],
  ['a task', 'Notes', editTask('Talk')],
  ['a measurement at an hour', 'Notes', editTask('Measurement')],
  ['a group task', 'Notes', editTask('Back care in a small group')],
  ['an appointment', 'Notes', editAppointment('Nutrition consultation')],
  ['a shared appointment', 'Notes', editAppointment('Small group strength')],
  ['a new availability', 'Who can book', () => NavigationService.goToAddStaffAvailability()],
  [
    'an availability',
    'Who can book',
    async () => {
      // Any existing availability will do, so the first is taken; the staff member must have at
      // least one.
      const { data } = await RepositoryService.getStaffAvailabilityScheduling(staffId());
      NavigationService.goToEditStaffAvailability(data!.availabilities![0]!.id!);
    },
  ],
  [
    'personal data',
    'Nickname',
    of('Clara Jensen', ({ facilityUserId, userId }) =>
      NavigationService.goToContactData(facilityUserId, userId, true, true),
    ),
  ],
  [
    'what training needs to know',
    'Beginner',
    of('Victor Almeida', ({ facilityUserId: contactId }) =>
      NavigationService.goToUserTrainingMandatoryData({ contactId }),
    ),
  ],
  [
    'a new programme',
    'Beginner',
    of('Ethan Walsh', async ({ facilityUserId, userId }) => {
      const activityType = ActivityHistoryArea.GymFloor;
      const { data } = await RepositoryService.getContactActivityHistoryMapped({ userId, activityType });
      const { idCr, date } = data!.items[0]!;
      const day = I18nService.formatDate(date, dateFormats.apiPartitionDate);
      // Needs the whole performed workout, which is why the history row is first turned into an id
      // and a formatted day to ask for it.
      createTrainingProgramFromWorkoutSession(
        facilityUserId,
        await askForPerformedWorkout(userId, idCr!, day),
      );
    }),
  ],
  [
    'the renewal of a programme',
    'Beginner',
    of('Clara Jensen', ({ userId }) => NavigationService.goToRenewTrainingProgram(userId)),
  ],
  [
    'the general data of a programme',
    'Name',
    of('Clara Jensen', ({ userId }) => NavigationService.goToTrainingProgramGeneralData(userId)),
  ],
  [
    'a workout of a programme',
    'View history',
    of('Clara Jensen', async ({ userId }) =>
      NavigationService.goToEditWorkoutItems(await findWorkout(userId)),
    ),
  ],
  [
    'an exercise for the next workout',
    'Add step',
    of('Clara Jensen', async ({ userId }) => {
      // Splits off the exercise, so `workout` keeps just the user and session ids that are spread
      // into the call below.
      const { exercise, ...workout } = await findWorkout(userId);
      const { id: physicalActivityId, position } = exercise;
      NavigationService.goToUpdatePhysicalActivityWorkloadsModal({
        ...workout,
        physicalActivityId,
        position,
      });
    }),
  ],
])('%s closes without a question when nobody has touched it', async (_, shows, open) => {
  jest.spyOn(console, 'warn').mockImplementation();
  // Records the question without showing it. The spy must be in place before the form is closed.
  const ask = jest.spyOn(alert, 'showAlert').mockImplementation();
  // This view lies underneath, and the last line recognises by its name that the form has gone.
  openApp('conversationattachmentview', { pictureUrl: '' });
  await open();
  await screen.findAllByText(shows);
  // Data that arrives late can still fill fields. Closing before the network is quiet would not
  // cover a form that mistakes its own loading for a change.
  await platform.network.settle();
  // Views further down may still be rendered with such a button of their own, so the last match is
  // pressed.
  fireEvent.press(screen.getAllByRole('button', { name: /^(Close|Back)$/ }).at(-1)!);
  expect(ask).not.toHaveBeenCalled();
  // Without this wait a button that does nothing would pass too, since no alert is shown then
  // either.
  await waitFor(() => expect(NavigationService.isCurrentView('conversationattachmentview')).toBe(true));
});
