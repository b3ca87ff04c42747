/*
 * Checks the rules for moving between screens without rendering any: each test builds a history by
 * hand, passes it through `historyAfterMove` or `historyAfterReset` and looks at the tree that
 * comes back. The histories nest as a root stack, whose route `main` holds a second stack, whose
 * route `home` holds the tabs. One table compares a short text of the open screens. That text
 * leaves out the route keys, so a second table compares keys to tell a screen that was kept from
 * one that was opened anew.
 */
import { historyAfterMove, historyAfterReset, type Move, type Navigator } from './moves';

type Screen = [name: string, params?: object, inner?: Navigator];

/**
 * Shared by all the histories, so two screens of the same name still get different keys.
 */
let keys = 0;

/**
 * The last screen given lies on top and is the one that shows. `stale: false` is needed because
 * the search for a screen enters only nested states marked so; without it the inner navigators
 * would be passed over.
 */
function navigator(type: string, routeNames: string[], ...screens: Screen[]): Navigator {
  const routes = screens.map(([name, params, state]) => ({ key: `${name}-${++keys}`, name, params, state }));
  return { key: `${type}-${++keys}`, type, index: routes.length - 1, routeNames, routes, stale: false };
}

/**
 * A move goes to a navigator that lists its name here. `history` is also listed by the session
 * modal's stack, which lets a case prove that the navigator on show is preferred.
 */
const mainNames = [
  'home',
  'contactDetail',
  'contactMembership',
  'contactTrainingProgram',
  'contactWorkoutSession',
  'classDetail',
  'taskDetail',
  'editTask',
  'editWorkoutItems',
  'conversationDetail',
  'history',
  'logout',
];
const tabs = (): Navigator => ({
  ...navigator('tab', ['todo', 'calendar'], ['todo'], ['calendar']),
  index: 0,
});
const main = (...screens: Screen[]) => navigator('stack', mainNames, ['home', undefined, tabs()], ...screens);
const signedIn = (inMain: Screen[], ...modals: Screen[]) =>
  navigator('stack', ['main', 'addModal', 'sessionModal'], ['main', undefined, main(...inMain)], ...modals);
const sessionModal = (...screens: Screen[]): Screen => [
  'sessionModal',
  { screen: 'summary' },
  navigator('stack', ['summary', 'history'], ...screens),
];

/** The open screens, the innermost navigators in brackets. */
function read(history: Navigator | undefined): string | undefined {
  // A tab navigator keeps its hidden tabs among its routes, so only the one at `index` counts as
  // open.
  const inStack =
    history?.type === 'tab' ? history.routes.slice(history.index, history.index + 1) : history?.routes;
  return inStack
    ?.map(({ name, params, state }) => {
      const own = Object.entries(params ?? {}).map(([key, value]) => `${key}=${value}`);
      // A nested state goes before parameters, since those of `main` may still name a screen that
      // no longer shows.
      return name + (state ? `[${read(state as Navigator)}]` : own.length > 0 ? `(${own})` : '');
    })
    .join(' ');
}

const toMain = (screen: string, params?: object, merge?: boolean): Move => ({
  name: 'main',
  params: { screen, params },
  merge,
});

const contactA: Screen = ['contactDetail', { contactId: 'A' }];
/**
 * It names no contact and, being an activity, belongs to nobody even when it lies above a
 * contact's page.
 */
const task1: Screen = ['taskDetail', { taskId: '1' }];
const class1: Screen = ['classDetail', { id: '1' }];
const chatWithA: Screen = ['conversationDetail', { id: '1', contactId: 'A' }];
const trainingOfA: Screen[] = [
  contactA,
  ['contactTrainingProgram', { contactId: 'A' }],
  ['contactWorkoutSession', { contactId: 'A', userId: 'a' }],
];
const toSession = (contactId: string, userId: string) =>
  toMain('contactWorkoutSession', { contactId, userId });

// Each row gives a start, a move and the expected text. For the move to B's workout, the class has
// no owner and the three pages above it belong to A; those three go, and the new screen lands on
// the class. A membership page without a contact takes its owner from the page beneath, so it goes
// along with A's.
test.each<[string, Navigator, Move, string]>([
  [
    'opens a screen',
    signedIn([]),
    toMain('taskDetail', { taskId: '1' }),
    'main[home[todo] taskDetail(taskId=1)]',
  ],
  [
    'goes back to the one that is open',
    signedIn([contactA, task1]),
    toMain('contactDetail', { contactId: 'A' }),
    'main[home[todo] contactDetail(contactId=A)]',
  ],
  [
    'goes back without parameters and keeps those of the screen',
    signedIn([contactA, task1]),
    toMain('contactDetail'),
    'main[home[todo] contactDetail(contactId=A)]',
  ],
  [
    'hands an open screen something more',
    signedIn([['editWorkoutItems', { userId: 'u', title: 't' }], task1]),
    toMain('editWorkoutItems', { goToIndex: 3 }, true),
    'main[home[todo] editWorkoutItems(userId=u,title=t,goToIndex=3)]',
  ],
  [
    'closes the modal screen above',
    signedIn([], ['addModal']),
    toMain('taskDetail', { taskId: '1' }),
    'main[home[todo] taskDetail(taskId=1)]',
  ],
  [
    'takes the screen of the navigator that shows',
    signedIn([['history', { id: 1 }]], sessionModal(['summary'])),
    { name: 'history', params: { id: 2 } },
    'main[home[todo] history(id=1)] sessionModal[summary history(id=2)]',
  ],
  [
    'moves inside a modal stack that is open',
    signedIn([], sessionModal(['summary'], ['history'])),
    { name: 'sessionModal', params: { screen: 'summary' } },
    'main[home[todo]] sessionModal[summary]',
  ],
  [
    'to the workout of another contact leaves nothing of the first, but the class that both came from',
    signedIn([class1, ...trainingOfA]),
    toSession('B', 'b'),
    'main[home[todo] classDetail(id=1) contactWorkoutSession(contactId=B,userId=b)]',
  ],
  [
    'to another contact takes away also what names nobody and was opened from the first',
    signedIn([chatWithA, contactA, ['contactMembership', { membership: 'gold' }]]),
    toMain('contactDetail', { contactId: 'B' }),
    'main[home[todo] contactDetail(contactId=B)]',
  ],
  [
    'from an activity to its other contact leaves the activity, though it was opened from the first',
    signedIn([contactA, task1]),
    toMain('contactDetail', { contactId: 'B' }),
    'main[home[todo] taskDetail(taskId=1) contactDetail(contactId=B)]',
  ],
  [
    'to another contact leaves an activity once that lay on both sides of the first',
    signedIn([task1, contactA, task1]),
    toMain('contactDetail', { contactId: 'B' }),
    'main[home[todo] taskDetail(taskId=1) contactDetail(contactId=B)]',
  ],
  [
    'between the pages of one contact keeps them',
    signedIn([contactA, chatWithA]),
    toSession('A', 'a'),
    'main[home[todo] contactDetail(contactId=A) conversationDetail(id=1,contactId=A) contactWorkoutSession(contactId=A,userId=a)]',
  ],
  [
    'to another activity leaves the page that it is opened from',
    signedIn([task1, contactA]),
    toMain('taskDetail', { taskId: '2' }),
    'main[home[todo] taskDetail(taskId=1) contactDetail(contactId=A) taskDetail(taskId=2)]',
  ],
  [
    'to an editor leaves the one that lies open below',
    signedIn([['editTask', { contactId: 'A' }], task1]),
    toMain('editTask', { id: '1' }),
    'main[home[todo] editTask(contactId=A) taskDetail(taskId=1) editTask(id=1)]',
  ],
  ['finds a screen that lies deeper', signedIn([task1]), { name: 'calendar' }, 'main[home[calendar]]'],
])('a move %s', (_what, history, move, expected) => {
  const next = historyAfterMove(history, move);
  expect(read(next)).toBe(expected);
  // `read` prints a stack's routes whatever its index, so the root's index is checked apart: the
  // last route must be the one that shows.
  expect(next?.index).toBe((next?.routes.length ?? 0) - 1);
});

test('a screen nobody knows leaves everything as it is', () => {
  // The tabs, the main stack and the root are all searched, and none lists the name.
  expect(historyAfterMove(signedIn([]), { name: 'login' })).toBeUndefined();
  expect(historyAfterReset(signedIn([]), { name: 'permissions' })).toBeUndefined();
});

/**
 * The navigation library tells screens apart by key: the same key keeps the living screen, another
 * one mounts a new screen.
 */
const shownKey = (history: Navigator | undefined) =>
  (history?.routes[0]?.state as Navigator).routes.at(-1)?.key;

// The last column says whether the key survives. Chats compare `id` when both sides have one,
// otherwise `mainUserId`; a chat opened by member alone and asked for by `id` alone shares
// neither, so it counts as another.
test.each<[string, Screen, object, boolean]>([
  ['contactDetail', contactA, { contactId: 'A' }, true],
  ['contactDetail', contactA, { contactId: 'B' }, false],
  ['taskDetail', task1, { taskId: '1', editDeletionGoBackTo: 'home' }, true],
  ['taskDetail', task1, { taskId: '2' }, false],
  ['conversationDetail', ['conversationDetail', { id: '5', mainUserId: 'x', title: 't' }], { id: '5' }, true],
  ['conversationDetail', ['conversationDetail', { id: '5', mainUserId: 'x' }], { mainUserId: 'x' }, true],
  ['conversationDetail', ['conversationDetail', { mainUserId: 'x' }], { mainUserId: 'y' }, false],
  ['conversationDetail', ['conversationDetail', { mainUserId: 'x' }], { id: '5' }, false],
])('%s: another record is another screen (%j, %j)', (name, open, params, isSame) => {
  const history = signedIn([open]);
  const next = historyAfterMove(history, toMain(name, params));
  expect(shownKey(next) === shownKey(history)).toBe(isSame);
  // Home and one screen in either case: another record takes the place of the open one and does
  // not pile up on it.
  expect((next?.routes[0]?.state as Navigator).routes).toHaveLength(2);
});

test('a reset empties the navigator that knows the screen, and only that one', () => {
  const history = signedIn([contactA, task1], ['addModal']);
  // The modal shows but does not know `logout`, nor does the root, so the search goes on to
  // `main`. Its stack is emptied while the root keeps its index, which leaves the modal on top.
  const next = historyAfterReset(history, { name: 'logout', params: { sessionExpired: true } });
  expect(read(next)).toBe('main[logout(sessionExpired=true)] addModal');
  // Several calls can find out at once that the session has expired.
  expect(next && historyAfterReset(next, { name: 'logout', params: { sessionExpired: true } })).toEqual(next);
});
