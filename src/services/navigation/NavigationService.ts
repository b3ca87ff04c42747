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

type Params<Routes, Name extends keyof Routes> = NonNullable<Routes[Name]>;
type PartitionDate = MainRoutes['classDetail']['partitionDate'];

/** The one way in which the app's own code changes screens: one function for each, by area. */
class Destinations extends AppNavigator {
  private goToMain<Name extends keyof MainRoutes>(
    screen: Name,
    params?: MainRoutes[Name],
    merge = false,
  ): void {
    this.goToView('main', { screen, params } as AllRoutes['main'], false, merge);
  }

  // For screens that are opened with the parameters of their route as they are

  private toMain<Name extends keyof MainRoutes>(screen: Name, merge = false) {
    return (params: Params<MainRoutes, Name>): void => this.goToMain(screen, params, merge);
  }

  private toModal<Name extends keyof ModalRoutes>(name: Name) {
    return (params: AllRoutes[Name]): void => this.goToView(name, params);
  }

  private toPerformed<Name extends keyof PerformedWorkoutSessionRoutes>(screen: Name) {
    type Modal = ModalRoutes['performedWorkoutSessionModal'];
    return (params: PerformedWorkoutSessionRoutes[Name]): void =>
      this.goToView('performedWorkoutSessionModal', { screen, params } as Modal);
  }

  // Signing in and out

  goToLoginToFacility(): void {
    this.goToView('loginToFacility', { switchFacility: false });
  }

  goToChangePassword(username: string): void {
    this.goToView('changePassword', { username });
  }

  goToPermissions(reset = false, returnTo: 'loginToFacility' = 'loginToFacility'): void {
    this.goToView('permissions', { returnTo }, reset);
  }

  goToHome(reset = false): void {
    this.goToView('home', {}, reset);
  }

  goToSwitchFacility(): void {
    this.goToMain('switchFacility', { switchFacility: true });
  }

  // Contacts

  goToContactDetail(contactId: string): void {
    this.goToMain('contactDetail', { contactId });
  }

  /** Returns to the contact that lies below. */
  goBackToContactDetail(): void {
    this.goToMain('contactDetail');
  }

  goToContactMembership(membership: MainRoutes['contactMembership']['membership']): void {
    this.goToMain('contactMembership', { membership });
  }

  goToContactAspirations(aspirations: MainRoutes['contactAspirations']['aspirations']): void {
    this.goToMain('contactAspirations', { aspirations });
  }

  goToContactTasks(contactId: string, userId: string): void {
    this.goToMain('contactTasks', { contactId, userId });
  }

  goToContactData(
    contactId: string,
    userId: string,
    editMode?: boolean,
    goBackToContactDetail?: boolean,
  ): void {
    this.goToMain('contactdata', { contactId, userId, editMode, goBackToContactDetail });
  }

  goToSelectRole(contactId: string, roles: MainRoutes['selectrole']['roles']): void {
    this.goToMain('selectrole', { contactId, roles });
  }

  // Activities

  goToTaskDetail(taskId: string, editDeletionGoBackTo?: OnDeleteGoBackToView, isFromNotice?: boolean): void {
    this.goToMain('taskDetail', { taskId, editDeletionGoBackTo, isFromNotice });
  }

  goToServiceDetail(
    id: string,
    partitionDate: PartitionDate,
    editDeletionGoBackTo?: OnDeleteGoBackToView,
    bookingId?: string,
    known?: BookedPeople & { isFromNotice?: boolean },
  ): void {
    this.goToMain('serviceDetail', { id, partitionDate, editDeletionGoBackTo, bookingId, ...known });
  }

  goToClassDetail(id: string, partitionDate: PartitionDate): void {
    this.goToMain('classDetail', { id, partitionDate });
  }

  goToAddTask(
    contactId?: string,
    date?: Date | string,
    startTime?: Date,
    endTime?: Date,
    taskDone = false,
    extra?: EditActivityParams,
  ): void {
    this.goToMain('editTask', { contactId, date, startTime, endTime, taskDone, ...extra });
  }

  goToEditTask(
    appointmentType: AppointmentType,
    id: string,
    partitionDate?: PartitionDate,
    editDeletionGoBackTo?: OnDeleteGoBackToView,
    bookingId?: string,
    booked?: BookedPeople,
  ): void {
    const address = { id, partitionDate, bookingId, ...booked };
    this.goToMain('editTask', { appointmentType, editDeletionGoBackTo, ...address });
  }

  goToTasksCalendar(): void {
    this.goToMain('taskscalendar');
  }

  goToSearchList<Entry extends SearchListEntry>(params: SearchListParams<Entry>): void {
    this.goToMain('searchList', params as unknown as SearchListParams);
  }

  // The staff member's own pages

  goToFeedback(userId: string): void {
    this.goToMain('feedback', { userId });
  }

  goToNotifications(): void {
    this.goToMain('notifications');
  }

  goToSettings(): void {
    this.goToMain('settings');
  }

  goToAddStaffAvailability(): void {
    this.goToMain('editStaffAvailability');
  }

  goToEditStaffAvailability(staffAvailabilityId: string): void {
    this.goToMain('editStaffAvailability', { staffAvailabilityId });
  }

  // Conversations

  goToConversationDetail(params: MainRoutes['conversationDetail']): void {
    this.goToMain('conversationDetail', { canNavigateToContactDetail: true, ...params });
  }

  goToConversationAttachmentView(pictureUrl: string): void {
    this.goToMain('conversationattachmentview', { pictureUrl });
  }

  // Training

  goToTrainingProgramLibrary(userId: string, showOverwriteWarning = false): void {
    this.goToMain('trainingprogramlibrary', { userId, showOverwriteWarning });
  }

  goToRenewTrainingProgram(userId: string): void {
    this.goToMain('renewtrainingprogram', { userId });
  }

  goToTrainingProgramGeneralData(userId: string): void {
    this.goToMain('trainingprogramgeneraldata', { userId });
  }

  goToTrainingProgramAssign(trainingPlanId: string, userId: string, showOverwriteWarning = false): void {
    this.goToMain('trainingprogramassign', { trainingPlanId, userId, showOverwriteWarning });
  }

  goToContactTrainingProgramResults(userId: string): void {
    this.goToMain('contactTrainingProgramResults', { userId });
  }

  readonly goToUserTrainingMandatoryData = this.toMain('usertrainingmandatorydata');
  readonly goToContactTrainingProgram = this.toMain('contactTrainingProgram');
  readonly goToContactWorkoutSession = this.toMain('contactWorkoutSession');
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
  readonly goToPerformedWorkoutSessionPhysicalActivityHistoryModal = this.toPerformed(
    'contactPhysicalActivityHistory',
  );
  readonly goToPerformedWorkoutSessionScheduleAppointmentModal = this.toPerformed(
    'performedWorkoutSessionScheduleAppointment',
  );

  goToPerformedWorkoutSessionScheduleAppointmentSearchListModal<Entry extends SearchListEntry>(
    params: SearchListParams<Entry>,
  ): void {
    this.toPerformed('performedWorkoutSessionScheduleAppointmentSearchList')(
      params as unknown as SearchListParams,
    );
  }

  goToContactNewTrainingProgramFromScratchModal(
    params: ContactNewTrainingProgramRoutes['contactNewTrainingProgramFromScratchModal'],
  ): void {
    this.goToView('contactNewTrainingProgramModal', {
      screen: 'contactNewTrainingProgramFromScratchModal',
      params,
    });
  }

  readonly goToAddExerciseModal = this.toModal('addExerciseModal');
  readonly goToAddDoneExerciseModal = this.toModal('addDoneExerciseModal');
  readonly goToUpdatePhysicalActivityWorkloadsModal = this.toModal('updatePhysicalActivityWorkloadsModal');
}

export const NavigationService = new Destinations();
