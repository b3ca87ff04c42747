/*
 * Checks what leaves the editor when a form is saved. For tasks, a form runs through getTaskToSave
 * and mapTaskToSave and the outgoing record is compared; one test starts a step earlier, from a
 * stored record that mapTaskDetail and getSavedForm turn into a form. For appointments, the
 * changed form is held against the initial one, and the resulting attendees are split by whether
 * they keep their seat.
 */
import { knownRows } from '@/services/domain/testing/knownRows';
import { mapTaskDetail, mapTaskToSave } from '@/services/repository/mappers/taskMappers';

import { getAttendees, getSeatChanges, keepsSeat } from './appointmentPlan';
import type { ActivityForm } from './ActivityForm';
import { operatorOfRole, operatorOfStaff } from './operators';
import { getSavedForm, type SavedActivity } from './savedForm';
import { getTaskToSave } from './taskRequest';
import { at, contact, form, lists, service, task, tom } from './testForms';

const group = { maxNumberOfMembers: 5 };

// Each row is laid over the default form, where setTime and done are false. So the first row holds
// hours that must not go out, and in the group row Done has to come from ada's own mark.
// toMatchObject compares the named fields alone.
test.each<[string, Partial<ActivityForm>, object]>([
  [
    'an all-day task says nothing of times and reminders',
    { startTime: at(9), endTime: at(10), remind: true, remindNotes: 'Bring a towel' },
    { inATimeFrame: false, sendReminder: false, reminderNotes: '', userId: 'ada' },
  ],
  [
    'a timed one does',
    { setTime: true, startTime: at(9), endTime: at(10, 30), remind: true, remindNotes: 'Bring a towel' },
    {
      startHourTime: 9,
      endHourTime: 10,
      endMinuteTime: 30,
      sendReminder: true,
      reminderNotes: 'Bring a towel',
    },
  ],
  [
    'one done contact makes it done',
    { activityType: task('Group', group), members: [contact('ada', { done: true }), contact('bo')] },
    {
      taskStatus: 'Done',
      enrolledMembers: [
        { userId: 'ada', taskStatus: 'Done' },
        { userId: 'bo', taskStatus: 'ToDo' },
      ],
    },
  ],
  ['a role is named as one', { operator: operatorOfRole(lists.roles[0]!) }, { assignedTo: 'role_coach' }],
])('%s', (_, rest, expected) => expect(mapTaskToSave(getTaskToSave(form(rest)))).toMatchObject(expected));

test('a task whose type, assignee and contact are known to nobody any more goes back as it came', () => {
  const saved = mapTaskDetail({
    taskId: '1',
    libraryTaskTypeId: 'gone',
    type: 'Measurement',
    subTaskType: 'Yearly',
    name: 'Yearly check',
    assignedToStaff: 'left',
    assignedToStaffFullName: 'Nina Left',
    dueDate: '2027-03-10',
    inATimeFrame: true,
    startHour: 9,
    startMinute: 15,
    endHour: 10,
    endMinute: 0,
    taskStatus: 'ToDo',
    measurementDescriptorId: 'weight',
    userId: 'ada',
    notes: 'Before breakfast',
  });
  // The saved task goes in twice: as the source of the form and as the existing task. The form
  // gets no measurementType here, so the descriptor 'weight' can come back only through the
  // second.
  const sent = getTaskToSave(getSavedForm({ kind: 'task', task: saved }, at(12), lists), saved);
  expect(mapTaskToSave(sent)).toMatchObject({
    taskId: '1',
    libraryTaskTypeId: 'gone',
    type: 'Measurement',
    subTaskType: 'Yearly',
    name: 'Yearly check',
    assignedTo: 'left',
    startHourTime: 9,
    startMinuteTime: 15,
    measurementDescriptorId: 'weight',
    userId: 'ada',
    notes: 'Before breakfast',
  });
});

describe('an appointment', () => {
  const [ada, bo, cleo] = knownRows(['ada', 'bo', 'cleo'].map((id) => contact(id)));
  const initial = form({
    activityType: service('Strength', group),
    setTime: true,
    startTime: at(9),
    endTime: at(10),
    members: [ada, bo],
  });
  const saved = {
    kind: 'service',
    appointment: { address: { id: 'event', partitionDate: 20270310 }, isSingleOccurrence: true },
  } as unknown as SavedActivity;

  // The last two columns are the changes expected for those who keep their seat and the ids of
  // those who don't. Another order of contacts is no change; another time or trainer moves both,
  // which leaves nobody to send changes for.
  test.each<[string, Partial<ActivityForm>, object | undefined, string[]]>([
    ['that nobody changed', { members: [bo, ada], notes: '' }, undefined, []],
    ['with another note', { notes: 'Mats' }, { marks: {}, hasNewTexts: true }, []],
    ['where one took part', { members: [ada, { ...bo, done: true }] }, { marks: { bo: true } }, []],
    [
      'with another note and other contacts',
      { notes: 'Mats', members: [cleo, bo] },
      { marks: {}, hasNewTexts: true },
      ['ada', 'cleo'],
    ],
    ['half an hour later', { startTime: at(9, 30), endTime: at(10, 30) }, undefined, ['ada', 'bo']],
    ['with another trainer', { operator: operatorOfStaff(tom) }, undefined, ['ada', 'bo']],
  ])('%s', (_, change, changes, moving) => {
    const attendees = getAttendees({ form: { ...initial, ...change }, initial, saved });
    const staying = attendees.filter(keepsSeat);
    // An undefined expectation stays undefined, so no changes at all may result. Otherwise the
    // named keys must match in full: empty marks mean that nobody is marked.
    expect(getSeatChanges(staying)).toEqual(changes && expect.objectContaining(changes));
    expect(attendees.filter((one) => !staying.includes(one)).map(({ userId }) => userId)).toEqual(moving);
  });

  test('that was emptied by others takes a contact', () => {
    // The form still holds ada and bo while the initial one has nobody, so both count as newcomers
    // without a seat.
    const emptied = { ...initial, members: [] };
    const attendees = getAttendees({ form: initial, initial: emptied, saved });
    expect(attendees.map(({ userId, seat }) => [userId, seat])).toEqual([
      ['ada', undefined],
      ['bo', undefined],
    ]);
  });
});
