import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { OptimisticState } from '@/services/lists/OptimisticState';
import * as notices from '@/services/notices';
import { ApiResponse } from '@/services/repository/ApiResponse';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { activityActions } from './activityActions';
import { PagedActivities } from './PagedActivities';
import { sectionActivities } from './sectionActivities';

/** What went out, in its order: events, calls and notices. */
let log: unknown[] = [];
let answers: Record<string, Partial<ApiResponse>> = {};

const refused = (errorMessage?: string): Partial<ApiResponse> => ({ errors: [{ errorMessage }] });

beforeEach(() => {
  log = [];
  answers = {};
  const calls = [
    'markTaskAsDone',
    'deleteTask',
    'updateServiceContactsParticipations',
    'unbookService',
    'unbookServiceV2',
    'deleteRecurrentService',
  ] as const;
  for (const name of calls) {
    jest.spyOn(RepositoryService, name).mockImplementation(async (...args: unknown[]) => {
      log.push([name, ...args]);
      return Object.assign(new ApiResponse<never>(), { data: true }, answers[name]);
    });
  }
  jest
    .spyOn(RepositoryService, 'getFacilitySettings')
    .mockImplementation(async () => Object.assign(new ApiResponse<never>(), answers.getFacilitySettings));
  jest.spyOn(notices, 'showError').mockImplementation((text) => void log.push(text));
  jest
    .spyOn(EventAggregatorService, 'publishTaskDoneChanged')
    .mockImplementation(
      ({ taskId, done, userIds }) => void log.push(['done changed', taskId, done, userIds]),
    );
  const publishTaskDeleted = EventAggregatorService.publishTaskDeleted;
  jest.spyOn(EventAggregatorService, 'publishTaskDeleted').mockImplementation((item) => {
    log.push(['deleted', item.id]);
    publishTaskDeleted(item);
  });
});
afterEach(() => jest.restoreAllMocks());

const date = new Date(2026, 2, 25);
const task = (id: string): CalendarItem => ({
  id,
  type: 'task',
  name: id,
  date,
  done: false,
  users: [{ userId: 'ada', name: 'Ada' }],
});
const service: CalendarItem = {
  ...task('s'),
  type: 'service',
  startTime: new Date(2026, 2, 25, 9, 30),
  serviceId: 'massage',
  staffId: 'sofia',
  bookingId: 'booking',
  users: [
    { userId: 'ada', name: 'Ada' },
    { userId: 'bo', name: 'Bo' },
  ],
};
const general = 'An error occurred. Please try again.';

function homeSection(rows: CalendarItem[], showsDone = true) {
  const section = new OptimisticState<CalendarItem[] | undefined>(rows);
  return {
    section,
    ...activityActions(
      sectionActivities(section, () => showsDone),
      { isHome: true },
    ),
  };
}

async function allActivities(
  rows: CalendarItem[],
  options: Partial<ConstructorParameters<typeof PagedActivities>[0]> = {},
) {
  const activities = new PagedActivities({ showsDone: () => false, ...options });
  await activities.rows.load(async () => ({ items: rows, totalCount: 30 }));
  return activities;
}

const tick = ({ id, type, users }: CalendarItem, done = true) =>
  [id, done, false, type, date, users] as const;
const listed = (activities: PagedActivities) =>
  activities.rows.getCurrent().rows.map(({ id, done }) => (done ? `${id} done` : id));
const nextStart = (activities: PagedActivities) => activities.rows.list.getCurrent().end + 1;

describe('a tick', () => {
  it('tells the other screens, shows at once and is sent', async () => {
    const { section, markAsDone } = homeSection([task('a'), service]);
    const sent = [markAsDone(...tick(task('a'))), markAsDone(...tick(service))];
    expect(section.getCurrent()?.map(({ done }) => done)).toEqual([true, true]);
    await Promise.all(sent);
    expect(log).toEqual([
      ['done changed', 'a', true, ['ada']],
      ['done changed', 's', true, ['ada', 'bo']],
      ['markTaskAsDone', 'a', true, false],
      ['updateServiceContactsParticipations', 's', '2026-03-25', { ada: true, bo: true }],
    ]);
  });

  it('takes the row off the home tab where done activities are hidden, and back to its place when refused', async () => {
    answers.markTaskAsDone = refused('Task is locked');
    const { section, markAsDone } = homeSection([task('a'), task('b'), task('c')], false);
    const sent = markAsDone(...tick(task('b')));
    expect(section.getCurrent()?.map(({ id }) => id)).toEqual(['a', 'c']);
    await sent;
    expect(section.getCurrent()).toEqual([task('a'), task('b'), task('c')]);
    expect(log.at(-1)).toBe(general);
  });

  it('stays on the list of all activities, where the positions behind it move; a refusal is explained', async () => {
    const activities = await allActivities([task('a'), task('b')]);
    await activities.actions.markAsDone(...tick(task('a')));
    expect([listed(activities), nextStart(activities)]).toEqual([['a done', 'b'], 20]);
    await activities.actions.markAsDone(...tick(task('a'), false));
    expect([listed(activities), nextStart(activities)]).toEqual([['a', 'b'], 21]);

    answers.markTaskAsDone = refused('Task is locked');
    await activities.actions.markAsDone(...tick(task('b')));
    expect([listed(activities), nextStart(activities), log.at(-1)]).toEqual([
      ['a', 'b'],
      21,
      'Task is locked',
    ]);
  });

  it('of a row that has left the list of all activities is told but not sent', async () => {
    const activities = await allActivities([]);
    await activities.actions.markAsDone(...tick(task('a')));
    expect(log).toEqual([['done changed', 'a', true, ['ada']], general]);
  });
});

describe('a deletion', () => {
  it('on the home tab is told once the platform has agreed', async () => {
    const home = homeSection([task('a'), task('b')]);
    await home.delete('a');
    answers.deleteTask = refused('Task is locked');
    await home.delete('b');
    expect(log).toEqual([
      ['deleteTask', 'a', undefined],
      ['deleted', 'a'],
      ['deleteTask', 'b', undefined],
      general,
    ]);
    expect(home.section.getCurrent()).toEqual([task('b')]);
  });

  it('on the list of all activities is told at once, and still comes back when refused', async () => {
    const activities = await allActivities([task('a'), task('b')]);
    const stopListening = activities.listen();
    answers.deleteTask = refused();
    await activities.actions.delete('a');
    expect(log).toEqual([['deleted', 'a'], ['deleteTask', 'a', undefined], general]);
    expect([listed(activities), nextStart(activities)]).toEqual([['a', 'b'], 21]);

    EventAggregatorService.publishTaskDeleted(task('b'));
    await Promise.resolve();
    expect([listed(activities), nextStart(activities)]).toEqual([['a'], 20]);
    stopListening();
  });

  it.each<[string, Partial<CalendarItem>, (typeof answers)['']['data'], unknown[]]>([
    ['the calendar service', {}, undefined, ['unbookServiceV2', 's', '2026-03-25']],
    [
      'the older calls',
      {},
      { extendedSettings: { kvc_has_servicesbook_vold: 'true' } },
      ['unbookService', 'massage', '20260325', 9, 30],
    ],
    ['its booking, when it recurs', { isSingleOccurrence: false }, undefined, ['deleteRecurrentService']],
  ])(
    'unbooks every participant of a service through %s and tells nobody',
    async (_, more, data, expected) => {
      answers.getFacilitySettings = { data };
      await homeSection([{ ...service, ...more }]).delete('s');
      expect(log).toHaveLength(2);
      expect(log[0]).toEqual(expect.arrayContaining(expected));
      expect(JSON.stringify(log)).toMatch(/ada.*bo/);
    },
  );

  it.each([
    ['with errors', refused('Too late'), 'Too late'],
    ['in a successful answer', { data: { result: 'Failed' } }, general],
  ])('of a service can be refused %s', async (_, answer, text) => {
    answers.unbookServiceV2 = answer;
    const { section, delete: deleteActivity } = homeSection([service]);
    await deleteActivity('s');
    expect(log.at(-1)).toBe(text);
    expect(section.getCurrent()).toEqual([service]);
  });
});

describe('news of other screens', () => {
  const publish = async (name: 'publishTaskAdded' | 'publishTaskUpdated', item: CalendarItem) => {
    EventAggregatorService[name](item);
    await Promise.resolve();
  };

  it('join the list that they concern, once', async () => {
    const activities = await allActivities([task('a')], { userId: 'ada' });
    const stopListening = activities.listen();
    await publish('publishTaskAdded', task('new'));
    await publish('publishTaskAdded', task('new'));
    await publish('publishTaskAdded', { ...task('done'), done: true });
    await publish('publishTaskAdded', { ...task('of bo'), users: [{ userId: 'bo', name: 'Bo' }] });
    expect([listed(activities), nextStart(activities)]).toEqual([['new', 'a'], 21]);
    stopListening();
  });

  it('update the row of their booking, else of their id; a contact’s list is sorted again', async () => {
    const activities = await allActivities([task('a'), { ...service, id: 'old' }], { userId: 'ada' });
    const stopListening = activities.listen();
    await publish('publishTaskUpdated', { ...service, id: 'a' });
    expect(listed(activities)).toEqual(['a', 'a']);
    await publish('publishTaskUpdated', { ...task('b'), name: 'unknown' });
    expect(activities.rows.getCurrent().rows.map(({ type }) => type)).toEqual(['service', 'task']);
    stopListening();
  });
});
