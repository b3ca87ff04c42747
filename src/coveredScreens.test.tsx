/*
 * Opens the app, stacks the screens of a running workout up to the editor, and then notes which
 * screens React draws after each change made there. `noteDrawings` wraps the boundary around the
 * screens in a profiler that writes to a shared list; the test empties that list before each
 * change and keeps the names that turn up every time.
 */
import 'react-native-gesture-handler/jestSetup';

import { useRoute } from '@react-navigation/native';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type ComponentProps, Profiler } from 'react';

import * as boundary from '@/navigation/ScreenBoundary';
import { openApp } from '@/navigation/testing/openApp';
import { WorkloadType } from '@/services/domain/training';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findContact } from '@/services/repository/testing/findContact';
import { startWorkout } from '@/services/workouts/running/startWorkout';

import { openPlatform } from '../sandbox/openPlatform';

// Plays nothing here
jest.mock('expo-video', () => ({}));

openPlatform();

/** The names of the screens, each time that one is drawn. */
function noteDrawings(): string[] {
  // Stays the same array throughout: the profilers push to it and the test empties it in place.
  const drawn: string[] = [];
  const Noted = ({ children }: ComponentProps<typeof boundary.ScreenBoundary>) => (
    <Profiler id={useRoute().name} onRender={(name) => drawn.push(name)}>
      {children}
    </Profiler>
  );
  // Has to happen before the app is opened, or the first screens would be drawn without a
  // profiler.
  jest.spyOn(boundary, 'ScreenBoundary').mockImplementation((props) => <Noted {...props} />);
  return drawn;
}

test('beneath the editor, a key and a tick draw no screen but the workout that says them', async () => {
  const { userId, facilityUserId: contactId } = await findContact('Clara Jensen');
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, false, false, false);
  const session = data!.trainingProgram!.workoutSessions.find(({ name }) => name === 'Upper body')!;
  const member = { userId, contactId, expertiseLevel: 2, hasTrainingProgram: true } as const;

  const drawn = noteDrawings();
  openApp('contactDetail', { contactId });
  await screen.findByText('Start free workout');
  await startWorkout({ ...member, session });
  await screen.findByText('In progress');
  NavigationService.goToContactTrainingProgram(member);
  await screen.findByText('In progress');
  const workloadType = WorkloadType.Absolute;
  NavigationService.goToContactWorkoutSession({ ...member, workloadType, inProgress: true });
  await screen.findByRole('button', { name: 'Continue' });
  NavigationService.goToEditWorkoutItems({ userId, inProgress: true, initialIndex: 1 });

  const [reps] = await screen.findAllByLabelText('Reps');
  const [firstSet] = screen.getAllByRole('checkbox');
  // Three different texts and one tick, kept as functions so that each runs only when its turn
  // comes.
  const changes = [
    ...['17', '18', '19'].map((typed) => () => fireEvent.changeText(reps!, typed)),
    () => fireEvent.press(firstSet!),
  ];
  // Others may be drawn once by what they are still loading
  let drawnEachTime = [...drawn];
  for (const change of changes) {
    // Assigning a new array instead would cut the test off from what the profilers write.
    drawn.length = 0;
    change();
    await waitFor(() => expect(drawn).toContain('contactWorkoutSession'));
    // Narrows the names down to those drawn after all four changes; a screen missing even once
    // drops out.
    drawnEachTime = drawnEachTime.filter((name) => drawn.includes(name));
  }
  // Sets, because neither the order nor repeated drawings matter.
  expect(new Set(drawnEachTime)).toEqual(new Set(['contactWorkoutSession', 'editWorkoutItems']));
});
