/*
 * Drives the workout timer the way a user does, through button names and shown text, while the
 * clock is faked. Two helpers let time pass in different ways: one runs the pending timeouts, the
 * other moves the clock without running them, as on a sleeping phone. Runs outlive the component
 * that shows them, so the tests unmount and render again to look at the same run, and look into
 * the repository to see what was kept. The last test goes through the actions of a running
 * workout, because the end of a workout reaches the timer from there.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { RunningActions } from '../running/RunningActions';
import { WorkoutTimer, type WorkoutTimerProps } from './WorkoutTimer';

let workouts = 0;
let workoutSessionId: string;
beforeEach(() => {
  jest.useFakeTimers();
  // A run survives unmounting, so a shared id would carry one test's run into the next.
  workouts += 1;
  workoutSessionId = `workout ${workouts}`;
});

const open = (props: Partial<WorkoutTimerProps> = {}) =>
  render(<WorkoutTimer workoutSessionId={workoutSessionId} {...props} />, { wrapper: BottomModalLayer });
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * The async variant also lets promises settle between timeouts, which the repository calls need.
 */
const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
/** The phone sleeps: the clock goes on, the app doesn't. */
const sleep = (seconds: number) => jest.setSystemTime(Date.now() + seconds * 1000);

async function start(duration: string) {
  press('Timer');
  press(duration);
  press('Start');
  // The half second puts later checks between two ticks: after another 20 seconds, 20.5 have
  // passed.
  await wait(0.5);
}

it('counts down, pauses and goes on', async () => {
  open();
  await start('1:00');
  await wait(20);
  expect(screen.getByText('0:40')).toBeTruthy();
  press('Pause');
  await wait(30);
  expect(screen.getByText('0:40')).toBeTruthy();
  press('Play');
  await wait(10.1);
  expect(screen.getByText('0:30')).toBeTruthy();
  press('Stop');
  expect(screen.queryByText('0:30')).toBeNull();
  // Lets the removal from the repository finish before it is read.
  await wait(0);
  expect(await RepositoryService.getTimerData(workoutSessionId)).toBeUndefined();
});

it('is right after any time in the background, and says there when its time is up', async () => {
  open();
  await start('1:00');
  sleep(40);
  await wait(1);
  // 0.5 + 40 + 1 seconds have passed, so 18.5 are left and either rounding is accepted.
  expect(screen.getByText(/^0:1[89]$/)).toBeTruthy();
  sleep(3600);
  await wait(1);
  expect(screen.getByText("Time's up")).toBeTruthy();
  await wait(6);
  expect(screen.queryByText("Time's up")).toBeNull();
});

it('leaves a new run alone once the notice of the last one has been closed', async () => {
  open();
  await start('0:10');
  await wait(10);
  press('Close');
  await start('0:45');
  // Longer than the 6 seconds after which a notice is gone by itself, so a timeout left over from
  // the closed one would strike within this wait.
  await wait(7);
  expect(screen.getByText(/^0:3[78]$/)).toBeTruthy();
});

it('shows the same run on every screen of the workout, and after the app was closed', async () => {
  open();
  await start('1:00');
  await wait(12);
  screen.unmount();
  open();
  expect(screen.getByText('0:48')).toBeTruthy();

  // Another start of the app knows only what the phone has kept
  const kept = await RepositoryService.getTimerData(workoutSessionId);
  // An id not used before has no run in memory, so what appears must come from the repository.
  workoutSessionId += ' again';
  // Zero is a valid place to pause. A check for truth instead of null would take this run for a
  // running one, and the 5 seconds below would show.
  await RepositoryService.setTimerData(workoutSessionId, { ...kept!, isPausedAtSeconds: 0 });
  screen.unmount();
  open();
  await wait(5);
  expect(screen.getByText('1:00')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Play' })).toBeTruthy();
});

it('says nothing of a run that ended while nobody looked', async () => {
  open();
  await start('0:10');
  screen.unmount();
  sleep(60);
  open();
  await wait(1);
  expect(screen.queryByText("Time's up")).toBeNull();
  expect(screen.queryByText('0:00')).toBeNull();
  expect(await RepositoryService.getTimerData(workoutSessionId)).toBeUndefined();
});

it('offers the time of the exercise on screen', () => {
  open({ defaultDuration: 90 });
  press('Timer');
  expect(screen.getByRole('button', { name: 'Timer, 1:30' })).toBeTruthy();
  screen.rerender(<WorkoutTimer workoutSessionId={workoutSessionId} defaultDuration={1} />);
  press('Decrease');
  expect(screen.getByRole('button', { name: 'Timer, 0:01' })).toBeTruthy();
});

it('ends with its workout, also when the same session is trained again', async () => {
  const actions = (idCr: number) => (
    <RunningActions
      session={{ id: workoutSessionId, idCr } as WorkoutSession}
      page={{ physicalActivities: [{}] } as WorkoutItem}
      action="next"
      editable={false}
      submitting={false}
      disabled={false}
      onMark={() => {}}
    />
  );
  render(actions(1), { wrapper: BottomModalLayer });
  await start('1:00');
  // A paused run keeps its text, so 1:00 can't vanish below just because the count went on.
  press('Pause');
  expect(screen.getByText('1:00')).toBeTruthy();
  screen.rerender(actions(2));
  await wait(1);
  expect(screen.queryByText('1:00')).toBeNull();
});
