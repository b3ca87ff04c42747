/** @jest-environment node */
import { startSandbox, type RunningSandbox } from '../server';
import { TestPhone } from '../testing';

/**
 * The part of a listed task that the tests read. userFullName is optional because a task for
 * several members lists them in enrolledMembers instead.
 */
interface Task {
  taskId: string;
  name: string;
  assignedToStaff: string;
  userFullName?: string;
}

let sandbox: RunningSandbox;
let sofia: TestPhone;
// Each test gets a new sandbox, since they finish, save and delete tasks and count what is there.
// The clock stands still at noon on 10 March 2027.
beforeEach(async () => {
  sandbox = await startSandbox({ port: 0, now: () => new Date(2027, 2, 10, 12) });
  sofia = await TestPhone.signIn(sandbox.url);
});
afterEach(() => sandbox.close());

async function list(search: object): Promise<Task[]> {
  const { data } = await sofia.post('general/{fu}/core/staff/{sid}/Tasks', {
    statusFilter: 'ToDo',
    ...search,
  });
  return data.items;
}
const today = { dateFrom: '2027-03-10', dateTo: '2027-03-10' };

test('a task that is done leaves the open ones, and its member has just been spoken to', async () => {
  const anna = async () => (await sofia.searchContacts({ textFilter: 'Anna Bergström' })).data.items[0];
  const before = await anna();
  // Tasks show the last name first, unlike the text used in the contact search above.
  const talk = (await list(today)).filter((task) => task.userFullName === 'Bergström Anna')[0]!;
  await sofia.post(`general/{fu}/core/task/${talk.taskId}/markasdone`, {
    done: true,
    isMultiUserTask: false,
  });

  expect((await list(today)).map((task) => task.taskId)).not.toContain(talk.taskId);
  expect((await list({ ...today, statusFilter: 'Done' })).map((task) => task.taskId)).toContain(talk.taskId);
  const after = await anna();
  // Marking the task as done has to reach the member as well: one open task less, and an
  // interaction at the sandbox's fixed time.
  expect(after.tasksToDo).toBe(before.tasksToDo - 1);
  expect(after.lastInteractionDate).toMatch(/^2027-03-10 12:00:00/);
});

test('own tasks, those of own roles and those of everybody are told apart', async () => {
  const own = await list(today);
  // Comparing with a set of one also fails on an empty list, so there must be tasks of her own
  // today.
  expect(new Set(own.map((task) => task.assignedToStaff))).toEqual(new Set([sofia.staffId]));
  const withRoles = await list({ ...today, includeRoleTasks: true });
  // The two more are today's tasks for her roles in the sandbox's data, so changing that data can
  // change this number.
  expect(withRoles.length).toBe(own.length + 2);
  // Without dates the range is open at both ends, so this counts the open tasks of every day.
  expect((await list({ allStaff: true, includeRoleTasks: true })).length).toBeGreaterThan(1000);
  const expired = await list({ statusFilter: 'Expired', onlyWhoIsIn: true });
  expect(expired.length).toBeGreaterThan(2);
  expect(expired.length).toBeLessThan(20);
});

test('a saved task is listed on its day, changes and goes', async () => {
  const types = await sofia.post('core/core/facility/{fid}/LibraryTaskTypeItems', {
    showOnlyAssignable: true,
  });
  // The member is given as a plain userId, so the first type in the list has to be one for a
  // single member.
  const editor = {
    libraryTaskTypeId: types.data[0].id,
    type: types.data[0].taskType,
    name: 'Call back',
    assignedTo: sofia.staffId,
    dueDate: '2027-03-10 00:00:00+00:00',
    inATimeFrame: true,
    startHourTime: 9,
    startMinuteTime: 15,
    endHourTime: 10,
    endMinuteTime: 0,
    userId: await sofia.findUserId('Clara Jensen'),
    taskStatus: 'ToDo',
  };
  const save = (task: object) => sofia.post('general/{fu}/core/facility/{fid}/SaveTask', task);
  const { task } = (await save(editor)).data;
  expect(task).toMatchObject({
    dueDate: '2027-03-10',
    startHour: 9,
    startMinute: 15,
    userFullName: 'Jensen Clara',
  });

  // The hours are still sent but must be ignored once inATimeFrame is false. The expected array
  // has one entry, so saving again must change the task and not add a second.
  await save({ ...editor, taskId: task.taskId, name: 'Call back today', inATimeFrame: false });
  const saved = (await list(today)).filter((one) => one.taskId === task.taskId);
  expect(saved).toMatchObject([{ name: 'Call back today', inATimeFrame: false }]);

  await sofia.post(`general/{fu}/core/task/${task.taskId}/delete`, { isMultiUserTask: false });
  expect((await list(today)).map((one) => one.taskId)).not.toContain(task.taskId);
});
