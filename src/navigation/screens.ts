import type { ComponentType } from 'react';

import { SearchListContainer } from '@/components/searchlist/SearchListContainer';
import type {
  ContactNewTrainingProgramRoutes,
  MainRoutes,
  ModalRoutes,
  PerformedWorkoutSessionRoutes,
  TabRoutes,
} from '@/services/navigation/routes';
import { CalendarContainer } from '@/views/calendar/CalendarContainer';
import { ClassDetailContainer } from '@/views/calendar/classdetail/ClassDetailContainer';
import { ContactDataContainer } from '@/views/contacts/data/ContactDataContainer';
import { ContactAspirationsContainer } from '@/views/contacts/detail/ContactAspirationsContainer';
import { ContactDetailContainer } from '@/views/contacts/detail/ContactDetailContainer';
import { ContactMembershipContainer } from '@/views/contacts/detail/ContactMembershipContainer';
import { SelectRoleContainer } from '@/views/contacts/detail/SelectRoleContainer';
import { ContactListContainer } from '@/views/contacts/list/ContactListContainer';
import { ConversationAttachmentView } from '@/views/conversations/detail/ConversationAttachmentView';
import { ConversationDetailContainer } from '@/views/conversations/detail/ConversationDetailContainer';
import { ConversationListContainer } from '@/views/conversations/list/ConversationListContainer';
import { LoginToFacilityContainer } from '@/views/login/LoginToFacilityContainer';
import { LogoutContainer } from '@/views/login/LogoutContainer';
import { EditStaffAvailabilityContainer } from '@/views/more/availability/EditStaffAvailabilityContainer';
import { FeedbackContainer } from '@/views/more/feedback/FeedbackContainer';
import { MoreContainer } from '@/views/more/MoreContainer';
import { NotificationsContainer } from '@/views/more/settings/NotificationsContainer';
import { SettingsContainer } from '@/views/more/settings/SettingsContainer';
import { AppointmentDetailContainer } from '@/views/tasks/detail/AppointmentDetailContainer';
import { TaskDetailContainer } from '@/views/tasks/detail/TaskDetailContainer';
import { EditActivityScreen } from '@/views/tasks/edit/EditActivityContainer';
import { ContactTasksContainer } from '@/views/todo/ContactTasksContainer';
import { ToDoContainer } from '@/views/todo/home/ToDoContainer';
import { TasksCalendarContainer } from '@/views/todo/TasksCalendarContainer';

import { modalStack } from './modalStack';
import { NextAppointmentScreen } from './NextAppointmentScreen';
import { screenOnDemand } from './screenOnDemand';
import type { Screens } from './stackScreens';

/** The banner of the workouts that run, which stands below the screens. */
export const InProgressWorkoutsBanner = screenOnDemand(
  async () =>
    (await import('@/views/training/sessions/running/InProgressWorkoutsBanner')).InProgressWorkoutsBanner,
  null,
);
const EditWorkoutItems = screenOnDemand(
  async () => (await import('@/views/training/editor/EditWorkoutItems')).EditWorkoutItems,
);
export const WorkoutSession = screenOnDemand(async () => {
  // Loads the editor ahead: from a workout one goes on to its exercises
  EditWorkoutItems.prepare();
  return (await import('@/views/training/sessions/session/ContactWorkoutSessionContainer'))
    .ContactWorkoutSessionContainer;
});
const PerformedWorkoutItems = screenOnDemand(
  async () =>
    (await import('@/views/training/editor/PerformedWorkoutSessionWorkoutItemsModal'))
      .PerformedWorkoutSessionWorkoutItemsModal,
);
const ExerciseHistory = screenOnDemand(
  async () =>
    (await import('@/views/training/sessions/history/ContactPhysicalActivityHistory'))
      .ContactPhysicalActivityHistory,
);

export const ContactTrainingProgram = screenOnDemand(
  async () =>
    (await import('@/views/training/programmes/programme/ContactTrainingProgramContainer'))
      .ContactTrainingProgramContainer,
);

export const mainScreens: Screens<Omit<MainRoutes, 'home'>> = {
  contactDetail: ContactDetailContainer,
  contactMembership: ContactMembershipContainer,
  contactAspirations: ContactAspirationsContainer,
  contactTasks: ContactTasksContainer,
  taskDetail: TaskDetailContainer,
  serviceDetail: AppointmentDetailContainer,
  editTask: EditActivityScreen,
  classDetail: ClassDetailContainer,
  searchList: SearchListContainer,
  switchFacility: LoginToFacilityContainer,
  feedback: FeedbackContainer,
  trainingprogramlibrary: screenOnDemand(
    async () =>
      (await import('@/views/training/programmes/planLibrary/TrainingProgramLibraryContainer'))
        .TrainingProgramLibraryContainer,
  ),
  renewtrainingprogram: screenOnDemand(
    async () =>
      (await import('@/views/training/programmes/renewal/RenewTrainingProgramContainer'))
        .RenewTrainingProgramContainer,
  ),
  trainingprogramgeneraldata: screenOnDemand(
    async () =>
      (await import('@/views/training/programmes/programme/generalData/TrainingProgramGeneralDataContainer'))
        .TrainingProgramGeneralDataContainer,
  ),
  trainingprogramassign: screenOnDemand(
    async () =>
      (await import('@/views/training/programmes/assignment/TrainingProgramAssignContainer'))
        .TrainingProgramAssignContainer,
  ),
  usertrainingmandatorydata: screenOnDemand(
    async () =>
      (await import('@/views/training/programmes/missingData/TrainingMandatoryData')).TrainingMandatoryData,
  ),
  selectrole: SelectRoleContainer,
  contactdata: ContactDataContainer,
  taskscalendar: TasksCalendarContainer,
  editStaffAvailability: EditStaffAvailabilityContainer,
  conversationDetail: ConversationDetailContainer,
  settings: SettingsContainer,
  notifications: NotificationsContainer,
  conversationattachmentview: ConversationAttachmentView,
  logout: LogoutContainer,
  contactTrainingProgram: ContactTrainingProgram,
  contactWorkoutSession: WorkoutSession,
  editWorkoutItems: EditWorkoutItems,
  editWorkoutItemsGroup: EditWorkoutItems,
  videoFullScreen: screenOnDemand(
    async () => (await import('@/views/training/editor/widgets/VideoFullScreen')).VideoFullScreen,
  ),
  contactTrainingProgramResults: screenOnDemand(
    async () =>
      (await import('@/views/training/programmes/programme/results/ContactTrainingProgramResults'))
        .ContactTrainingProgramResults,
  ),
  contactPhysicalActivityHistory: ExerciseHistory,
};

export const modalScreens: Screens<ModalRoutes> = {
  performedWorkoutSessionModal: modalStack<PerformedWorkoutSessionRoutes>({
    performedWorkoutSessionSummary: screenOnDemand(
      async () =>
        (await import('@/views/training/sessions/summary/PerformedWorkoutSessionSummaryModal'))
          .PerformedWorkoutSessionSummaryModal,
    ),
    performedWorkoutSessionWorkoutItems: PerformedWorkoutItems,
    performedWorkoutSessionWorkoutItemsGroup: PerformedWorkoutItems,
    contactPhysicalActivityHistory: ExerciseHistory,
    performedWorkoutSessionScheduleAppointment: NextAppointmentScreen,
    performedWorkoutSessionScheduleAppointmentSearchList: SearchListContainer,
  }),
  addExerciseModal: screenOnDemand(
    async () => (await import('@/views/training/library/AddExerciseModal')).AddExerciseModal,
  ),
  addDoneExerciseModal: screenOnDemand(
    async () => (await import('@/views/training/editor/running/AddDoneExerciseModal')).AddDoneExerciseModal,
  ),
  updatePhysicalActivityWorkloadsModal: screenOnDemand(
    async () =>
      (await import('@/views/training/editor/UpdatePhysicalActivityWorkloadsModal'))
        .UpdatePhysicalActivityWorkloadsModal,
  ),
  contactNewTrainingProgramModal: modalStack<ContactNewTrainingProgramRoutes>({
    contactNewTrainingProgramFromScratchModal: screenOnDemand(
      async () =>
        (await import('@/views/training/programmes/newProgramme/ContactNewTrainingProgramContainer'))
          .ContactNewTrainingProgramContainer,
    ),
  }),
};

/** The screens of the tabs. Each is given the name of its tab. */
export const tabScreens: Record<keyof TabRoutes, ComponentType<{ name: keyof TabRoutes }>> = {
  todo: ToDoContainer,
  calendar: CalendarContainer,
  contacts: ContactListContainer,
  conversations: ConversationListContainer,
  more: MoreContainer,
};
