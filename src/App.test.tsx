import 'react-native-gesture-handler/jestSetup';

import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { type RunningSandbox, startSandbox } from '../sandbox/server';
import { TestPhone } from '../sandbox/testing';
import { watchNetwork } from './services/repository/testing/watchNetwork';

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

/** The build settings are read when the app's modules load: that waits for the platform's address. */
const loadApp = () => ({
  ...jest.requireActual<typeof import('./ExtendedSplashScreen')>('./ExtendedSplashScreen'),
  ...jest.requireActual<typeof import('@/device/pushNotifications')>('@/device/pushNotifications.web'),
  ...jest.requireActual<typeof import('@/services/navigation/NavigationService')>(
    '@/services/navigation/NavigationService',
  ),
  ...jest.requireActual<typeof import('@/services/notifications/NotificationService')>(
    '@/services/notifications/NotificationService',
  ),
  ...jest.requireActual<typeof import('@/services/realtime/MessengerService')>(
    '@/services/realtime/MessengerService',
  ),
  ...jest.requireActual<typeof import('@/services/repository/RepositoryService')>(
    '@/services/repository/RepositoryService',
  ),
  ...jest.requireActual<typeof import('./AppService')>('./AppService'),
});

let sandbox: RunningSandbox;
let app: ReturnType<typeof loadApp>;

beforeAll(async () => {
  // The whole app runs: much happens on its own, between the steps of a test.
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false);
  sandbox = await startSandbox({ port: 0 });
  const at = (service: string) => `${sandbox.url}/platform/${service}`;
  globalThis.__BUILD_SETTINGS__ = {
    ENVIRONMENT: 'production',
    API_APP_ID: 'app',
    API_APP_NAME: 'app',
    API_URL: at('general'),
    API_URL_CORE: at('core'),
    API_URL_CALENDAR: at('calendar'),
    API_URL_BOOKING: at('booking'),
    API_URL_WORKOUT: at('workout'),
    API_URL_MESSENGER: at('messenger'),
    ONESIGNAL_APPID: 'push',
  };
  app = loadApp();
});

afterAll(() => sandbox.close());

let network: ReturnType<typeof watchNetwork>;
beforeEach(() => (network = watchNetwork()));

afterEach(async () => {
  app.MessengerService.removeChannel('Coach');
  await app.RepositoryService.logout();
  await network.settle();
  jest.restoreAllMocks();
  localStorage.clear();
});

const countAsked = (part: string) => network.sentTo(part).length;
const press = (element: ReactTestInstance) => act(async () => fireEvent.press(element));
const pressText = async (text: string) => press(await screen.findByText(text));

async function signIn(person: string, password = 'Training24!') {
  fireEvent.changeText(await screen.findByLabelText('Email'), `${person}@kelvora.example`);
  fireEvent.changeText(screen.getByLabelText('Password'), password);
  await press(screen.getByLabelText('Continue'));
}

/** On a phone that has answered the permissions prompt before. */
async function startToSignIn(person: string) {
  await app.RepositoryService.setDevicePromptedPermissions();
  render(<app.ExtendedSplashScreen />);
  await signIn(person);
}

const expectOpenChannel = () =>
  waitFor(() => expect(app.MessengerService.channels.Coach?.connectionState).toBe('Connected'));

async function expectOpenApp() {
  await screen.findByText('To do');
  await expectOpenChannel();
}

async function openApp(person = 'sofia.lindgren') {
  await startToSignIn(person);
  await pressText('Kelvora Club Riverside');
  await expectOpenApp();
}

test('from the sign-in form to the tabs; the prompt comes once a phone', async () => {
  render(<app.ExtendedSplashScreen />);
  await signIn('sofia.lindgren', 'wrong');
  await screen.findByRole('alert');
  expect(screen.getByLabelText('Email').props.value).toBe('sofia.lindgren@kelvora.example');

  // As hardware keyboards report Enter
  const answer = network.hold('/Login');
  const { onSubmitEditing } = screen.getByLabelText('Password').props;
  onSubmitEditing();
  onSubmitEditing();
  await waitFor(() => expect(screen.queryByLabelText('Continue')).toBeNull());
  answer();
  await screen.findByLabelText('Continue');
  expect(countAsked('/Login')).toBe(2);

  await signIn('sofia.lindgren');
  await screen.findByText('Notifications');
  expect(screen.queryByText('Continue')).toBeNull();
  await pressText('Notifications');
  await pressText('Continue');
  await pressText('Kelvora Club Riverside');
  await expectOpenApp();

  await act(async () => app.NavigationService.goToLogout());
  await signIn('sofia.lindgren');
  await screen.findByText('Choose facility');
});

test('an expired password is changed on the way in, also when the answer gets lost', async () => {
  await startToSignIn('priya.nair');
  const type = async (label: string, text: string) =>
    fireEvent.changeText(await screen.findByLabelText(label), text);
  await type('Current password', 'Training24!');
  await type('New password', 'Training25!');
  await type('Confirm password', 'training25!');
  await pressText('Change password and login');
  await screen.findByText('Confirmed password does not match new password');
  expect(countAsked('ChangePassword')).toBe(0);

  await type('Confirm password', 'Training25!');
  network.lose('ChangePassword');
  await pressText('Change password and login');
  await expectOpenApp();
  expect(countAsked('ChangePassword')).toBe(1);
});

test.each([
  ['henrik.dahl', 'You cannot access the application.'],
  ['lucia.romano', /^You can not log in because/],
])('%s is told why there is no way in', async (person, reason) => {
  await startToSignIn(person);
  if (person === 'lucia.romano') await pressText('Kelvora Club Riverside');
  await screen.findByText(reason);
});

/** Starts the app anew with the session that the last start left. */
async function startSignedIn({ prompted = false } = {}) {
  await app.AppService.init();
  await app.RepositoryService.login('sofia.lindgren@kelvora.example', 'Training24!', true);
  await app.RepositoryService.loginToFacility('riverside');
  app.RepositoryService.session.promptedPermissions = prompted;
  render(<app.ExtendedSplashScreen />);
}

test('a kept session whose prompt was never answered opens on the prompt, and then the app', async () => {
  await startSignedIn();
  await pressText('Notifications');
  await pressText('Continue');
  await expectOpenApp();
});

test('the push that opened the app leads to its screen', async () => {
  phonePush.open({ additionalData: { macroTopic: 'ProVisits', FacilityUserId: '7' } });
  await startSignedIn({ prompted: true });
  await waitFor(() => expect(app.NavigationService.getCurrentView()).toBe('contactDetail'));
  expect(app.NavigationService.navigationRef.current?.getCurrentRoute()?.params).toEqual({ contactId: '7' });
  await expectOpenChannel();
});

test('the app opens although the settings cannot be read, and saves no defaults over them', async () => {
  network.refuse('GetExtendedProfile');
  await openApp();
  await network.settle();
  expect(countAsked('SaveExtendedData')).toBe(0);
});

test('a refused switch of facility leaves everything as it was, live messages too', async () => {
  await openApp('nils.holm');
  await act(async () => app.NavigationService.goToSwitchFacility());
  await pressText('Kelvora Club Old Town Swim, Gym & Racket');
  await screen.findByText(/^You can not log in because/);
  await screen.findByText('Choose facility');
  await expectOpenChannel();
  expect(app.RepositoryService.getLoggedStaff().staff?.facilityData.name).toBe('Kelvora Club Riverside');
});

test('facilities that could not be had at the start are loaded when somebody wants to choose', async () => {
  await openApp();
  app.RepositoryService.session.facilities = undefined;
  const repair = network.refuse('GetMyAccountFacilities');
  await act(async () => app.NavigationService.goToSwitchFacility());
  await screen.findByText('Try again');
  repair();
  await pressText('Try again');
  await screen.findByText('Kelvora Club Old Town Swim, Gym & Racket');
});

test('after a switch the app starts afresh in the other facility', async () => {
  await openApp();
  await act(async () => app.NavigationService.goToSwitchFacility());
  await pressText('Kelvora Club Old Town Swim, Gym & Racket');
  await waitFor(() => expect(app.NavigationService.getCurrentView()).toBe('todo'));
  expect(app.RepositoryService.getLoggedStaff().staff?.facilityData.name).toMatch(/Old Town/);
  expect(app.NavigationService.navigationRef.current?.canGoBack()).toBe(false);
  await expectOpenChannel();
});

/** Behind the app's back. */
async function endSession() {
  const otherApp = new TestPhone(sandbox.url);
  otherApp.token = app.RepositoryService.session.token ?? '';
  await otherApp.post('general/application/other/Logout');
}

async function expectFormAfterExpiry() {
  await screen.findByText('The current session has expired. Please log in.');
  expect(screen.getAllByRole('alert')).toHaveLength(1);
  screen.getByLabelText('Email');
}

test('an expired session leads back to the form, which says so before anything else', async () => {
  await openApp();
  await endSession();
  app.NotificationService.showError('What was under way has failed.');
  await act(async () => void app.RepositoryService.getLoginStatus());
  await expectFormAfterExpiry();
});

test('a session that expires on the way in leads back to the form as well', async () => {
  await startToSignIn('sofia.lindgren');
  await screen.findByText('Choose facility');
  await endSession();
  await pressText('Kelvora Club Riverside');
  await expectFormAfterExpiry();
});

test('a kept session that expires while the prompt shows does not open the app', async () => {
  await startSignedIn();
  await pressText('Notifications');
  await endSession();
  await act(async () => void app.RepositoryService.getLoginStatus());
  await pressText('Continue');
  await expectFormAfterExpiry();
});

test('a sign-out ends on the form whatever fails on the way', async () => {
  await openApp();
  network.refuse('Logout');
  const deleteTags = jest.spyOn(app.pushNotifications, 'deleteTags').mockImplementationOnce(() => {
    throw new Error('No push service');
  });
  await act(async () => app.NavigationService.goToLogout());
  await screen.findByLabelText('Email');
  expect(deleteTags).toHaveBeenCalled();
  expect(screen.queryByText('The current session has expired. Please log in.')).toBeNull();
});
