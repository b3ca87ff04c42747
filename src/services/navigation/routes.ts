import type { ParamListBase, RouteProp } from '@react-navigation/native';

import type { appointmentTypes } from '@/services/domain/calendar';
import type { AspirationMap, FacilityUserDetail } from '@/services/domain/contacts';
import type { Person } from '@/services/domain/person';
import type { StaffRole } from '@/services/domain/staff';
import type { OnDeleteGoBackToView, TaskTypes } from '@/services/domain/tasks';
import type { ValueOf } from '@/services/domain/tables';
import type { IdCr, InProgressWorkout, PlannedSessionId, WorkloadType } from '@/services/domain/training';

import type { SearchListParams } from './searchListParams';

export type { SearchListParams } from './searchListParams';

// Every screen of the app with its parameters. The navigators, the helpers of `NavigationService` and the
// screens' own props are typed from these tables (as types, since the navigation library takes no interfaces).

/** "YYYYMMDD", as the platform gave it. */
type PartitionDate = string | number;

/** An exercise picked in the library, and the place in the workout that it takes. */
type PhysicalActivityToAdd = { id: string; position: number };

type Membership = NonNullable<NonNullable<FacilityUserDetail['facilityData']>['membership']>;

/** A move to a navigator names the screen inside it. */
export type ScreenOf<Routes> = {
  [Name in keyof Routes]: { screen: Name; params?: Routes[Name] };
}[keyof Routes];

export type SignedOutRoutes = {
  login: { sessionExpired?: boolean } | undefined;
  permissions: { returnTo: 'loginToFacility' };
  loginToFacility: { switchFacility: boolean };
  changePassword: { username: string };
};

export type TabRoutes = {
  todo: undefined;
  calendar: undefined;
  contacts: undefined;
  conversations: undefined;
  more: undefined;
};

/** The member's running workout, or a session of their programme. */
type EditWorkoutItemsParams = {
  userId?: string;
  inProgress?: boolean;
  /** Needed while the workout does not run. */
  workoutSessionId?: PlannedSessionId;
  /** The workout that runs. */
  idCr?: IdCr;
  title?: string;
  workloadType?: WorkloadType;
  /** 1 to 3 */
  expertiseLevel?: number;
  initialIndex?: number;
  physicalActivityToAdd?: PhysicalActivityToAdd;
  goToIndex?: number;
};

/** What was booked, and for whom: by that an appointment is found again which somebody has moved. */
export type BookedPeople = { serviceId?: string; userIds?: string[] };

export type EditActivityParams = BookedPeople & {
  /** A new activity. */
  contactId?: string;
  date?: Date | string;
  startTime?: Date;
  endTime?: Date;
  taskDone?: boolean;
  modalType?: 'performedWorkoutSession';
  defaultAppointmentCategoryType?: TaskTypes;
  defaultSubType?: string;
  defaultInstructions?: string;
  /** The open task that the new activity follows up. */
  scheduleActivityId?: string;
  force?: boolean;
  /** An existing one. */
  appointmentType?: ValueOf<typeof appointmentTypes>;
  id?: string;
  partitionDate?: PartitionDate;
  editDeletionGoBackTo?: OnDeleteGoBackToView;
  bookingId?: string;
};

export type MainRoutes = {
  home: undefined;
  contactDetail: { contactId: string };
  contactMembership: { membership: Membership };
  contactAspirations: { aspirations: AspirationMap };
  contactTasks: { contactId: string; userId: string };
  /** `isFromNotice`: it may be an activity of another facility. */
  taskDetail: { taskId: string; editDeletionGoBackTo?: OnDeleteGoBackToView; isFromNotice?: boolean };
  serviceDetail: BookedPeople & {
    id: string;
    partitionDate: PartitionDate;
    editDeletionGoBackTo?: OnDeleteGoBackToView;
    bookingId?: string;
    isFromNotice?: boolean;
  };
  editTask: EditActivityParams;
  classDetail: { id: string; partitionDate: PartitionDate };
  searchList: SearchListParams;
  switchFacility: { switchFacility: boolean };
  feedback: { userId: string };
  trainingprogramlibrary: { userId: string; showOverwriteWarning?: boolean };
  renewtrainingprogram: { userId: string };
  trainingprogramgeneraldata: { userId: string };
  trainingprogramassign: { trainingPlanId: string; userId: string; showOverwriteWarning?: boolean };
  usertrainingmandatorydata: {
    contactId?: string;
    goTo?: 'trainingProgramLibrary' | 'contactDetailStartFreeWorkout';
    hasTrainingProgram?: boolean;
    workloadType?: WorkloadType;
    expertiseLevel?: number;
  };
  selectrole: { contactId: string; roles: StaffRole[] };
  contactdata: { contactId: string; userId: string; editMode?: boolean; goBackToContactDetail?: boolean };
  taskscalendar: undefined;
  editStaffAvailability: { staffAvailabilityId: string } | undefined;
  conversationDetail: {
    id?: string;
    mainUserId?: string;
    /** As soon as the chat has been loaded. */
    contactId?: string;
    /** Whom the chat is with, as far as the opener knows. */
    person?: Person;
    showPushNotificationsOnExit?: boolean;
    canNavigateToContactDetail?: boolean;
  };
  settings: undefined;
  notifications: undefined;
  conversationattachmentview: { pictureUrl: string };
  logout: { sessionExpired?: boolean };
  contactTrainingProgram: { userId: string; contactId?: string };
  /** What the member is in the middle of, or else that session of their programme. */
  contactWorkoutSession: {
    userId: string;
    contactId: string;
    workoutSessionId?: PlannedSessionId;
    workloadType: WorkloadType;
    expertiseLevel: InProgressWorkout['expertiseLevel'];
    /** Unless it is known that there is none. */
    hasTrainingProgram?: boolean;
    inProgress?: boolean;
    physicalActivityToAdd?: PhysicalActivityToAdd;
  };
  editWorkoutItems: EditWorkoutItemsParams;
  editWorkoutItemsGroup: EditWorkoutItemsParams & { groupWorkoutItemIndex?: number };
  videoFullScreen: { url: string; repeat?: boolean; seekPosition?: number };
  contactTrainingProgramResults: { userId: string };
  contactPhysicalActivityHistory: { userId: string; physicalActivityId: string; modal?: boolean };
};

export type PerformedWorkoutItemsParams = {
  userId: string;
  /** Passed on as the platform gave it. */
  idCr: IdCr;
  partitionDate: PartitionDate;
  title?: string;
  initialIndex?: number;
  groupWorkoutItemIndex?: number;
};

export type PerformedWorkoutSessionRoutes = {
  performedWorkoutSessionSummary: {
    userId: string;
    partitionDate: PartitionDate;
    /** Passed on as the platform gave it. */
    idCr: string | number;
    closeInProgress?: boolean;
    contactId?: string;
    hasTp?: boolean;
  };
  performedWorkoutSessionWorkoutItems: PerformedWorkoutItemsParams;
  performedWorkoutSessionWorkoutItemsGroup: PerformedWorkoutItemsParams;
  contactPhysicalActivityHistory: { userId: string; physicalActivityId: string; modal?: boolean };
  performedWorkoutSessionScheduleAppointment: { contactId?: string; startTime?: Date; date?: Date };
  performedWorkoutSessionScheduleAppointmentSearchList: SearchListParams;
};

export type ContactNewTrainingProgramRoutes = {
  contactNewTrainingProgramFromScratchModal: {
    contactId: string;
    hasTp?: boolean;
    createFromWorkoutCacheKey?: string;
  };
};

/** The screens that slide up over the main stack. */
export type ModalRoutes = {
  performedWorkoutSessionModal: ScreenOf<PerformedWorkoutSessionRoutes>;
  addExerciseModal: {
    userId?: string;
    /** From 1. */
    position?: number;
    addToInProgressWorkout?: boolean;
    /** The workout that runs. */
    idCr?: IdCr;
    workloadType?: WorkloadType;
    expertiseLevel?: number;
  };
  addDoneExerciseModal: {
    userId: string;
    /** The workout for which it was chosen. */
    idCr?: IdCr;
    physicalActivityToAdd: PhysicalActivityToAdd;
    workloadType?: WorkloadType;
    expertiseLevel?: number;
  };
  /** An exercise of a session of the programme, at its position there; in a group, that of any of its rounds. */
  updatePhysicalActivityWorkloadsModal: {
    userId: string;
    workoutSessionId: PlannedSessionId;
    physicalActivityId: string;
    position: number;
  };
  contactNewTrainingProgramModal: ScreenOf<ContactNewTrainingProgramRoutes>;
};

export type SignedInRoutes = { main: ScreenOf<MainRoutes> | undefined } & ModalRoutes;

/** Whatever `goToView` can be asked for. */
export type AllRoutes = SignedOutRoutes & SignedInRoutes & MainRoutes & TabRoutes;

export type RouteName =
  keyof AllRoutes | keyof PerformedWorkoutSessionRoutes | keyof ContactNewTrainingProgramRoutes;

/** What a screen is given. */
export interface ScreenProps<Routes extends ParamListBase, Name extends keyof Routes> {
  route: RouteProp<Routes, Name>;
}
