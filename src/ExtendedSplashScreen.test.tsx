/*
 * Breaks one condition of the start in each case, renders the start-up screen and waits for the
 * sentence that gives the reason.
 */
import { render, screen } from '@testing-library/react-native';

import { AnalyticsService } from '@/services/AnalyticsService';
import * as configuration from '@/services/ConfigurationService';
import { DeviceUtils } from '@/services/DeviceUtils';
import { I18nService } from '@/services/I18nService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { AppService } from './AppService';
import { ExtendedSplashScreen } from './ExtendedSplashScreen';

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

beforeEach(() => {
  // The flags live in a module-wide object and would outlast a case: a step whose flag is still
  // true is skipped, and breaking it would go unnoticed.
  AppService.i18nIsInitialized = false;
  AppService.repoIsInitialized = false;
  AppService.analyticsInitialized = false;
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(configuration, 'missingSettings').mockReturnValue([]);
});
afterEach(() => void jest.restoreAllMocks());

// The first case expects the sentence hard-coded in startErrorText, which differs by one letter
// from the translated one of the next two, so the match also proves which of them was shown.
test.each<[string, () => void, string]>([
  [
    'texts',
    () => jest.spyOn(I18nService, 'init').mockResolvedValue(false),
    'An error occured. Please try again.',
  ],
  [
    'the platform client',
    () => jest.spyOn(RepositoryService, 'init').mockRejectedValue(new Error('broken')),
    'An error occurred. Please try again.',
  ],
  [
    'analytics',
    () => jest.spyOn(AnalyticsService, 'init').mockResolvedValue(false),
    'An error occurred. Please try again.',
  ],
  [
    'a setting',
    () => jest.spyOn(configuration, 'missingSettings').mockReturnValue(['API_URL']),
    'This build lacks settings: API_URL',
  ],
  [
    'the protection of the phone',
    () => jest.spyOn(DeviceUtils, 'isRooted').mockResolvedValue(true),
    'You cannot access the application.',
  ],
])('without %s the app says why it does not start', async (_, breakStart, reason) => {
  // Has to come before the render, whose first effect already starts the services.
  breakStart();
  render(<ExtendedSplashScreen />);
  await screen.findByText(reason);
});
