/*
 * Gives the screen changes typed functions, which all end in `goToView` of the base class. Screens
 * inside `main` go through `goToMain`, which nests the screen's name and parameters in those of
 * `main`; the others name a top-level route directly. Where a route's parameters are handed on
 * whole, small factories build the function; elsewhere it puts them together from its arguments.
 * Until the navigator is ready, a plain move is dropped and only a reset is kept for later. The
 * state behind this lives in the one instance exported at the end.
 */
import type { AppointmentType } from '@/services/domain/calendar';
import type { OnDeleteGoBackToView } from '@/services/domain/tasks';

import { AppNavigator } from './AppNavigator';
import type {
  AllRoutes,
  BookedPeople,
  ContactNewTrainingProgramRoutes,
  EditActivityParams,
  MainRoutes,
  ModalRoutes,
  PerformedWorkoutSessionRoutes,
} from './routes';
import type { SearchListEntry, SearchListParams } from './searchListParams';

/**
 * Takes undefined out of a route's parameters, so that a function built by `toMain` can't be
 * called without them, even where the route itself would allow it.
 */
type Params<Routes, Name extends keyof Routes> = NonNullable<Routes[Name]>;
type PartitionDate = MainRoutes['classDetail']['partitionDate'];

/** The one way in which the app's own code changes screens: one function for each, by area. */
class Destinations extends AppNavigator {
  private goToMain<Name extends keyof MainRoutes>(
    screen: Name,
    params?: MainRoutes[Name],
    merge = false,
  ): void {
    // The nested `screen` is also the name that the tabs are told: a move to `taskDetail` is
    // published as `taskDetail`, not as `main`. Reset is fixed to false, so a move asked for
    // before the screens are drawn is lost, not made up for later. The cast is needed because the
    // compiler can't tie a generic `screen` to its own `params`.
    this.goToView('main', { screen, params } as AllRoutes['main'], false, merge);
  }

  // For screens that are opened with the parameters of their route as they are

  private toMain<Name extends keyof MainRoutes>(screen: Name, merge = false) {
    // The arrow keeps `this`, so the built function can be handed on as a bare callback. The
    // fields below may call the factory while the object is being built, because methods stand on
    // the prototype by then.
    return (params: Params<MainRoutes, Name>): void => this.goToMain(screen, params, merge);
  }

  private toModal<Name extends keyof ModalRoutes>(name: Name) {
    return (params: AllRoutes[Name]): void => this.goToView(name, params);
  }

  /**
   * Like `toMain`, but nests the screen in `performedWorkoutSessionModal` and has no merge.
   */
  private toPerformed<Name extends keyof PerformedWorkoutSessionRoutes>(screen: Name) {
    type Modal = ModalRoutes['performedWorkoutSessionModal'];
    return (params: PerformedWorkoutSessionRoutes[Name]): void =>
      this.goToView('performedWorkoutSessionModal', { screen, params } as Modal);
  }

  // Signing in and out

  readonly goToLoginToFacility = () => this.goToView('loginToFacility', { switchFacility: false });
  readonly goToChangePassword = (username: string) => this.goToView('changePassword', { username });
  /**
   * With `reset`, a call that comes too early is remembered and made once the screens are ready; a
   * later early reset replaces it. Without `reset` such a call does nothing.
   */
  readonly goToPermissions = (reset = false, returnTo: 'loginToFacility' = 'loginToFacility') =>
    this.goToView('permissions', { returnTo }, reset);
  readonly goToHome = (reset = false) => this.goToView('home', {}, reset);
  /**
   * Stays inside `main` and sets the flag to true, whereas `goToLoginToFacility` leads to a
   * top-level route with the same flag off.
   */
  readonly goToSwitchFacility = () => this.goToMain('switchFacility', { switchFacility: true });

  // Contacts

  readonly goToContactDetail = (contactId: string) => this.goToMain('contactDetail', { contactId });
  readonly goToContactMembership = (membership: MainRoutes['contactMembership']['membership']) =>
    this.goToMain('contactMembership', { membership });
  readonly goToContactAspirations = (aspirations: MainRoutes['contactAspirations']['aspirations']) =>
    this.goToMain('contactAspirations', { aspirations });
  readonly goToContactTasks = (contactId: string, userId: string) =>
    this.goToMain('contactTasks', { contactId, userId });
  readonly goToContactData = (
    contactId: string,
    userId: string,
    editMode?: boolean,
    goBackToContactDetail?: boolean,
  ) => this.goToMain('contactdata', { contactId, userId, editMode, goBackToContactDetail });
  readonly goToSelectRole = (contactId: string, roles: MainRoutes['selectrole']['roles']) =>
    this.goToMain('selectrole', { contactId, roles });

  // Activities

  readonly goToTaskDetail = (
    taskId: string,
    editDeletionGoBackTo?: OnDeleteGoBackToView,
    isFromNotice?: boolean,
  ) => this.goToMain('taskDetail', { taskId, editDeletionGoBackTo, isFromNotice });
  /**
   * `known` is spread last: left out, it adds no keys, and given, its values win over equal names
   * before it.
   */
  readonly goToServiceDetail = (
    id: string,
    partitionDate: PartitionDate,
    editDeletionGoBackTo?: OnDeleteGoBackToView,
    bookingId?: string,
    known?: BookedPeople & { isFromNotice?: boolean },
  ) => this.goToMain('serviceDetail', { id, partitionDate, editDeletionGoBackTo, bookingId, ...known });
  readonly goToClassDetail = (id: string, partitionDate: PartitionDate) =>
    this.goToMain('classDetail', { id, partitionDate });
  /**
   * Opens the same `editTask` route as `goToEditTask`, but sets no `id` or `appointmentType`
   * itself. Whatever `extra` holds overrides the arguments before it, `taskDone` included.
   */
  readonly goToAddTask = (
    contactId?: string,
    date?: Date | string,
    startTime?: Date,
    endTime?: Date,
    taskDone = false,
    extra?: EditActivityParams,
  ) => this.goToMain('editTask', { contactId, date, startTime, endTime, taskDone, ...extra });
  readonly goToEditTask = (
    appointmentType: AppointmentType,
    id: string,
    partitionDate?: PartitionDate,
    editDeletionGoBackTo?: OnDeleteGoBackToView,
    bookingId?: string,
    booked?: BookedPeople,
  ) => {
    const address = { id, partitionDate, bookingId, ...booked };
    this.goToMain('editTask', { appointmentType, editDeletionGoBackTo, ...address });
  };
  readonly goToTasksCalendar = () => this.goToMain('taskscalendar');

  /**
   * An ordinary method, unlike the arrow fields around it: it has to be called on its object and
   * loses `this` when passed on bare.
   */
  goToSearchList<Entry extends SearchListEntry>(params: SearchListParams<Entry>): void {
    // The route knows the parameters only in their general form, so the cast drops `Entry`.
    // Callers are still checked against their own entry type by the signature.
    this.goToMain('searchList', params as unknown as SearchListParams);
  }

  // The staff member's own pages

  readonly goToFeedback = (userId: string) => this.goToMain('feedback', { userId });
  readonly goToNotifications = () => this.goToMain('notifications');
  readonly goToSettings = () => this.goToMain('settings');
  readonly goToAddStaffAvailability = () => this.goToMain('editStaffAvailability');
  /**
   * Leads to the same route as `goToAddStaffAvailability`; only the id tells editing from adding.
   */
  readonly goToEditStaffAvailability = (staffAvailabilityId: string) =>
    this.goToMain('editStaffAvailability', { staffAvailabilityId });

  // Conversations

  readonly goToConversationDetail = this.toMain('conversationDetail');
  readonly goToConversationAttachmentView = (pictureUrl: string) =>
    this.goToMain('conversationattachmentview', { pictureUrl });

  // Training

  readonly goToTrainingProgramLibrary = (userId: string, showOverwriteWarning = false) =>
    this.goToMain('trainingprogramlibrary', { userId, showOverwriteWarning });
  readonly goToRenewTrainingProgram = (userId: string) => this.goToMain('renewtrainingprogram', { userId });
  readonly goToTrainingProgramGeneralData = (userId: string) =>
    this.goToMain('trainingprogramgeneraldata', { userId });
  readonly goToTrainingProgramAssign = (
    trainingPlanId: string,
    userId: string,
    showOverwriteWarning = false,
  ) => this.goToMain('trainingprogramassign', { trainingPlanId, userId, showOverwriteWarning });
  readonly goToContactTrainingProgramResults = (userId: string) =>
    this.goToMain('contactTrainingProgramResults', { userId });
  readonly goToUserTrainingMandatoryData = this.toMain('usertrainingmandatorydata');
  readonly goToContactTrainingProgram = this.toMain('contactTrainingProgram');
  readonly goToContactWorkoutSession = this.toMain('contactWorkoutSession');
  /**
   * Shares its route with the two functions below, but leaves merge off, while they turn it on.
   */
  readonly goToEditWorkoutItems = this.toMain('editWorkoutItems');
  /** Hands a picked exercise to the workout editor that lies below. */
  readonly goToEditWorkoutItemsAddExercise = this.toMain('editWorkoutItems', true);
  /** Returns to the workout editor that lies below, at another of its pages. */
  readonly goToEditWorkoutItemsIndex = this.toMain('editWorkoutItems', true);
  readonly goToEditWorkoutItemsGroup = this.toMain('editWorkoutItemsGroup');
  readonly goToVideoFullScreen = this.toMain('videoFullScreen');
  readonly goToContactPhysicalActivityHistory = this.toMain('contactPhysicalActivityHistory');

  // Modal routes

  readonly goToPerformedWorkoutSessionSummaryModal = this.toPerformed('performedWorkoutSessionSummary');
  readonly goToPerformedWorkoutSessionWorkoutItemsModal = this.toPerformed(
    'performedWorkoutSessionWorkoutItems',
  );
  readonly goToPerformedWorkoutSessionWorkoutItemsGroupModal = this.toPerformed(
    'performedWorkoutSessionWorkoutItemsGroup',
  );
  /**
   * A screen of this name exists under `main` too; this opens the one inside the modal. The tabs
   * are told the same name for both.
   */
  readonly goToPerformedWorkoutSessionPhysicalActivityHistoryModal = this.toPerformed(
    'contactPhysicalActivityHistory',
  );
  readonly goToPerformedWorkoutSessionScheduleAppointmentModal = this.toPerformed(
    'performedWorkoutSessionScheduleAppointment',
  );

  goToPerformedWorkoutSessionScheduleAppointmentSearchListModal<Entry extends SearchListEntry>(
    params: SearchListParams<Entry>,
  ): void {
    // The function is built and called on the spot, since a field made by `toPerformed` could not
    // carry the type parameter `Entry`.
    this.toPerformed('performedWorkoutSessionScheduleAppointmentSearchList')(
      params as unknown as SearchListParams,
    );
  }

  readonly goToContactNewTrainingProgramFromScratchModal = (
    params: ContactNewTrainingProgramRoutes['contactNewTrainingProgramFromScratchModal'],
  ) =>
    this.goToView('contactNewTrainingProgramModal', {
      screen: 'contactNewTrainingProgramFromScratchModal',
      params,
    });
  /**
   * These modals are routes of their own, so their parameters are passed as they are, without a
   * nested `screen`.
   */
  readonly goToAddExerciseModal = this.toModal('addExerciseModal');
  readonly goToAddDoneExerciseModal = this.toModal('addDoneExerciseModal');
  readonly goToUpdatePhysicalActivityWorkloadsModal = this.toModal('updatePhysicalActivityWorkloadsModal');
}

/**
 * Everyone has to share this instance: the navigation ref, the ready flag and a waiting reset are
 * kept on it, and a second one would stay unready and move nothing until it was set up itself.
 */
export const NavigationService = new Destinations();
