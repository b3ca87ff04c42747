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
  'InProgressWorkoutsBanner',
  () => import('@/views/training/sessions/running/InProgressWorkoutsBanner'),
  null,
);
const EditWorkoutItems = screenOnDemand(
  'EditWorkoutItems',
  () => import('@/views/training/editor/EditWorkoutItems'),
);
export const WorkoutSession = screenOnDemand('ContactWorkoutSessionContainer', () => {
  // Loads the editor ahead: from a workout one goes on to its exercises
  EditWorkoutItems.prepare();
  return import('@/views/training/sessions/session/ContactWorkoutSessionContainer');
});
const PerformedWorkoutItems = screenOnDemand(
  'PerformedWorkoutSessionWorkoutItemsModal',
  () => import('@/views/training/editor/PerformedWorkoutSessionWorkoutItemsModal'),
);
const ExerciseHistory = screenOnDemand(
  'ContactPhysicalActivityHistory',
  () => import('@/views/training/sessions/history/ContactPhysicalActivityHistory'),
);

export const ContactTrainingProgram = screenOnDemand(
  'ContactTrainingProgramContainer',
  () => import('@/views/training/programmes/programme/ContactTrainingProgramContainer'),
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
    'TrainingProgramLibraryContainer',
    () => import('@/views/training/programmes/planLibrary/TrainingProgramLibraryContainer'),
  ),
  renewtrainingprogram: screenOnDemand(
    'RenewTrainingProgramContainer',
    () => import('@/views/training/programmes/renewal/RenewTrainingProgramContainer'),
  ),
  trainingprogramgeneraldata: screenOnDemand(
    'TrainingProgramGeneralDataContainer',
    () => import('@/views/training/programmes/programme/generalData/TrainingProgramGeneralDataContainer'),
  ),
  trainingprogramassign: screenOnDemand(
    'TrainingProgramAssignContainer',
    () => import('@/views/training/programmes/assignment/TrainingProgramAssignContainer'),
  ),
  usertrainingmandatorydata: screenOnDemand(
    'TrainingMandatoryData',
    () => import('@/views/training/programmes/missingData/TrainingMandatoryData'),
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
    'VideoFullScreen',
    () => import('@/views/training/editor/widgets/VideoFullScreen'),
  ),
  contactTrainingProgramResults: screenOnDemand(
    'ContactTrainingProgramResults',
    () => import('@/views/training/programmes/programme/results/ContactTrainingProgramResults'),
  ),
  contactPhysicalActivityHistory: ExerciseHistory,
};

export const modalScreens: Screens<ModalRoutes> = {
  performedWorkoutSessionModal: modalStack<PerformedWorkoutSessionRoutes>({
    performedWorkoutSessionSummary: screenOnDemand(
      'PerformedWorkoutSessionSummaryModal',
      () => import('@/views/training/sessions/summary/PerformedWorkoutSessionSummaryModal'),
    ),
    performedWorkoutSessionWorkoutItems: PerformedWorkoutItems,
    performedWorkoutSessionWorkoutItemsGroup: PerformedWorkoutItems,
    contactPhysicalActivityHistory: ExerciseHistory,
    performedWorkoutSessionScheduleAppointment: NextAppointmentScreen,
    performedWorkoutSessionScheduleAppointmentSearchList: SearchListContainer,
  }),
  addExerciseModal: screenOnDemand(
    'AddExerciseModal',
    () => import('@/views/training/library/AddExerciseModal'),
  ),
  addDoneExerciseModal: screenOnDemand(
    'AddDoneExerciseModal',
    () => import('@/views/training/editor/running/AddDoneExerciseModal'),
  ),
  updatePhysicalActivityWorkloadsModal: screenOnDemand(
    'UpdatePhysicalActivityWorkloadsModal',
    () => import('@/views/training/editor/UpdatePhysicalActivityWorkloadsModal'),
  ),
  contactNewTrainingProgramModal: modalStack<ContactNewTrainingProgramRoutes>({
    contactNewTrainingProgramFromScratchModal: screenOnDemand(
      'ContactNewTrainingProgramContainer',
      () => import('@/views/training/programmes/newProgramme/ContactNewTrainingProgramContainer'),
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
