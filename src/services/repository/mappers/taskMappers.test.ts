/*
 * Checks tasks on their way from the platform's record through mapTaskDetail and back into the two
 * request forms. The requests are compared as JSON text, so the order of the keys matters, and
 * fields that are undefined drop out.
 */
import type { PlatformTask } from '@/services/domain/tasks';

import { mapMembersToSave, mapTaskDetail, mapTaskToSave } from './taskMappers';

/**
 * The time frame runs past midnight, from 23:30 to 0:15.
 */
const task: PlatformTask = {
  taskId: 't',
  libraryTaskTypeId: 'talk',
  type: 'Talking',
  name: 'Talk',
  color: 'red',
  assignedToStaff: 'role_coach',
  dueDate: '2027-03-10',
  inATimeFrame: true,
  startHour: 23,
  startMinute: 30,
  endHour: 0,
  endMinute: 15,
  taskStatus: 'ToDo',
  sendReminder: true,
  reminderNotes: 'Bring mats',
};
/**
 * The part that both requests begin with. Its names differ from those of the record above:
 * startHour goes back as startHourTime, assignedToStaff as assignedTo.
 */
const sentOfBoth =
  '{"taskId":"t","libraryTaskTypeId":"talk","type":"Talking","name":"Talk","assignedTo":"role_coach",' +
  '"dueDate":"2027-03-10 00:00:00+01:00","inATimeFrame":true,' +
  '"startHourTime":23,"startMinuteTime":30,"endHourTime":0,"endMinuteTime":15,';

test('a task with one contact goes back in the words in which the platform takes it', () => {
  const alone = mapTaskDetail({ ...task, userId: 'ada', facilityUserId: 'a', taskStatus: 'Done' });
  expect(alone).toMatchObject({ done: true, users: [{ userId: 'ada', facilityUserId: 'a', done: true }] });
  expect(JSON.stringify(mapTaskToSave(alone))).toBe(
    `${sentOfBoth}"sendReminder":true,"reminderNotes":"Bring mats","taskStatus":"Done","userId":"ada"}`,
  );
});

test.each([
  ['ToDo', '"sendReminder":true,"reminderNotes":"Bring mats"'],
  ['Done', '"sendReminder":false,"reminderNotes":""'],
] as const)('its members go out with all of it, and with one who is %s: %s', (status, reminder) => {
  const enrolledMembers = [{ userId: 'ada', taskStatus: status }, { userId: 'bo' }];
  const shared = mapTaskDetail({ ...task, isMultiUserTask: true, enrolledMembers });
  expect(JSON.stringify(mapMembersToSave(shared))).toBe(
    `${sentOfBoth}${reminder},` +
      `"enrolledMembers":[{"userId":"ada","taskStatus":"${status}"},{"userId":"bo","taskStatus":"ToDo"}]}`,
  );
});
