/*
 * Checks when events are delivered, in which order, and what a failing or leaving receiver does to
 * the others.
 */
import { EventAggregatorService } from './EventAggregatorService';
import { LoggingService } from './LoggingService';

/**
 * publish queues its delivery as a microtask; awaiting a promise made afterwards resumes once that
 * has run.
 */
const delivered = () => Promise.resolve();

// The subscriptions belong to the module, so receivers left behind would hear the next test's
// events.
afterEach(() => EventAggregatorService.unsubscribeAllEvents());

test('receivers get an event after the publisher has gone on, in the order of publishing', async () => {
  const seen: unknown[] = [];
  EventAggregatorService.subscribeConversationReadChanged((...event) => seen.push(event));
  EventAggregatorService.subscribeRefreshTodo((...event) => seen.push(event));
  EventAggregatorService.publishConversationReadChanged('7');
  EventAggregatorService.publishRefreshTodo();
  expect(seen).toEqual([]);
  await delivered();
  expect(seen).toEqual([
    ['conversationReadChanged', { conversationId: '7', read: true }],
    ['refreshTodo', undefined],
  ]);
});

test('a receiver that fails or leaves does not keep the others from the event', async () => {
  jest.spyOn(LoggingService, 'error').mockImplementation(() => true);
  const leaving = jest.fn();
  const staying = jest.fn();
  EventAggregatorService.subscribeServiceErrored(() => {
    // The token is assigned further down, but delivery comes later still. publish walks over a
    // copy of the list, yet skips receivers that have left meanwhile.
    EventAggregatorService.unsubscribe(token);
    throw new Error('broken screen');
  });
  const token = EventAggregatorService.subscribeServiceErrored(leaving);
  EventAggregatorService.subscribeServiceErrored(staying);
  // A missing token is ignored.
  EventAggregatorService.unsubscribe(undefined);

  EventAggregatorService.publishServiceErrored('3');
  await delivered();
  expect(leaving).not.toHaveBeenCalled();
  expect(staying).toHaveBeenCalledWith('serviceErrored', '3');

  EventAggregatorService.unsubscribeAllEvents();
  EventAggregatorService.publishServiceErrored('4');
  await delivered();
  // Still the one call for "3"; "4" found no receiver.
  expect(staying).toHaveBeenCalledTimes(1);
});
