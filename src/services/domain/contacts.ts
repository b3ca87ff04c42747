import type { AccountNames } from './person';
import type { ValueOf } from './tables';

export const contactStatus = {
  lead: 'Lead',
  prospect: 'Prospect',
  exMember: 'ExMember',
  member: 'Member',
} as const;
export type ContactStatus = ValueOf<typeof contactStatus>;

export const dropOutRiskLevels = { low: 'Low', medium: 'Medium', high: 'High' } as const;
export type DropOutRiskLevel = ValueOf<typeof dropOutRiskLevels>;

export const genderTypes = { m: 'M', f: 'F', o: 'O' } as const;
export type GenderType = ValueOf<typeof genderTypes>;

export const searchContactsSortFields = {
  name: 'FullName',
  lastVisit: 'VisitTime',
  lastInteraction: 'LastInteractionDate',
  dropOutRisk: 'DropOutRisk',
} as const;
export type SearchContactsSortField = ValueOf<typeof searchContactsSortFields>;

export const searchContactsGroupsLogicTypes = { and: 'AND', or: 'OR' } as const;
export type SearchContactsGroupsLogicType = ValueOf<typeof searchContactsGroupsLogicTypes>;

/** By it a group gets its icon. */
export const ContactGroupType = {
  Manual: 'Manual',
  Automatic: 'Automatic',
  Pay: 'Pay',
  AI: 'AI',
} as const;
export type ContactGroupType = ValueOf<typeof ContactGroupType>;

/** The kinds of contact group that the app tells apart on the wire; there are others. */
export const groupTypes = { pay: 'Pay', aiBased: 'AiBased', quickFilter: 'QuickFilter' } as const;

export const privacySettings = { notVisible: 'notvisible', visible: 'visible' } as const;

export const profilePrivacySettingKeys = {
  kvcPrivacyVisibility: 'kvc_privacy_visibility',
} as const;

export const profilePushNotificationSettingKeys = {
  kvcPushNotificationClasses: 'kvc_pushnotification_classes',
  kvcPushNotificationCoaches: 'kvc_pushnotification_coaches',
  kvcPushNotificationChallenges: 'kvc_pushnotification_challenges',
  kvcPushNotificationPersonalRecord: 'kvc_pushnotification_personalrecord',
  kvcPushNotificationAppointment: 'kvc_pushnotification_appointment',
} as const;

export const profileEmailNotificationSettingKeys = {
  kvcEmailNotificationClasses: 'kvc_emailnotification_classes',
  kvcEmailNotificationChallenges: 'kvc_emailnotification_challenges',
  kvcEmailNotificationPersonalRecord: 'kvc_emailnotification_personalrecord',
  kvcEmailNotificationAppointment: 'kvc_emailnotification_appointment',
  kvcEmailNotificationWeeklySummary: 'kvc_weekly_notification_email',
} as const;

/** One contact as the contact searches return it. */
export interface FacilityUserItem extends AccountNames {
  /** The contact's id in this facility. */
  facilityUserId: string;
  /** The id of the contact's account on the platform. */
  userId: string;
  nickName?: string;
  /** Empty when the contact has no account. */
  username?: string;
  /** Shown in preference to `pictureUrl`. */
  facilityUserPictureUrl?: string;
  /** "YYYY-MM-DD" */
  birthDate?: string;
  inclusiveGender?: GenderType;
  gender?: GenderType;
  status?: ContactStatus;
  dorLevel?: DropOutRiskLevel;
  isNew?: boolean;
  isInFacility?: boolean;
  /** "YYYY-MM-DD HH:mm:ssZ" */
  lastVisitDate?: string;
  /** "YYYY-MM-DD HH:mm:ssZ" */
  lastInteractionDate?: string;
  tasksToDo?: number;
  /** "YYYY-MM-DD" */
  guestPassEndDay?: string;
  levelOfInterest?: { levelOfInterest?: string };
  mobilePhoneNumber?: string;
  phoneNumber?: string;
  /** Known to the contact's summary only. */
  isEmailValid?: boolean;
}

export interface AssignedStaff extends AccountNames {
  staffId: string;
  roleId: string;
  roleName?: string;
  isCoach?: boolean;
}

export interface AssignedGroup {
  id: number;
  name: string;
  groupType?: string;
  isChain?: boolean;
  isAutomatic?: boolean;
  /** YYYYMMDD */
  assignedOn?: number;
}

export interface PrivacyCheck {
  key: string;
  accepted?: boolean;
  userIdWhoDidItDisplayName?: string;
  /** YYYYMMDD */
  doneOn?: number;
}

/** Everything that the facility knows of one contact. */
export interface FacilityUserDetail {
  id: string;
  user: AccountNames & {
    id: string;
    nickName?: string;
    /** "YYYY-MM-DD" */
    birthDate?: string;
    inclusiveGender?: GenderType;
    isEmailValid?: boolean;
    accountUsername?: string;
    languageId?: string;
    measurementSystem?: string;
    mobilePhoneNumber?: string;
    phoneNumber?: string;
    address1?: string;
    address2?: string;
    city?: string;
    stateProvince?: string;
    zipCode?: string;
    countryId?: string;
    timeZoneId?: string;
  };
  accountDomain?: string;
  status?: ContactStatus;
  isNew?: boolean;
  isInFacility?: boolean;
  dorLevel?: DropOutRiskLevel;
  tasksToDo?: number;
  facilityUserPictureUrl?: string;
  externalId?: string;
  /** "YYYY-MM-DD HH:mm:ss", as the next three; the last visit may carry an offset. */
  lastInteractionDate?: string;
  lastVisitDate?: string;
  lastUpdateDate?: string;
  createdOn?: string;
  /** "YYYY-MM-DD" */
  joinedOn?: string;
  levelOfInterest?: { levelOfInterest?: string };
  source?: { name?: string };
  hasKelvoraAccount?: boolean;
  hasPrivateAccount?: boolean;
  hasThidPartiesAccount?: boolean;
  facilityData?: {
    notes?: string;
    coach?: { userId?: string };
    assignedStaffs?: AssignedStaff[];
    groups?: AssignedGroup[];
    /** Its days are "YYYY-MM-DD". */
    membership?: {
      boughtInFacilityId?: string;
      boughtInFacilityName?: string;
      description?: string;
      expiresOn?: string;
      memberSince?: string;
      startOn?: string;
      status?: string;
      statusDescription?: string;
    };
    guestPass?: {
      assignedBy?: string;
      /** "YYYY-MM-DD" */
      assignedOn?: string;
      /** YYYYMMDD */
      startDay?: number;
      /** YYYYMMDD */
      endDay?: number;
    };
    privacySettings?: {
      /** YYYYMMDD */
      lastUpdateOnUtc?: number;
      checks?: PrivacyCheck[];
    };
  };
}

/** A change of a contact: its groups, its staff or its personal data; an emptied list says so beside it. */
export interface ContactUpdate {
  groups?: number[];
  deleteAllAssignedGroups?: boolean;
  assignedStaffs?: { staffId: string; roleId: string }[];
  deleteAllAssignedStaffs?: boolean;
  notes?: string;
  firstName?: string;
  lastName?: string;
  nickName?: string;
  /** "YYYY-MM-DD", or empty. */
  birthDate?: string;
  /** Of this and the other ids, null stands for none. */
  gender?: string | null;
  address1?: string;
  address2?: string;
  zipCode?: string;
  city?: string;
  countryId?: string | null;
  email?: string;
  /** Both numbers with the country's prefix. */
  phoneNumber?: string;
  mobilePhoneNumber?: string;
  stateProvince?: string;
  languageId?: string | null;
  timezoneId?: string | null;
  measurementSystem?: string | null;
}

/** A contact's status, with dates read. */
export interface ContactSummary extends AccountNames {
  id: string;
  userId: string;
  nickName?: string;
  birthDate?: Date;
  gender?: GenderType;
  type?: ContactStatus;
  lastInteractionDate?: Date;
  lastVisitDate?: Date;
  isNew?: boolean;
  isInFacility?: boolean;
  dropOutRisk?: DropOutRiskLevel;
  tasksToDo?: number;
  guestPassEndDay?: Date;
  levelOfInterest?: string;
  accountUsername?: string;
  isEmailValid?: boolean;
}

export interface FacilityGroup {
  id: number;
  name: string;
  groupType?: string;
  isAutomatic?: boolean;
  isAvailable?: boolean;
  type: ContactGroupType;
}

/** Without a coach both are missing. */
export interface UserCoach {
  userId?: string;
  staffId?: string;
}

export interface UserPublicProfile {
  userId: string;
  maxHr?: number;
}

export interface AspirationMap {
  aspirations?: {
    aspirationType: string;
    name: string;
    /** In per cent. */
    value: number;
    htmlColor?: string;
    htmlFontColor?: string;
  }[];
  /** "YYYY-MM-DD HH:mm:ssZ" */
  lastUpdateDate?: string;
  mainAspiration?: string;
  secondaryAspiration?: string;
  balance?: number;
  fun?: number;
  move?: number;
  power?: number;
  shape?: number;
  sport?: number;
}
