import type { AccountNames } from './person';
/** The signed-in account. */
export interface SessionUser extends AccountNames {
  id: string;
}

/** `value` is JSON text. */
export interface StaffPreference {
  key: string;
  value: string;
}

/** What the signed-in staff member is in the current facility. */
export interface StaffContext {
  staffId: string;
  /** Values of the table `permissions`. */
  permissions: string[];
  /** Role ids, among them those of the table `roles`. */
  roles: string[];
  preferences: StaffPreference[];
  facilityData: AccountFacility;
  isAssignable?: boolean;
}

export interface AccountFacility {
  id: string;
  /** Its segment in the addresses of its calls. */
  url: string;
  name: string;
  logoUrl?: string;
  address?: string;
  zipCode?: string;
  city?: string;
  stateProvince?: string;
  /** A chain is no facility that one can work in. */
  isChain?: boolean;
}

/** Each member is absent while the session lacks it. */
export interface LoggedStaff {
  user?: SessionUser;
  staff?: StaffContext;
  facilities?: AccountFacility[];
}

export type FacilitySettings = Record<string, string>;
