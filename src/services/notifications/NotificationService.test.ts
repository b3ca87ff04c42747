/*
 * Feeds push payloads to NotificationService and checks which screens it asks for, whom it tells
 * and when an arriving push may show. The navigation methods run as they are down to `goToView`,
 * which is replaced, so no navigator is needed and its recorded calls are the result.
 */
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { NotificationService, type PushNotificationPayload } from './NotificationService';

const isSignedIn = jest.spyOn(RepositoryService, 'isUserLoggedIn');
const goToView = jest.spyOn(NavigationService, 'goToView').mockImplementation(() => {});
/**
 * Leaves out the first argument and lists the values of the second in key order, which gives pairs
 * such as 'contactDetail' and its params.
 */
const opened = () => goToView.mock.calls.map(([, params]) => Object.values(params ?? {}));

beforeEach(() => {
  goToView.mockClear();
  // Set again each time, as one test signs the user out.
  isSignedIn.mockReturnValue(true);
});

/**
 * Spread into a payload that also has a TaskId, this makes one push open two screens, the task
 * first and the service after it.
 */
const service = { CalendarEventId: 's', PartitionDate: '20260105' };

test.each<[PushNotificationPayload, ...unknown[]]>([
  [{ MacroTopic: 'ProVisits', FacilityUserId: 'c' }, ['contactDetail', { contactId: 'c' }]],
  [{ macroTopic: 'TrainerMessage', FacilityUserId: 'c' }, ['contactDetail', { contactId: 'c' }]],
  [{ MacroTopic: 'ProUserStaffChanged', FacilityUserId: 'c' }, ['contactDetail', { contactId: 'c' }]],
  [{ MacroTopic: 'ProVisits' }],
  [{ FacilityUserId: 'c' }],
  [
    { MacroTopic: 'ProMessages', ConversationId: 'm' },
    ['conversationDetail', { id: 'm', showPushNotificationsOnExit: true }],
  ],
  [
    { MacroTopic: 'ProAppointment', Topic: 'AppointmentCreated', TaskId: 't' },
    ['taskDetail', { taskId: 't', isFromNotice: true }],
  ],
  [
    { MacroTopic: 'ProAppointment', Topic: 'AppointmentUpdated', TaskId: 't', ...service },
    ['taskDetail', { taskId: 't', isFromNotice: true }],
    ['serviceDetail', { id: 's', partitionDate: '20260105', isFromNotice: true }],
  ],
  [{ MacroTopic: 'ProAppointment', Topic: 'AppointmentDeleted', TaskId: 't' }],
  [{ MacroTopic: 'ProAppointment', TaskId: 't' }],
])('an opened push %j', (payload, ...screens) => {
  NotificationService.onOpened({ additionalData: payload });
  expect(opened()).toEqual(screens);
});

test('an opened message is loaded anew where it shows already', async () => {
  const updated = jest.fn();
  EventAggregatorService.subscribeConversationUpdated(updated);
  NotificationService.onOpened({ additionalData: { MacroTopic: 'ProMessages', ConversationId: 'm' } });
  // Lets waiting microtasks run, so a subscriber that is told asynchronously has been called.
  await Promise.resolve();
  expect(updated).toHaveBeenCalledWith('conversationUpdated', 'm');
});

test('nobody signed in: a push opens nothing', () => {
  isSignedIn.mockReturnValue(false);
  NotificationService.onOpened({ additionalData: { MacroTopic: 'ProVisits', FacilityUserId: 'c' } });
  expect(opened()).toEqual([]);
});

test.each([
  ['conversations', false],
  ['conversationDetail', false],
  ['contactDetail', true],
  [undefined, true],
] as const)('a push that arrives on %s shows: %s', (view, shows) => {
  jest.spyOn(NavigationService, 'getCurrentView').mockReturnValue(view);
  expect(NotificationService.shouldShowPushNotification()).toBe(shows);
});
