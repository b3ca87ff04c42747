import type { AssignedStaff, ContactUpdate } from './domain/contacts';
import type { ReceivedMessage, TypingNotice } from './domain/messaging';
import type { CalendarItem } from './domain/tasks';
import type { IdCr, WorkoutNotification } from './domain/training';
import type { WorkoutSession } from './domain/workouts';
import { LoggingService } from './LoggingService';

/** What each event carries; `undefined` where the name says it all. */
interface Events {
  /** The name of the route that is about to open. */
  navigateToView: string;
  classUpdated: { id: string; enrolled: number; partitionDate: number };
  taskAdded: CalendarItem;
  /**
   * Published once the platform has agreed. `oldId` is the id from before an edit that replaced the booking, `wasDone`
   * the mark before the change: a contact's count of what is to do moves only when the mark did. `formerUserIds` tells
   * whom it was about, where that may have changed.
   */
  taskUpdated: CalendarItem & { wasDone: boolean; formerUserIds?: string[] };
  taskDeleted: CalendarItem;
  taskDoneChanged: { taskId: string; done: boolean; userIds: string[] };
  refreshTodo: undefined;
  userTrainingProgramUpdated: undefined;
  /** The contact may not be the one on screen any more. */
  assignedStaffAdded: AssignedStaff & { contactId: string };
  messageReceived: ReceivedMessage;
  /** The live connection was away for a while: messages may have come of which nobody was told. */
  messagesMissed: undefined;
  staffAvailabilitiesChanged: undefined;
  /** The id of the activity whose save failed. Some of it may be saved all the same. */
  serviceErrored: string;
  /** Without an id and with `read` off: the unread messages must be counted again. */
  conversationReadChanged: { conversationId?: string; read: boolean };
  conversationDetailNavigated: { conversationId: string; open: boolean };
  conversationStartTyping: TypingNotice;
  conversationStopTyping: TypingNotice;
  /** The id of a conversation. */
  conversationUpdated: string;
  /** The id of the contact or activity that an opened push notice is about: what a screen shows of it is old. */
  pushOpened: string;
  workoutSessionEdited: { workoutSession: WorkoutSession; position: number };
  /** What was sent to the platform: the rest is as it was. */
  contactDataUpdated: ContactUpdate & { contactId: string };
  /** Pictures, risks and more of contacts that could not be had before: rows were drawn without them. */
  contactsFound: undefined;
  userSettingsChanged: Record<string, string | boolean>;
  userWorkoutSessionStarted: { userId: string; workoutSessionId: string };
  userWorkoutSessionClosed: { userId: string; workoutSessionId: string; isFreeWorkout: boolean };
  userWorkoutSessionUpdated: {
    userId: string;
    workoutSession: WorkoutSession;
    shouldSaveNotes?: boolean;
    navigateToLastExercise?: boolean;
    updatedFrom?: 'addDoneExercise';
  };
  userWorkoutSessionDeleted: { workoutSessionId: string };
  userPhysicalActivityPerformed: WorkoutNotification;
  /** The live connection was away for a while: members may have performed exercises of which nobody was told. */
  performancesMissed: undefined;
  /** Without a position the whole session is meant; `start` is off once the workloads are saved. */
  userWorkoutSessionUpdatingWorkloads: { idCr: IdCr; position?: number; start: boolean };
  userAuthenticatedInFacility: null;
}

type EventName = keyof Events;
type Receiver<Name extends EventName> = (name: Name, payload: Events[Name]) => void;

/** What to do at each of the named events. */
export type EventReceivers = { [Name in EventName]?: (payload: Events[Name]) => void };

/** Handed out by every subscribe function; ends the subscription when given to `unsubscribe`. */
export type SubscriptionToken = { readonly event: EventName };

const subscriptions = new Map<SubscriptionToken, (payload: never) => void>();

/**
 * Receivers run once the publisher's current step is finished, in the order of the publishing.
 * One that fails does not keep the others from the event.
 */
function publish<Name extends EventName>(event: Name, payload: Events[Name]): void {
  void Promise.resolve().then(() => {
    for (const [token, receive] of [...subscriptions]) {
      if (token.event !== event || !subscriptions.has(token)) continue;
      try {
        receive(payload as never);
      } catch (error) {
        LoggingService.error(error);
      }
    }
  });
}

function subscriber<Name extends EventName>(event: Name) {
  return (receiver: Receiver<Name>): SubscriptionToken => {
    const token = { event };
    subscriptions.set(token, (payload: Events[Name]) => receiver(event, payload));
    return token;
  };
}

function publisher<Name extends EventName>(event: Name) {
  return (payload: Events[Name]) => publish(event, payload);
}

/** Screens that are open at the same time keep each other up to date by these events. */
export const EventAggregatorService = {
  unsubscribe(token: SubscriptionToken | null | undefined): void {
    if (token) subscriptions.delete(token);
  },
  unsubscribeAllEvents(): void {
    subscriptions.clear();
  },
  /** Subscribes to several events; the function that it gives releases them all. A component has `useEvents`. */
  follow(receivers: EventReceivers): () => void {
    const tokens = (Object.keys(receivers) as EventName[]).map((event) => {
      const token = { event };
      subscriptions.set(token, receivers[event] as (payload: never) => void);
      return token;
    });
    return () => tokens.forEach((token) => subscriptions.delete(token));
  },

  publishNavigateToView: publisher('navigateToView'),
  subscribeNavigateToView: subscriber('navigateToView'),
  publishClassUpdated: publisher('classUpdated'),
  subscribeClassUpdated: subscriber('classUpdated'),
  publishTaskAdded: publisher('taskAdded'),
  subscribeTaskAdded: subscriber('taskAdded'),
  publishTaskUpdated: publisher('taskUpdated'),
  subscribeTaskUpdated: subscriber('taskUpdated'),
  publishTaskDeleted: publisher('taskDeleted'),
  subscribeTaskDeleted: subscriber('taskDeleted'),
  publishTaskDoneChanged: publisher('taskDoneChanged'),
  subscribeTaskDoneChanged: subscriber('taskDoneChanged'),
  publishRefreshTodo: () => publish('refreshTodo', undefined),
  subscribeRefreshTodo: subscriber('refreshTodo'),
  publishUserTrainingProgramUpdated: () => publish('userTrainingProgramUpdated', undefined),
  subscribeUserTrainingProgramUpdated: subscriber('userTrainingProgramUpdated'),
  publishAssignedStaffAdded: publisher('assignedStaffAdded'),
  subscribeAssignedStaffAdded: subscriber('assignedStaffAdded'),
  publishMessageReceived: publisher('messageReceived'),
  subscribeMessageReceived: subscriber('messageReceived'),
  publishMessagesMissed: () => publish('messagesMissed', undefined),
  subscribeMessagesMissed: subscriber('messagesMissed'),
  publishStaffAvailabilitiesChanged: () => publish('staffAvailabilitiesChanged', undefined),
  subscribeStaffAvailabilitiesChanged: subscriber('staffAvailabilitiesChanged'),
  publishServiceErrored: publisher('serviceErrored'),
  subscribeServiceErrored: subscriber('serviceErrored'),
  publishConversationReadChanged: (conversationId?: string, read = true) =>
    publish('conversationReadChanged', { conversationId, read }),
  subscribeConversationReadChanged: subscriber('conversationReadChanged'),
  publishConversationDetailNavigated: (conversationId: string, open = true) =>
    publish('conversationDetailNavigated', { conversationId, open }),
  subscribeConversationDetailNavigated: subscriber('conversationDetailNavigated'),
  publishConversationStartTyping: publisher('conversationStartTyping'),
  subscribeConversationStartTyping: subscriber('conversationStartTyping'),
  publishConversationStopTyping: publisher('conversationStopTyping'),
  subscribeConversationStopTyping: subscriber('conversationStopTyping'),
  publishPushOpened: publisher('pushOpened'),
  subscribePushOpened: subscriber('pushOpened'),
  publishConversationUpdated: publisher('conversationUpdated'),
  subscribeConversationUpdated: subscriber('conversationUpdated'),
  publishWorkoutSessionEdited: (workoutSession: WorkoutSession, position: number) =>
    publish('workoutSessionEdited', { workoutSession, position }),
  subscribeWorkoutSessionEdited: subscriber('workoutSessionEdited'),
  publishContactDataUpdated: publisher('contactDataUpdated'),
  subscribeContactDataUpdated: subscriber('contactDataUpdated'),
  publishContactsFound: () => publish('contactsFound', undefined),
  subscribeContactsFound: subscriber('contactsFound'),
  publishUserSettingsChanged: publisher('userSettingsChanged'),
  subscribeUserSettingsChanged: subscriber('userSettingsChanged'),
  publishUserWorkoutSessionStarted: (userId: string, workoutSessionId: string) =>
    publish('userWorkoutSessionStarted', { userId, workoutSessionId }),
  subscribeUserWorkoutSessionStarted: subscriber('userWorkoutSessionStarted'),
  publishUserWorkoutSessionClosed: (userId: string, workoutSessionId: string, isFreeWorkout: boolean) =>
    publish('userWorkoutSessionClosed', { userId, workoutSessionId, isFreeWorkout }),
  subscribeUserWorkoutSessionClosed: subscriber('userWorkoutSessionClosed'),
  publishUserWorkoutSessionUpdated: (
    userId: string,
    workoutSession: WorkoutSession,
    shouldSaveNotes?: boolean,
    navigateToLastExercise?: boolean,
    updatedFrom?: 'addDoneExercise',
  ) =>
    publish('userWorkoutSessionUpdated', {
      userId,
      workoutSession,
      shouldSaveNotes,
      navigateToLastExercise,
      updatedFrom,
    }),
  subscribeUserWorkoutSessionUpdated: subscriber('userWorkoutSessionUpdated'),
  publishUserWorkoutSessionDeleted: (workoutSessionId: string) =>
    publish('userWorkoutSessionDeleted', { workoutSessionId }),
  subscribeUserWorkoutSessionDeleted: subscriber('userWorkoutSessionDeleted'),
  publishUserPhysicalActivityPerformed: publisher('userPhysicalActivityPerformed'),
  subscribeUserPhysicalActivityPerformed: subscriber('userPhysicalActivityPerformed'),
  publishPerformancesMissed: () => publish('performancesMissed', undefined),
  subscribePerformancesMissed: subscriber('performancesMissed'),
  publishUserWorkoutSessionUpdatingWorkloads: publisher('userWorkoutSessionUpdatingWorkloads'),
  subscribeUserWorkoutSessionUpdatingWorkloads: subscriber('userWorkoutSessionUpdatingWorkloads'),
  publishUserAuthenticatedInFacility: () => publish('userAuthenticatedInFacility', null),
  subscribeUserAuthenticatedInFacility: subscriber('userAuthenticatedInFacility'),
};
