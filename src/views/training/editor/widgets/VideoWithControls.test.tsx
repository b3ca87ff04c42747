/*
 * Tests the video controls, the bar within them and the full screen view against one fake player.
 * The tests read back what the components told that player, and send its events themselves through
 * the listeners it has collected. Time is faked as well, so the hiding of the controls can be
 * checked to a tenth of a second.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { getOrientation } from '@/device/orientation';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';

import { VideoFullScreen } from './VideoFullScreen';
import { VideoWithControls } from './VideoWithControls';

/**
 * One listener per event name. Registering again replaces the former, so an event reaches the one
 * added last.
 */
let mockListeners: Record<string, (event: object) => void> = {};
/**
 * Fails if nothing listens to that name, which also shows that the component has subscribed.
 */
const report = (name: string, event: object) => act(() => mockListeners[name]!(event));

/** The phone's player: it does what it is told, and reports what a test says. */
const mockPlayer = {
  currentTime: 0,
  duration: 60,
  playing: false,
  play() {
    this.playing = true;
  },
  pause() {
    this.playing = false;
  },
  addListener(name: string, listener: (event: object) => void) {
    mockListeners[name] = listener;
    return { remove: () => {} };
  },
};
// Jest moves this call above the imports and lets it refer to outer variables whose names begin
// with mock. The player is touched only when the hook runs, after it has been created.
jest.mock('expo-video', () => ({
  VideoView: () => null,
  useVideoPlayer: (_: string, setUp: (player: typeof mockPlayer) => void) => {
    // A state initialiser runs once per mounted component, so the set-up is not repeated on later
    // renders.
    jest.requireActual('react').useState(() => setUp(mockPlayer));
    return mockPlayer;
  },
}));

const address = 'https://films.example/squat.mp4';
const close = jest.fn();
const film = <VideoWithControls source={address} repeat onClose={close} />;
const press = (name: string) => fireEvent.press(screen.getByLabelText(name));
const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

// The player is shared by all tests, so its position has to be put back.
beforeEach(() => {
  jest.useFakeTimers();
  mockPlayer.currentTime = 0;
});

it('hides its controls six seconds after they were last used', () => {
  render(film);
  expect(mockPlayer).toMatchObject({ playing: true, loop: true, muted: false });
  // The press at 5 seconds starts the six anew: the controls are still there at 10.9 and gone at
  // 11.
  wait(5);
  press('Pause');
  expect(mockPlayer.playing).toBe(false);
  wait(5.9);
  expect(screen.getByLabelText('Play')).toBeTruthy();
  wait(0.1);
  expect(screen.queryByLabelText('Play')).toBeNull();
  press('Video');
  expect(screen.getByLabelText('Play')).toBeTruthy();
  press('Video');
  expect(screen.queryByLabelText('Play')).toBeNull();
});

it('follows the finger on its bar, and plays on only if it did before', () => {
  render(film);
  // The bar learns the total length with this event, so it has to come before any touch.
  report('timeUpdate', { currentTime: 30, bufferedPosition: 45 });
  const bar = screen.getByRole('slider');
  expect(bar).toHaveAccessibilityValue({ now: 30, max: 60 });
  // No layout happens in a test, and without a width the bar ignores touches.
  fireEvent(bar, 'layout', { nativeEvent: { layout: { width: 200 } } });

  const slide = (from: number, to: number) => {
    fireEvent(bar, 'responderGrant', { nativeEvent: { locationX: from } });
    expect(mockPlayer.playing).toBe(false);
    fireEvent(bar, 'responderMove', { nativeEvent: { locationX: to } });
    fireEvent(bar, 'responderRelease');
  };
  // 150 of 200 is three quarters of 60 seconds, which is 45.
  slide(100, 150);
  expect(mockPlayer).toMatchObject({ currentTime: 45, playing: true });
  press('Pause');
  // 400 would be 120 seconds and is held at the end, 60. As it was paused before, it stays paused.
  slide(150, 400);
  expect(mockPlayer).toMatchObject({ currentTime: 60, playing: false });
});

it('makes room for the picture when it cannot be loaded, and says so', () => {
  const tell = jest.spyOn(NotificationService, 'showGeneralFailure').mockImplementation();
  render(film);
  report('statusChange', { status: 'loading' });
  expect(close).not.toHaveBeenCalled();
  report('statusChange', { status: 'error', error: { message: 'No connection' } });
  expect(close).toHaveBeenCalled();
  expect(tell).toHaveBeenCalled();
});

it('goes on over the whole screen, which lies on its side until it is left', async () => {
  const open = jest.spyOn(NavigationService, 'goToVideoFullScreen').mockImplementation(() => {});
  render(film);
  mockPlayer.currentTime = 12.4;
  press('Full screen');
  const params = { url: address, repeat: true, seekPosition: 12.4 };
  expect(open).toHaveBeenCalledWith(params);

  // Back to 0, so that the 12.4 found below can come only from the route.
  mockPlayer.currentTime = 0;
  render(<VideoFullScreen route={{ key: 'video', name: 'videoFullScreen', params }} />);
  // Lets the promises of the orientation lock settle; the video is not mounted before that.
  await act(async () => {});
  expect(screen.getByLabelText('Exit full screen')).toBeTruthy();
  expect(mockPlayer.currentTime).toBe(12.4);
  expect(await getOrientation()).toBe('LANDSCAPE-LEFT');
  // Leaves the view rendered last, the full screen, whose clean-up locks portrait again.
  screen.unmount();
  expect(await getOrientation()).toBe('PORTRAIT');
});
