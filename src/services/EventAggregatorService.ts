import type { ReceivedMessage, TypingNotice } from './domain/messaging';
import type { CalendarItem } from './domain/tasks';
import type { IdCr, WorkoutNotification } from './domain/training';
import type { WorkoutSession } from './domain/workouts';
import { LoggingService } from './LoggingService';

const nothing = () => undefined;

/** Every event, by what it carries: made of what its publish function is given. */
const events = {
  /** The name of the route that is about to open. */
  navigateToView: (route: string) => route,
  classUpdated: (change: { id: string; enrolled: number; partitionDate: number }) => change,
  taskAdded: (item: CalendarItem) => item,
  /**
   * Published once the platform has agreed. `oldId` is the id from before an edit that replaced the booking, `wasDone`
   * the mark before the change: a contact's count of what is to do moves only when the mark did. `formerUserIds` tells
   * whom it was about, where that may have changed.
   */
  taskUpdated: (item: CalendarItem & { wasDone: boolean; formerUserIds?: string[] }) => item,
  taskDeleted: (item: CalendarItem) => item,
  taskDoneChanged: (change: { taskId: string; done: boolean; userIds: string[] }) => change,
  refreshTodo: nothing,
  userTrainingProgramUpdated: nothing,
  messageReceived: (message: ReceivedMessage) => message,
  /** The live connection stands, for the first time or again: before, messages may have come of which nobody was told. */
  messagesMissed: nothing,
  staffAvailabilitiesChanged: nothing,
  /** Some of the activity may be saved all the same. */
  serviceErrored: (id: string) => id,
  /**
   * Without an id and with `read` off: the unread messages must be counted again. `lastMessageId` names the newest message
   * that was there when it was marked: one that has come since may be marked or not.
   */
  conversationReadChanged: (conversationId?: string, read = true, lastMessageId?: string) => ({
    conversationId,
    read,
    lastMessageId,
  }),
  conversationDetailNavigated: (conversationId: string, open = true) => ({ conversationId, open }),
  conversationStartTyping: (notice: TypingNotice) => notice,
  conversationStopTyping: (notice: TypingNotice) => notice,
  conversationUpdated: (id: string) => id,
  /** A notice about this contact or activity was opened: what a screen shows of it is old. */
  pushOpened: (id: string) => id,
  workoutSessionEdited: (workoutSession: WorkoutSession, position: number) => ({ workoutSession, position }),
  /** Whichever part of the contact it was, be it their name, groups or staff. */
  contactDataUpdated: (contactId: string) => contactId,
  /** Pictures, risks and more of contacts that could not be had before: rows were drawn without them. */
  contactsFound: nothing,
  /** The same for what the facility has set. */
  facilitySettingsFound: nothing,
  userSettingsChanged: (settings: Record<string, string | boolean>) => settings,
  userWorkoutSessionStarted: (userId: string, workoutSessionId: string) => ({ userId, workoutSessionId }),
  userWorkoutSessionClosed: (userId: string, workoutSessionId: string, isFreeWorkout: boolean) => ({
    userId,
    workoutSessionId,
    isFreeWorkout,
  }),
  userWorkoutSessionUpdated: (
    userId: string,
    workoutSession: WorkoutSession,
    shouldSaveNotes?: boolean,
    navigateToLastExercise?: boolean,
    updatedFrom?: 'addDoneExercise',
  ) => ({ userId, workoutSession, shouldSaveNotes, navigateToLastExercise, updatedFrom }),
  userWorkoutSessionDeleted: (workoutSessionId: string) => ({ workoutSessionId }),
  /** On this phone. Of other phones and of connected machines the next one tells. */
  userPhysicalActivityMarked: (userId: string) => ({ userId }),
  userPhysicalActivityPerformed: (notification: WorkoutNotification) => notification,
  /** The same for the exercises that members have performed. */
  performancesMissed: nothing,
  /** Without a position the whole session is meant; `start` is off once the workloads are saved. */
  userWorkoutSessionUpdatingWorkloads: (change: { idCr: IdCr; position?: number; start: boolean }) => change,
  userAuthenticatedInFacility: () => null,
};

type Events = typeof events;
type EventName = keyof Events;
type Payload<Name extends EventName> = ReturnType<Events[Name]>;

/** What to do at each of the named events. */
export type EventReceivers = { [Name in EventName]?: (payload: Payload<Name>) => void };

/** One receiver of one event; ends when given to `unsubscribe`. */
type SubscriptionToken = { readonly event: EventName };

const subscriptions = new Map<SubscriptionToken, (payload: never) => void>();

/**
 * Receivers run once the publisher's current step is finished, in the order of the publishing.
 * One that fails does not keep the others from the event.
 */
function publish(event: EventName, payload: unknown): void {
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

function subscribe(event: EventName, receive: (payload: never) => void): SubscriptionToken {
  const token = { event };
  subscriptions.set(token, receive);
  return token;
}

function unsubscribe(token: SubscriptionToken | null | undefined): void {
  if (token) subscriptions.delete(token);
}

/** Follows several events; the function that it gives ends that. A component has `useEvents`. */
function follow(receivers: EventReceivers): () => void {
  const tokens = (Object.keys(receivers) as EventName[]).map((event) => subscribe(event, receivers[event]!));
  return () => tokens.forEach(unsubscribe);
}

/** `publishTaskAdded(item)`, `subscribeTaskAdded((name, item) => …)`, and so on for every event. */
type EventFunctions = {
  [Name in EventName as `publish${Capitalize<Name>}`]: (...says: Parameters<Events[Name]>) => void;
} & {
  [Name in EventName as `subscribe${Capitalize<Name>}`]: (
    receive: (name: Name, payload: Payload<Name>) => void,
  ) => SubscriptionToken;
};

const eventFunctions = Object.fromEntries(
  Object.entries<(...says: never[]) => unknown>(events).flatMap(([name, toPayload]) => {
    const event = name as EventName;
    const title = name.charAt(0).toUpperCase() + name.slice(1);
    return [
      [`publish${title}`, (...says: never[]) => publish(event, toPayload(...says))],
      [
        `subscribe${title}`,
        (receive: (name: EventName, payload: unknown) => void) =>
          subscribe(event, (payload) => receive(event, payload)),
      ],
    ];
  }),
) as EventFunctions;

/** Screens that are open at the same time keep each other up to date by these events. */
export const EventAggregatorService = {
  ...eventFunctions,
  follow,
  unsubscribe,
  unsubscribeAllEvents: () => subscriptions.clear(),
};
