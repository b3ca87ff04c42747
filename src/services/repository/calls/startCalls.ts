import type { LoggedStaff } from '@/services/domain/session';
import { LoggingService } from '@/services/LoggingService';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { platform, type PlatformConfiguration } from '@/services/repository/platform';
import { SessionService } from '@/services/repository/SessionService';

import { loggedStaffCalls } from './loggedStaffCalls';
import { sessionCalls } from './sessionCalls';

interface StartOptions extends PlatformConfiguration {
  /** Runs when the session kept on the phone stands again. */
  onSessionRestored?: (staff: LoggedStaff) => void;
}

export const startCalls = {
  /** Once, before any other operation. False when something unforeseen went wrong; nobody is signed in then. */
  async init({ onSessionRestored, ...configuration }: StartOptions): Promise<boolean> {
    const session = new SessionService();
    await session.init();
    platform.configure(configuration, session);
    try {
      const { token, facilityUrl } = session;
      if (!token || !facilityUrl) await session.clear();
      else if (await platform.withinTime(10_000, () => restoreSession(facilityUrl)))
        onSessionRestored?.(loggedStaffCalls.getLoggedStaff());
      return true;
    } catch (error) {
      LoggingService.error(error);
      await session.clear();
      return false;
    }
  },
};

/** Where a call fails, the session stays as the calls left it: without a network nobody is signed out for good. */
async function restoreSession(facilityUrl: string): Promise<boolean> {
  const { session } = platform;
  const answers = await Promise.all([restoreAccount(), sessionCalls.loginToFacility(facilityUrl)]);
  session.promptedPermissions = await sessionCalls.getDevicePromptedPermissions();
  if (answers.some((response) => response.hasErrors()) || !session.isUserLoggedIn()) return false;

  session.keepUserLoggedIn = true;
  if (session.token) await session.setToken(session.token);
  return true;
}

/** The facilities can be asked for as soon as the user is known, and again when somebody wants to choose. */
async function restoreAccount(): Promise<ApiResponse> {
  const user = await sessionCalls.restoreLoggedStaff();
  if (!user.hasErrors()) await sessionCalls.restoreLoggedStaffFacilities();
  return user;
}
