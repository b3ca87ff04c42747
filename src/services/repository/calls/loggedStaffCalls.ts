import type { AccountFacility, LoggedStaff } from '@/services/domain/session';
import { permissions } from '@/services/domain/staff';
import { platform, signedIn } from '@/services/repository/platform';

/** A malformed staff record is a fault of the platform's, which the message names. */
function orFail<Result>(what: string, read: () => Result): Result {
  try {
    return read();
  } catch (cause) {
    throw new Error(`Error getting logged user ${what}: `, { cause });
  }
}

function worksInFacilityWith(permission: string): boolean {
  const facility = platform.session.staff?.facilityData;
  return !!facility && loggedStaffCalls.loggedStaffHasPermission(permission) && !facility.isChain;
}

/** Who is signed in and what they may do: answered from the session, without a call. */
export const loggedStaffCalls = {
  isUserLoggedIn: (): boolean => platform.session.isUserLoggedIn(),

  hasUserBeenPromptedForPermissions: (): boolean => platform.session.hasUserBeenPromptedForPermissions(),

  getLoggedStaff(): LoggedStaff {
    const { user, staff, facilities } = platform.session;
    return { user, staff, facilities };
  },

  getLoggedStaffId: (): string => signedIn.staffId,

  /** The facilities that one can work in: chains are none. */
  getLoggedUserFacilities: (): AccountFacility[] =>
    (platform.session.facilities ?? []).filter((facility) => !facility.isChain),

  /** `permission` is a value of the table `permissions`. */
  loggedStaffHasPermission(permission: string): boolean {
    const { staff } = platform.session;
    return !!staff && orFail(`permission ${permission}`, () => staff.permissions.includes(permission));
  },

  loggedStaffHasRole(roleId: string): boolean {
    const { staff } = platform.session;
    return !!staff && orFail(`role ${roleId}`, () => staff.roles.includes(roleId));
  },

  /** Without it the messenger's "Coach" channel stays closed. */
  loggedStaffCanSendAndReceiveCoachMessages: (): boolean => worksInFacilityWith(permissions.manageCoach),

  loggedStaffCanSendContactCoachMessages: (): boolean => worksInFacilityWith(permissions.manageMemberCoach),

  /** A preference as it was at the sign-in to the facility, or as saved since. */
  getLoggedStaffPreference<Value>(key: string): Value | undefined {
    const { staff } = platform.session;
    return orFail(`preference ${key}`, () => {
      const preference = staff?.preferences.find((one) => one.key === key);
      return preference && JSON.parse(preference.value);
    });
  },
};
