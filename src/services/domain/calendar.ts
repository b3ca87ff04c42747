import type { AccountNames } from './person';
import type { DropOutRiskLevel } from './contacts';
import type { ValueOf } from './tables';

/** Tells a task from a booked service. */
export const appointmentTypes = { task: 'task', service: 'service' } as const;
export type AppointmentType = ValueOf<typeof appointmentTypes>;

export const calendarEventsTypes = { class: 'Class', service: 'Service' } as const;
export type CalendarEventsType = ValueOf<typeof calendarEventsTypes>;

/** Answers of the phone's calendar permission. */
export const nativeCalendarEventsAuthorizationResults = {
  denied: 'denied',
  restricted: 'restricted',
  authorized: 'authorized',
  undetermined: 'undetermined',
} as const;

/** Answers to the booking of a class. */
export const classBookingResults = {
  booked: 'Booked',
  failed: 'Failed',
  placeNotAvailable: 'PlaceNotAvailable',
  tooManyParticipants: 'ToMuchParticipants',
  userAddedToWaitingList: 'UserAddedToWaitingList',
} as const;
export type ClassBookingResult = ValueOf<typeof classBookingResults>;

/** Answers to leaving a class or its waiting list; there are others. */
export const classUnbookingResults = {
  failed: 'Failed',
  removed: 'Removed',
  userNotInWaitingList: 'UserNotInWaitingList',
} as const;

export const checkInResults = {
  checkedIn: 'CheckedIn',
  alreadyCheckedIn: 'AlreadyCheckedIn',
  checkInClosed: 'CheckInClosed',
  userNotExists: 'UserNotExists',
} as const;
export type CheckInResult = ValueOf<typeof checkInResults>;

/** Answers to the booking of a service; any other is a refusal. */
export const serviceBookingResults = {
  booked: 'Booked',
  userAlreadyBooked: 'UserAlreadyBooked',
  staffAlreadyBooked: 'StaffAlreadyBooked',
  failed: 'Failed',
} as const;

/** The rules that a booking check names when it refuses a contact. */
export const bookingRefusals = {
  noPermissions: 'NoPermissionsForUserException',
  /** Services only. */
  wrongPermissions: 'WrongPermissions',
  userNotHotOrMember: 'UserNotHotOrMember',
  noProductActive: 'NoProductActive',
  noUnits: 'NoUnits',
  noUnitsDay: 'NoUnitsDay',
  noUnitsWeek: 'NoUnitsWeek',
  noProductsCompatibleDate: 'NoProductsCompatibleDate',
  /** The last three: classes only. */
  activeBookingLimit: 'ActiveBookingLimit',
  dailyBookingLimit: 'DailyBookingLimit',
  bookingClosed: 'BookingClosed',
} as const;

export const staffAvailabilityWhoCanBookTypes = {
  allTrainers: 'AllTrainer',
  allTrainersAndMembers: 'AllTrainerAndMember',
} as const;
export type StaffAvailabilityWhoCanBook = ValueOf<typeof staffAvailabilityWhoCanBookTypes>;

/** Local clock times within one day. */
export interface DayTimes {
  startHour: number;
  startMinutes: number;
  endHour: number;
  endMinutes: number;
}

/** A participant of a class or service, or a member on a waiting list. */
export interface EventParticipant extends AccountNames {
  userId: string;
  participated?: boolean;
  /** Booked services only, like the risk. */
  facilityUserPictureUrl?: string;
  dorLevel?: DropOutRiskLevel;
  /** "YYYY-MM-DD HH:mm:ss" */
  checkedInOn?: string;
  /** "YYYY-MM-DD"; participants only. */
  joinedOn?: string;
  /** "YYYY-MM-DD HH:mm:ss"; waiting list only. */
  waitingFrom?: string;
  station?: string;
  notes?: string;
  bookedByStaffFirstName?: string;
  bookedByStaffLastName?: string;
}

/** What the calendar says of everything that takes place in it. */
interface PlacedEvent extends DayTimes {
  name: string;
  /** YYYYMMDD */
  partitionDate: number;
  maxParticipants?: number;
  pictureUrl?: string;
  liveEvent?: boolean;
}

/** One occurrence of a class in the timetable. */
export interface ClassEvent extends PlacedEvent {
  /** The class's id, with "_" and more behind it for an occurrence. */
  id: string;
  actualParticipants?: number;
  bookingAvailable?: boolean;
}

/** One appointment of a staff member, as the booking search gives it. */
export interface ServiceEvent extends PlacedEvent {
  serviceCatalogId: string;
  calendarEventId: string;
  calendarEventBookingId?: string;
  startDateTime?: string;
  endDateTime?: string;
  numberOfParticipants?: number;
  assignedTo?: string;
  staffId?: string;
  isSingleOccurrence?: boolean;
  participants?: EventParticipant[];
}

/** A staff member's appointment with its service's colour and its participants' names. */
export interface StaffEventItem extends ServiceEvent {
  /** The `calendarEventId`. */
  id: string;
  bookingId?: string;
  /** The service that was booked, under both names that screens read. */
  typeId: string;
  eventTypeId: string;
  actualParticipants: number;
  color?: string;
  participants: EventParticipant[];
}

/** One class or service event, read by its id. */
export interface CalendarEventDetail {
  eventTypeId?: string;
  name: string;
  room?: string;
  pictureUrl?: string;
  assignedTo?: string;
  assignedToDescription?: string;
  maxParticipants?: number;
  recurrence: DayTimes;
  notes?: string;
  instructions?: string;
  liveEvent?: boolean;
  participated?: boolean;
}

export interface CalendarEventParticipants {
  participants?: EventParticipant[];
  waitingList?: EventParticipant[];
}

/** One booked service as the booking service gives it. */
export interface PlatformServiceDetail extends PlacedEvent {
  calendarEventBookingId: string;
  staffId: string;
  serviceCatalogId: string;
  assignedToDescription?: string;
  notes?: string;
  instructions?: string;
  participated?: boolean;
  isSingleOccurrence?: boolean;
  participants?: EventParticipant[];
}

/** One booked service, with the members that the detail of any calendar event has. */
export interface ServiceDetail extends PlatformServiceDetail {
  bookingId: string;
  assignedTo: string;
  eventTypeId: string;
  recurrence: DayTimes & { startDate: number; endDate: number };
}

/** A service that the facility offers. */
export interface FacilityService {
  id: string;
  name: string;
  color?: string;
  owner?: string;
  canBeBookedByMembers?: boolean;
  isAvailable?: boolean;
  isEditable?: boolean;
  maxNumberOfParticipants?: number;
  roles?: { id: string }[];
  staffIds?: string[];
  allRoles?: boolean;
  /** In minutes. */
  duration?: number;
  pictureUrl?: string;
  bookingIntervalIsForStaff?: boolean;
}

/** The two settings are JSON texts of a `ClassSettings`. */
export interface FacilityClassSettings {
  useChainSettings?: boolean;
  chainSettings?: string;
  clubSettings?: string;
}

export interface ClassSettings {
  penalties?: { enabled?: boolean };
  booking?: {
    checkInEnabled?: boolean;
    checkInStartTimeInAdvanceValue?: number;
    /** "Days", "Hours"; anything else means minutes. */
    checkInStartTimeInAdvanceType?: string;
  };
}

export interface CanBookClassResult {
  /** "CanBook", or what stands against the booking. */
  statuses: string[];
  bookingAvailable?: boolean;
  bookingOpensOnMinutesInAdvance?: number;
  bookingHasWaitingList?: boolean;
  cancellationMinutesInAdvance?: number;
}

/** The calendar service names the booked event `serviceId`, the older booking `calendarEventId`. */
export interface ServiceBookingResult {
  result: string;
  serviceId?: string;
  calendarEventId?: string;
  calendarEventBookingId?: string;
}

/** A change of a booked service; only the notes go out when only they changed. */
export interface ServiceUpdate {
  bookingId: string;
  userId: string;
  date: Date;
  startTime: Date;
  endTime: Date;
  notes?: string;
  instructions?: string;
  doNotRefund?: boolean;
  contactNotes?: string;
  onlyNotesChanged?: boolean;
}

/** A free period of a staff member on one day. */
export interface StaffAvailabilityItem extends DayTimes {
  /** YYYYMMDD */
  partitionDate: number;
  /** None: all roles. */
  roleId?: string | null;
  /** None counts as true. */
  inFacility?: boolean;
  live?: boolean;
}

export interface StaffAvailabilityRecurrence extends DayTimes {
  /** YYYYMMDD */
  startDate: number;
  /** YYYYMMDD; the start again for a single day. */
  endDate: number;
  monday: boolean;
  tuesday: boolean;
  wednesday: boolean;
  thursday: boolean;
  friday: boolean;
  saturday: boolean;
  sunday: boolean;
}

/** When, where and as what a staff member can be booked. */
export interface StaffAvailability {
  /** Null for a new one. */
  id: string | null;
  staffId: string;
  /** None: all roles. */
  roleId?: string | null;
  /** None as long as nobody has been chosen. */
  whoCanBook?: StaffAvailabilityWhoCanBook;
  /** None counts as false. */
  live?: boolean;
  /** None counts as true. */
  inFacility?: boolean;
  recurrence: StaffAvailabilityRecurrence;
}
