/*
 * Checks that a save whose answer never arrives still counts as done when a colleague changes the
 * same task in between. Each case holds back the answer to one request, waits until the platform
 * shows the change, lets the colleague act, and then loses the answer. The save must find its own
 * change beside the colleague's.
 */
import { waitFor } from '@testing-library/react-native';

import { roles } from '@/services/domain/staff';
import { type Task, taskStatus } from '@/services/domain/tasks';
import { dataOf } from '@/services/repository/dataOf';
import { mapTaskDetail, mapTaskToSave } from '@/services/repository/mappers/taskMappers';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../sandbox/openPlatform';
import { loadTask, markTask, taskSaver } from './tasks';

const now = new Date(2027, 2, 10, 12);
const platform = openPlatform({ now });

const name = 'Back care in a small group';
/** Everybody's groups of that kind. */
async function listGroups(): Promise<Task[]> {
  const { staff } = RepositoryService.getLoggedStaff();
  // With taskStatus.all a group stays in the list once it is ticked.
  const all = [false, false, true, taskStatus.all] as const;
  const { data } = await RepositoryService.getStaffTasks(staff!.staffId, now, now, ...all);
  return data!.items.map(mapTaskDetail).filter((task) => task.name === name);
}

/**
 * Loads the task afresh, so that the colleague's save builds on what the held request has already
 * written instead of undoing it.
 */
const saveAsColleague = async ({ id }: Task, change: (task: Task) => Partial<Task>) => {
  const task = await loadTask(id);
  dataOf(await RepositoryService.saveTask(mapTaskToSave({ ...task, ...change(task) })));
};
const tick = (one: number) => (task: Task) => ({
  users: task.users.map((user, position) => (position === one ? { ...user, done: true } : user)),
});
const add = (userId: string) => (task: Task) => ({
  users: [...task.users, { ...task.users[0]!, userId, done: false }],
});

type Save = (task: Task, other: string) => Promise<unknown>;
/**
 * Without an id the saver adds a task, and after a lost answer looks for it by its notes, among
 * other things.
 */
const create: Save = ({ id, ...task }) => taskSaver()({ ...task, notes: 'Bring mats' });
/**
 * The untouched task goes along as `before`, so that the form's own change can be told from the
 * colleague's.
 */
const edit =
  (change: (task: Task, other: string) => Partial<Task>): Save =>
  (task, other) =>
    taskSaver()({ ...task, ...change(task, other) }, task);

test.each<[what: string, request: string, save: Save, meanwhile: (task: Task, other: string) => unknown]>([
  [
    'a new group, which a colleague ticks',
    'SaveTask',
    create,
    (task) => RepositoryService.markTaskAsDone(task.id, true, true),
  ],
  [
    'a new group, which a colleague takes over',
    'SaveTask',
    create,
    (task) => saveAsColleague(task, () => ({ assignedToStaff: `role_${roles.coach}` })),
  ],
  [
    'a ticked group, to which a colleague adds somebody',
    'markasdone',
    (task) => markTask(task, true),
    (task, other) => saveAsColleague(task, add(other)),
  ],
  [
    'somebody who is ticked, while a colleague ticks somebody else',
    'SaveTask',
    edit(tick(0)),
    (task) => saveAsColleague(task, tick(1)),
  ],
  [
    'somebody who is added, while a colleague ticks somebody else',
    'SaveTask',
    edit((task, other) => add(other)(task)),
    (task) => saveAsColleague(task, tick(1)),
  ],
])('%s: known to be saved, though the answer got lost', async (_, request, save, meanwhile) => {
  const before = await listGroups();
  const other = await findUserId('Daniel Cohen');
  const answer = platform.network.hold(request);
  const saving = save(before[0]!, other);
  let saved: Task[] = [];
  // The list differs as soon as the platform has carried out the request, while its answer is
  // still held.
  await waitFor(async () => {
    saved = await listGroups();
    expect(saved).not.toEqual(before);
  });
  // Only an added group has an unknown id; after an edit nothing is found and the first group is
  // taken.
  const isNew = ({ id }: Task) => !before.some((task) => task.id === id);
  await meanwhile(saved.find(isNew) ?? saved[0]!, other);
  platform.network.lose(request);
  void answer();
  // This is the check itself: a save that takes the lost answer for a failure rejects here.
  await saving;
});
