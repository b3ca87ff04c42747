import { RepositoryService } from '@/services/repository/RepositoryService';

/** For tests: starts the real client against a running sandbox, as the app does at every launch. */
export function connectTo(sandboxUrl: string, onSessionExpired?: () => void): Promise<boolean> {
  const at = (service: string) => `${sandboxUrl}/platform/${service}`;
  return RepositoryService.init({
    apiAppId: 'test-app',
    apiAppName: 'Test',
    apiUrl: at('general'),
    apiUrlCore: at('core'),
    apiUrlCalendar: at('calendar'),
    apiUrlBooking: at('booking'),
    apiUrlMessenger: at('messenger'),
    apiUrlWorkout: at('workout'),
    culture: 'en-GB',
    devicePlatform: 'android',
    appVersion: '1.0.0',
    onSessionExpired,
  });
}

/** For tests: signs a person of the sandbox in, first.last, and on to one of their facilities. */
export async function signInTo(sandboxUrl: string, person = 'sofia.lindgren', facilityUrl = 'riverside') {
  await connectTo(sandboxUrl);
  await RepositoryService.login(`${person}@kelvora.example`, 'Training24!', true);
  return RepositoryService.loginToFacility(facilityUrl);
}
