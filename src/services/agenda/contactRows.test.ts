/*
 * Checks that a change to an activity moves the open-task count of its own contact by one at most
 * and leaves the other contact's count alone.
 */
import { updateUsersTaskCounter } from './contactRows';

test.each([
  ['a new one', { done: false }, 4],
  ['one that was marked done', { done: true, wasDone: false }, 2],
  ['one that was opened again', { done: false, wasDone: true }, 4],
  ['one whose notes changed', { done: false, wasDone: false }, 3],
  ['one whose notes changed when it was done', { done: true, wasDone: true }, 3],
])('%s moves the count of its contact alone', (_, marks, expected) => {
  // Built anew for each case, because the function changes the rows in place.
  const rows = ['ada', 'bo'].map((userId) => ({ userId, tasksToDo: 3 }));
  updateUsersTaskCounter(rows, { ...marks, users: [{ userId: 'ada', name: 'Ada' }] });
  expect(rows.map(({ tasksToDo }) => tasksToDo)).toEqual([expected, 3]);
});
