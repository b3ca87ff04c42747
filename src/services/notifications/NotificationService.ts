/*
 * Connects the device's push service with the app and passes on the functions of `notices`, so
 * callers need one object for both. An opened push goes from the handlers to `onOpened`, which
 * settles the macro topic, and on to `handleNotification`, which publishes an event and then
 * navigates. Navigation events keep `openConversationId` up to date, and `isConversationOpen`
 * compares pushes with it. That works only after `subscribePushNotifications` has run.
 */
import { type PushNotification, pushNotifications } from '@/device/pushNotifications';
import type { PermissionState } from '@/device/permission';
import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';
import * as notices from '@/services/notices';
import { RepositoryService } from '@/services/repository/RepositoryService';

/**
 * The values are compared with what a push carries, so they must match it to the letter; the keys
 * are for this code only.
 */
export const notificationMacroTopics = {
  proVisits: 'ProVisits',
  trainerMessage: 'TrainerMessage',
  proAppointment: 'ProAppointment',
  proMessage: 'ProMessages',
  proUserStaffChanged: 'ProUserStaffChanged',
} as const;

/**
 * Only the created and updated appointment topics decide whether a screen opens. The other topics
 * matter for the labels in `callsToAction`, where a deleted appointment has none.
 */
export const notificationTopics = {
  visitMyContacts: 'VisitMyContacts',
  visitContactsTasks: 'VisitContactsTasks',
  callMyTrainer: 'CallMyTrainer',
  appointmentCreated: 'AppointmentCreated',
  appointmentUpdated: 'AppointmentUpdated',
  appointmentDeleted: 'AppointmentDeleted',
  message: 'Message',
  userAssignedToStaff: 'UserAssignedToStaff',
} as const;

/** What the platform puts into a push; any field may be missing. */
export interface PushNotificationPayload {
  MacroTopic?: string;
  /** Some pushes name it so. */
  macroTopic?: string;
  Topic?: string;
  FacilityUserId?: string;
  ConversationId?: string;
  TaskId?: string;
  CalendarEventId?: string;
  /**
   * Handed on to the service screen as it came, as text or number; a 0 counts as missing.
   */
  PartitionDate?: string | number;
}

const { proVisits, trainerMessage, proAppointment, proMessage, proUserStaffChanged } =
  notificationMacroTopics;
const topics = notificationTopics;

/** The labels of the actions that open a push, by macro topic and topic. */
const callsToAction: Record<string, Record<string, TextKey>> = {
  [proVisits]: {
    [topics.visitMyContacts]: texts.viewContact,
    [topics.visitContactsTasks]: texts.viewContact,
  },
  [trainerMessage]: { [topics.callMyTrainer]: texts.viewContact },
  [proAppointment]: {
    [topics.appointmentCreated]: texts.viewActivity,
    [topics.appointmentUpdated]: texts.viewActivity,
  },
  [proMessage]: { [topics.message]: texts.viewMessage },
  [proUserStaffChanged]: { [topics.userAssignedToStaff]: texts.viewContact },
};

/**
 * Undefined while no conversation is known to be open.
 */
let openConversationId: string | undefined;
/**
 * Does nothing at first, so that the first subscription can call it without a check.
 */
let unfollowConversations = () => {};

/** Everything that the app tells the staff member outside a screen's own layout. */
export const NotificationService = {
  ...notices,

  // A failure is logged and given back as false; it doesn't throw.
  init({ oneSignalAppId }: { oneSignalAppId: string }): boolean {
    try {
      pushNotifications.initialize(oneSignalAppId);
      return true;
    } catch (error) {
      LoggingService.error(error);
      return false;
    }
  },

  /** Again after each sign-out, which ends all subscriptions. */
  subscribePushNotifications(): void {
    // Ends the previous following first, or each further call would add another listener.
    unfollowConversations();
    unfollowConversations = EventAggregatorService.follow({
      conversationDetailNavigated: ({ conversationId, open }) => {
        openConversationId = open ? conversationId : undefined;
      },
    });
    pushNotifications.setHandlers({
      onOpened: (notification) => NotificationService.onOpened(notification),
      shouldDisplay: () => NotificationService.shouldShowPushNotification(),
    });
  },

  unsubscribePushNotifications(): void {
    pushNotifications.clearHandlers();
  },

  /** Tells the push service who is signed in on this phone, and where. */
  setDeviceTags(): void {
    try {
      const { user, staff } = RepositoryService.getLoggedStaff();
      // Both tags are sent each time, so a missing user or facility overwrites the value of
      // whoever was signed in before.
      pushNotifications.setTags({ userId: user?.id ?? '', facilityId: staff?.facilityData?.id ?? '' });
    } catch (error) {
      LoggingService.error(error);
    }
  },

  deleteDeviceTags(): void {
    // Also removes `staffId`, which `setDeviceTags` doesn't write.
    pushNotifications.deleteTags(['staffId', 'userId', 'facilityId']);
  },

  /** True when the permission is there or could be asked for, whatever the answer. */
  async askForNotificationsPermission(): Promise<boolean> {
    try {
      const state = await pushNotifications.getPermission();
      // Only 'denied' leads to a request. 'granted' gives true at once, and any other state gives
      // false without asking.
      if (state !== 'denied') return state === 'granted';
      const answer = await pushNotifications.requestPermission();
      // The tags are set here only when the request has just been granted, not when the permission
      // was there before.
      if (answer === 'granted') NotificationService.setDeviceTags();
      // A refusal that comes back as 'denied' still counts as true, since the user could be asked;
      // any other refusal gives false.
      return answer === 'granted' || answer === 'denied';
    } catch (error) {
      LoggingService.error(error);
      return false;
    }
  },

  async notificationsEnabled(): Promise<boolean> {
    return (await pushNotifications.getPermission()) === 'granted';
  },

  getNotificationsStatus(): Promise<PermissionState> {
    return pushNotifications.getPermission();
  },

  /** Whoever is reading messages is not disturbed. */
  shouldShowPushNotification(): boolean {
    return (
      !NavigationService.isCurrentView('conversations') &&
      !NavigationService.isCurrentView('conversationDetail')
    );
  },

  onOpened(notification: PushNotification): void {
    const payload = notification.additionalData as PushNotificationPayload | undefined;
    if (!payload) return;
    // Writes into the notification's own data, so `isConversationOpen` finds the macro topic there
    // afterwards. Where both spellings are present, `MacroTopic` wins.
    payload.MacroTopic ??= payload.macroTopic;
    if (payload.MacroTopic) NotificationService.handleNotification(payload.MacroTopic, payload);
  },

  /** Opens the screen that an opened push is about. */
  handleNotification(macroTopic: string, payload: PushNotificationPayload): void {
    // A push can be tapped after its user has signed out; then nothing is published and no screen
    // opens.
    if (!RepositoryService.isUserLoggedIn()) return;
    try {
      const { Topic, FacilityUserId, ConversationId, TaskId, CalendarEventId, PartitionDate } = payload;
      // For these three the topic plays no part: the contact alone decides, and without one
      // nothing opens.
      if (macroTopic === proVisits || macroTopic === trainerMessage || macroTopic === proUserStaffChanged) {
        if (!FacilityUserId) return;
        EventAggregatorService.publishPushOpened(FacilityUserId);
        NavigationService.goToContactDetail(FacilityUserId);
      } else if (macroTopic === proMessage) {
        if (!ConversationId) return;
        // Published before the navigation, so that whatever already shows this conversation hears
        // that it has changed.
        EventAggregatorService.publishConversationUpdated(ConversationId);
        NavigationService.goToConversationDetail({ id: ConversationId, showPushNotificationsOnExit: true });
      } else if (macroTopic === proAppointment) {
        // An appointment push with another topic, or with none, opens nothing even if it names a
        // task.
        if (Topic !== topics.appointmentCreated && Topic !== topics.appointmentUpdated) return;
        if (TaskId) {
          EventAggregatorService.publishPushOpened(TaskId);
          NavigationService.goToTaskDetail(TaskId, undefined, true);
        }
        // Not an alternative to the task: a push with both opens the task first and then the
        // service. An event without its partition date is passed over.
        if (CalendarEventId && PartitionDate) {
          EventAggregatorService.publishPushOpened(CalendarEventId);
          NavigationService.goToServiceDetail(CalendarEventId, PartitionDate, undefined, undefined, {
            isFromNotice: true,
          });
        }
      }
    } catch (error) {
      LoggingService.error(error);
    }
  },

  getCtaText(macroTopic: string, topic: string): string | undefined {
    // An unknown macro topic or topic gives undefined: 'ProAppointment' with 'AppointmentCreated'
    // has a label, with 'AppointmentDeleted' it has none.
    const key = callsToAction[macroTopic]?.[topic];
    return key && t(key);
  },

  isConversationOpen({ additionalData }: PushNotification): boolean {
    const payload = additionalData as PushNotificationPayload | undefined;
    return (
      payload?.MacroTopic === proMessage &&
      payload.ConversationId !== undefined &&
      payload.ConversationId === openConversationId
    );
  },
};
