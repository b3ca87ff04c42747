/*
 * Draws TaskList with fixed tasks at a fixed time and compares all the visible texts, in order,
 * with what is expected. The first tables cover the states of the whole list and the wording of
 * single rows; the later tests cover the passing of midnight, the callbacks and the navigation.
 * One base task is varied by spreading changes over it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { toPerson } from '@/services/domain/person';
import type { CalendarItem } from '@/services/domain/tasks';
import { NavigationService } from '@/services/navigation/NavigationService';

import { Text } from '../theme/Text';
import { TaskList, type TaskListProps } from './TaskList';

/**
 * Months count from zero, so this is 25 March 2026, 15:00. The base task ended at 10:00 that day,
 * yet its day is not over.
 */
const now = new Date(2026, 2, 25, 15);
beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

const day = (date: number) => new Date(2026, 2, date);
/**
 * The name doubles as the user id, which is why the navigation test expects "Ada Berg" among the
 * ids.
 */
const users = (...names: string[]) =>
  names.map((name) => ({ userId: name, ...toPerson({ fullName: name }) }));

const task: CalendarItem = {
  id: 't',
  type: 'task',
  name: 'Call',
  date: day(25),
  startTime: new Date(2026, 2, 25, 9),
  endTime: new Date(2026, 2, 25, 10),
  done: false,
  users: users('Ada Berg'),
};
/**
 * The contacts are taken away again, as the spread would bring Ada along.
 */
const yoga: CalendarItem = {
  ...task,
  id: 'y_1',
  type: 'class',
  name: 'Yoga',
  partitionDate: 20260325,
  users: undefined,
};
const shared = { isMultiUserTask: true, participants: 5, maxParticipants: 5 };

const onMarkTaskAsDone = jest.fn();
const onDeleteTask = jest.fn();
/**
 * The extra props are spread last, so a case can replace any default, even the header.
 */
const show = (tasks: CalendarItem[] | undefined, more: Partial<TaskListProps> = {}) =>
  render(
    <TaskList
      tasks={tasks}
      header={<Text>Header</Text>}
      editDeletionGoBackTo="home"
      onMarkTaskAsDone={onMarkTaskAsDone}
      onDeleteTask={onDeleteTask}
      {...more}
    />,
  );

/** All that stands on the screen, in its order. */
const texts = () =>
  screen.queryAllByText(/./, { includeHiddenElements: true }).map(({ children }) => children.join(''));

const paged = { paginated: true, showIfEmpty: true, initialized: true };
const nothing = ['You have no activities to do today.', 'Tap + to add a new one.'];

// An undefined list stands for a failed load and an empty one for a load without results: only the
// latter may say that there is nothing to do. With only events of the phone, the header is still
// drawn.
it.each<[string, CalendarItem[] | undefined, Partial<TaskListProps>, string[]]>([
  ['the first page is loading', [], { ...paged, initialized: false }, []],
  ['a section is loading', [], { showIfEmpty: true, loading: true }, []],
  ['a section could not be loaded', undefined, { showIfEmpty: true }, []],
  ['today is empty', [], { showIfEmpty: true }, nothing],
  ['nothing has expired', [], {}, []],
  ['a paged list is empty', [], { ...paged, listEmptyComponent: <Text>None</Text> }, ['Header', 'None']],
  ['there are only events of the phone', [{ ...task, type: 'calendarEvent' }], {}, ['Header']],
])('shows when %s', (_, tasks, props, expected) => {
  show(tasks, props);
  expect(texts()).toEqual(expected);
});

const home = {};
const all = { isForCalendar: true };
const contact = { isForSingleContact: true };

// The same task reads differently by list: home shows the hours while the day lasts and the date
// afterwards, the calendar shows the date, and a single contact's list shows both but leaves out
// the people. With five contacts, two initials and "+3" remain.
it.each<[string, Partial<TaskListProps>, Partial<CalendarItem>, string[]]>([
  ['one contact', home, {}, ['09:00 - 10:00', 'Call', 'AB', 'Ada Berg']],
  ['one contact', all, {}, ['25 Mar 2026', 'Call', 'AB', 'Ada Berg']],
  ['one contact', contact, {}, ['25 Mar 2026', '09:00 - 10:00', 'Call']],
  ['no time frame', home, { startTime: undefined, users: [] }, ['All day', 'Call']],
  ['a day that is over', home, { date: day(24) }, ['24 Mar 2026', 'Call', 'AB', 'Ada Berg']],
  [
    'three contacts',
    home,
    { isMultiUserTask: true, participants: 3, users: users('A A', 'B B', 'C C') },
    ['09:00 - 10:00', 'Call', 'AA', 'BB', 'CC', '3 enrolled'],
  ],
  [
    'no place left',
    home,
    { ...shared, users: users('A A', 'B B', 'C C', 'D D', 'E E') },
    ['09:00 - 10:00', 'FULL', 'Call', 'AA', 'BB', '+3', '5/5 enrolled'],
  ],
  ['no place left', contact, shared, ['25 Mar 2026', '09:00 - 10:00', 'Call', '5/5 enrolled', 'FULL']],
])('a task with %s in the list %j', (_, list, more, expected) => {
  show([{ ...task, ...more }], { ...list, header: null });
  expect(texts()).toEqual(expected);
});

// Eight hours after 15:00 it is 23:00 and the hours still stand; one more hour reaches midnight,
// and the date takes their place. Nothing is rerendered by the test itself.
it('says by itself that its day is over', () => {
  show([task], { header: null });
  act(() => jest.advanceTimersByTime(8 * 3_600_000));
  expect(texts()[0]).toBe('09:00 - 10:00');
  act(() => jest.advanceTimersByTime(3_600_000));
  expect(texts()[0]).toBe('25 Mar 2026');
});

it.each([
  [{ participants: 1 }, ['1 enrolled']],
  [{ participants: 0 }, ['0 enrolled']],
  [{ participants: 1, maxParticipants: 10 }, ['1/10 enrolled']],
  [{ participants: 10, maxParticipants: 10 }, ['FULL', '10/10 enrolled']],
])('a class with %j', (more, expected) => {
  // "FULL" in the table only tells that the tag is expected; it stands after the times, while the
  // last entry is the enrolment text. Zero participants must still be counted, not left out.
  show([{ ...yoga, ...more }], { header: null });
  expect(texts()).toEqual([
    '09:00 - 10:00',
    ...(expected.length > 1 ? ['FULL'] : []),
    'Yoga',
    expected.at(-1),
  ]);
});

it('reports ticks and deletions, to whoever listens by then', () => {
  const { rerender } = show([task]);
  const latest = jest.fn();
  // Only the handler changes while the task stays the same object, so a row that held on to its
  // first handler would fail here.
  rerender(
    <TaskList
      tasks={[task]}
      editDeletionGoBackTo="home"
      onMarkTaskAsDone={latest}
      onDeleteTask={onDeleteTask}
    />,
  );
  fireEvent.press(screen.getByRole('checkbox', { name: 'Done: Call', checked: false }));
  expect(latest).toHaveBeenCalledWith('t', true, undefined, 'task', task.date, task.users);
  expect(onMarkTaskAsDone).not.toHaveBeenCalled();

  fireEvent.press(screen.getByRole('button', { name: 'Delete: Call' }));
  // The second deletion comes through the row's accessibility action and has to report the same
  // arguments as the button.
  fireEvent(screen.getByRole('button', { name: /Call, Ada/ }), 'accessibilityAction', {});
  expect(onDeleteTask.mock.calls).toEqual(Array(2).fill(['t', undefined]));
});

it('opens what is tapped', () => {
  const opened: unknown[] = [];
  // The three spies write to one list, so both the arguments and the order of the calls are
  // checked, and no real navigation takes place.
  for (const name of ['goToTaskDetail', 'goToServiceDetail', 'goToClassDetail'] as const) {
    jest
      .spyOn(NavigationService, name)
      .mockImplementation((...args: unknown[]) => void opened.push([name, ...args]));
  }
  show([
    task,
    { ...task, id: 's', type: 'service', name: 'Massage', partitionDate: 20260325, bookingId: 'b' },
    yoga,
  ]);
  for (const name of [/Call, Ada/, /Massage, Ada/, /Yoga/])
    fireEvent.press(screen.getByRole('button', { name }));
  // The place to go back to is passed on for the task and the service, but not for the class.
  expect(opened).toEqual([
    ['goToTaskDetail', 't', 'home'],
    ['goToServiceDetail', 's', 20260325, 'home', 'b', { userIds: ['Ada Berg'] }],
    ['goToClassDetail', 'y_1', 20260325],
  ]);
});
