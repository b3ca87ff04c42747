/** @jest-environment node */
import { startSandbox, type RunningSandbox } from '../../server';
import { TestPhone } from '../../testing';
import { programmeToSave, toSave } from './testing';

let sandbox: RunningSandbox;
let sofia: TestPhone;
/**
 * The member whom the helpers use by default. Default parameters are evaluated at each call, so a
 * test that assigns another id here redirects train, loadProgramme and save.
 */
let clara: string;
// Each test gets its own sandbox, so what one saves or marks can't reach the next.
beforeEach(async () => {
  // Port 0 lets the system pick a free one. The clock stands still at noon, and months count from
  // 0 in Date, so 2 is March; the times expected below depend on it.
  sandbox = await startSandbox({ port: 0, now: () => new Date(2027, 2, 10, 12) });
  sofia = await TestPhone.signIn(sandbox.url);
  clara = await sofia.findUserId('Clara Jensen');
});
afterEach(() => sandbox.close());

const train = async (call: string, body: object = {}, userId = clara) =>
  sofia.post(`general/{fu}/training/user/${userId}/${call}`, body);

/**
 * A programme that is to be saved again needs both: toSave reads the prescriptions, which are
 * missing without showWorkloads.
 */
const everything = { showPhysicalActivities: true, showWorkloads: true };
const loadProgramme = async (userId = clara) =>
  (await train('GetUserTrainingProgram', everything, userId)).data.userTrainingProgramDetails;

const save = (programme: any) =>
  train('SaveUserTrainingProgram', { userTrainingProgram: programmeToSave(programme) });

test('a saved programme is the same at the next load, for every kind of exercise and group', async () => {
  for (const name of ['Clara Jensen', 'Marcus O’Neill', 'Noor Haddad']) {
    clara = await sofia.findUserId(name);
    const programme = await loadProgramme();
    expect(await save(programme)).toMatchObject({ data: { userTrainingProgramId: programme.id } });
    // Saving sets these two anew, so they are left out of the comparison and checked on their own.
    const { lastUpdateDate, lastUpdateBy, ...saved } = await loadProgramme();
    // The programme from before must contain everything in the saved one. A field that saving
    // added or altered would fail here.
    expect(programme).toMatchObject(saved);
    expect([lastUpdateDate, lastUpdateBy]).toEqual(['2027-03-10 12:00:00', 'Sofia Lindgren']);
  }
});

test('a programme without an end gets its weeks from the day on which they are saved', async () => {
  clara = await sofia.findUserId('Grace Okonkwo');
  const programme = await loadProgramme();
  expect(programme.expiresOn).toBeUndefined();
  const limited = { ...programme.validityPeriod, expirationMode: 'ByWeeks', expirationValue: 4 };
  // Saved twice on purpose: the second time must not add another four weeks to the end.
  for (const name of ['Four weeks', 'The same four weeks'])
    await save({ ...(await loadProgramme()), name, validityPeriod: limited });
  // Four weeks are 28 days: 10 + 28 = 38, less the 31 of March, is the 7th of April. The end is at
  // midnight although the clock stands at noon, so it counts from the day and not from the hour.
  expect((await loadProgramme()).expiresOn).toBe('2027-04-07 00:00:00');
});

test('positions that would file values under other exercises are refused, and nothing changes', async () => {
  const programme = await loadProgramme();
  const broken = structuredClone(programme);
  // The first exercise already has position 1, so two would share it and their results could not
  // be told apart.
  broken.workoutSessions[0].physicalActivities[1].position = 1;
  expect((await save(broken)).errors?.[0]!.type).toBe('Validation');
  const brokenGroup = structuredClone(programme);
  // The group now names a position that no exercise has. Rounds hold their positions as text,
  // hence the string.
  brokenGroup.workoutSessions[0].physicalActivitiesGroups[0].rounds[0].round[0] = '99';
  expect((await save(brokenGroup)).errors?.[0]!.type).toBe('Validation');
  // Compares the whole programme, so that even a partly written save would show.
  expect(await loadProgramme()).toEqual(programme);
});

test('a workout runs once, keeps results, notes and effort by position, and becomes history', async () => {
  const programme = await loadProgramme();
  const [session] = programme.workoutSessions;
  // A group counts as one
  expect(session.physicalActivitiesGroupedCounter).toBe(7);
  await train('StartWorkoutSession', { userWorkoutSessionId: session.id });
  // Sends no session id, so the answer is the workout that runs, and undefined once there is none.
  // The check after closing relies on this.
  const running = async () =>
    (await train('GetUserWorkoutSession', { showWorkloads: true })).data.workoutSession;
  const { idCr, physicalActivities } = await running();
  const [walk, press, pulldown] = physicalActivities.map(toSave);

  const mark = (exercise: any, isAdded = false) =>
    train('markphysicalactivityasdone', {
      newPrescribedPhysicalActivity: exercise,
      position: exercise.position,
      isAdded,
    });
  await mark(walk);
  // One changed value in one step is enough to turn 'Done' into 'DoneAsModified'.
  press.physicalActivityData.steps[1].stepData[0].value = 8;
  expect((await mark(press)).data.physicalActivityId).toBe(press.physicalActivityId);
  // Only the second step is sent, with its own position, as if the first had been skipped.
  pulldown.physicalActivityData.steps = [pulldown.physicalActivityData.steps[1]];
  await mark(pulldown);
  // The first free place behind the exercises of the session.
  const added = { ...press, position: physicalActivities.length + 1 };
  await mark(added, true);
  // The same call again, as from a phone that never got the first answer. The list below must
  // still hold 'Added' only once.
  await mark(added, true);
  // Effort and notes find their result by workout, member and position; 2 is the press, at index 1
  // below.
  const result = { idCr, userId: clara, position: 2 };
  await sofia.send('PUT', 'workout/v2/pro/user/updatePerformedPhysicalActivityRpe', { ...result, rpe: 7 });
  await sofia.send('PUT', 'workout/v2/pro/user/updatePerformedPhysicalActivityNotes', {
    ...result,
    notes: 'Hard',
  });

  const during = await running();
  expect(during.physicalActivities.map((one: any) => one.status)).toEqual([
    'Done',
    'DoneAsModified',
    'DoneAsModified',
    ...physicalActivities.slice(3).map(() => 'ToDo'),
    'Added',
  ]);
  const { data, notes } = during.physicalActivities[1].performedPhysicalActivity;
  expect(notes).toBe('Hard');
  // The length of the array is compared too: this load has no values of its own besides its steps,
  // so the effort is the only entry.
  expect(data.data).toMatchObject([{ physicalProperty: 'RPE', displayValue: 7 }]);
  expect(data.steps[1].data[0]).toMatchObject({ physicalProperty: 'IsoReps', displayValue: 8 });
  const { steps } = during.physicalActivities[2].performedPhysicalActivity.data;
  // The skipped step keeps its place as an empty list, so the two values of the other still stand
  // beside the second prescribed step.
  expect(steps.map((step: any) => step.data.length)).toEqual([0, 2]);

  // The added exercise went into the session of the workout. This fails if that were the very
  // object that the programme holds.
  expect((await loadProgramme()).workoutSessions[0].physicalActivities).toEqual(session.physicalActivities);
  await train('closeworkoutsession');
  expect(await running()).toBeUndefined();
  const [last] = (await train('ActivityHistory', { justThisType: 'WorkoutSession' })).data.items;
  expect(last).toMatchObject({
    idCr,
    name: 'Toned all over - Upper body',
    partitionDate: '20270310',
    hour: 12,
  });
  const performed = await train('GetPerformedWorkoutSessionByIdCr', { idCr, partitionDate: '20270310' });
  expect(performed.data.physicalActivities).toEqual(during.physicalActivities);
  const history = { userId: clara, physicalActivityId: press.physicalActivityId, limit: 3 };
  const { performedExercises } = (await sofia.get('workout/v2/pro/user/GetExerciseHistory', history)).data;
  // The newest workout comes first, and within it the order is that of the session: position 2
  // before the exercise added at the end. The third entry may stem from an earlier workout and is
  // left out.
  expect(performedExercises.map((one: any) => one.doneAs).slice(0, 2)).toEqual(['DoneAsModified', 'Added']);
});

test('machines report live, a phone’s own position stays its own, and whoever may only look can end it', async () => {
  const ingrid = await TestPhone.signIn(sandbox.url, 'ingrid.vogel');
  const [member] = (await sofia.searchContacts({ textFilter: 'Maximilian' })).data.items;
  const running = async () =>
    (await train('GetUserWorkoutSession', { showWorkloads: true }, member.userId)).data.workoutSession;
  // This member is already training when the sandbox starts, so nothing has to be started here.
  const before = await running();
  const line = ingrid.lineTo('workout/live/training', await ingrid.getOneTimeToken());
  await line.start();
  // Has to listen before trainOn is called, or the report could be gone before anyone waits for
  // it. Reports about other members are passed over.
  const report = new Promise((resolve) =>
    line.on('NewNotification', (one) => one.userId === member.userId && resolve(one)),
  );
  sandbox.trainOn();
  const position = before.physicalActivities.length + 1;
  expect(await report).toEqual({ userId: member.userId, idCr: before.idCr, position });
  await line.stop();

  // Sofia's phone has not heard of it.
  const exercise = toSave((await loadProgramme()).workoutSessions[0].physicalActivities[1]);
  // Names the very position that the machine has just taken, as a phone would that still counts
  // from the old list.
  const added = { newPrescribedPhysicalActivity: { ...exercise, position }, position, isAdded: true };
  await train('markphysicalactivityasdone', added, member.userId);
  const { physicalActivities } = await running();
  // Three from before, one from the machine and one from the phone, without a gap or a double. The
  // phone's exercise holds the position it named, so the machine's has moved from 4 to 5.
  expect(physicalActivities.map((one: any) => one.position)).toEqual([1, 2, 3, 4, 5]);
  expect(physicalActivities[position - 1].physicalActivityId).toBe(exercise.physicalActivityId);
  expect(physicalActivities.every((one: any) => one.status === 'Added')).toBe(true);

  const workout = `general/{fu}/training/user/${member.userId}`;
  // This account may view but not manage: starting a workout needs the right to manage, closing
  // one accepts either.
  expect((await ingrid.post(`${workout}/StartFreeSession`)).errors?.[0]!.type).toBe('PermissionDenied');
  expect((await ingrid.post(`${workout}/closeworkoutsession`)).errors).toBeUndefined();
  expect(await running()).toBeUndefined();
});

test('the library finds exercises by category, muscle and text, and remembers favourites', async () => {
  // The query is spread last, so a test can override the range from 1 to 40.
  const search = async (query: Record<string, string | number>) =>
    (await sofia.get('workout/v2/pro/facility/SearchPhysicalActivities', { from: 1, to: 40, ...query })).data;
  expect((await search({})).totalCount).toBeGreaterThan(380);
  const { items } = await search({
    searchFilterText: '#freeweight curl',
    muscles: 'Biceps',
    sortOrder: 'asc',
  });
  expect(items.length).toBeGreaterThan(5);
  expect(items.every((one: any) => /curl/i.test(one.shortName))).toBe(true);

  const favourite = { physicalActivityId: items[1].id, makeFavorite: true };
  await sofia.post('general/{fu}/Training/User/me/MarkPhysicalActivityAsFavorite', favourite);
  const after = await search({ searchFilterText: '#freeweight curl', muscles: 'Biceps', sortOrder: 'asc' });
  // Exactly one favourite, and equal to the item from before except for the flag: nothing else was
  // marked or changed.
  expect(after.items.filter((one: any) => one.isFavorite)).toEqual([{ ...items[1], isFavorite: true }]);
});

test('another target or strategy keeps what it can, and a plan takes the place of the programme for good', async () => {
  const before = await loadProgramme();
  const [session] = before.workoutSessions;
  const press = toSave(session.physicalActivities[1]);
  // A value set by hand, to recognise whether it is kept.
  press.physicalActivityData.steps[0].stepData[0].value = 9;
  const replace = async (rest: object) =>
    (
      await sofia.post(
        `workout/{fu}/Training/PhysicalActivity/${press.physicalActivityId}/GetReplacingPhysicalActivity`,
        { physicalActivityId: press.physicalActivityId, workloads: press.physicalActivityData, ...rest },
      )
    ).data;
  const { strategy } = press.physicalActivityData;
  // Names the strategy already in use, which must not count as another one.
  const same = await replace({ newExecutionMode: '1', newStrategy: strategy });
  expect(same.steps[0].properties[0].displayValue).toBe(9);
  const pyramid = await replace({ newStrategy: 'PyramidalAscending' });
  const weights = pyramid.steps.map((step: any) => step.properties[1].displayValue);
  // Compared with a sorted copy, since sort works in place. Together with the size of the set,
  // which rules out equal weights, this means that they rise at each step.
  expect(weights).toEqual([...weights].sort((a, b) => a - b));
  expect(new Set(weights).size).toBe(weights.length);

  const plans = await sofia.post('general/{fu}/training/facility/{fid}/SearchLibraryTrainingPlans', {
    to: 20,
    from: 1,
  });
  expect(plans.data.totalCount).toBe(60);
  const [plan] = plans.data.items;
  const detail = await sofia.post(
    `general/{fu}/training/librarytrainingplan/${plan.id}/GetLibraryTrainingPlan`,
    {
      showPrograms: true,
      showSessions: true,
    },
  );
  const [programme] = detail.data.trainingPlan.trainingPrograms;
  await train('AssignTrainingProgram', { libraryTrainingProgramId: programme.id });
  expect((await loadProgramme()).name).toBe(plan.displayName);
  expect((await train('TrainingProgramSummary')).data.name).toBe(plan.displayName);
  // Another phone still shows the old one.
  expect((await save(before)).errors?.[0]!.type).toBe('Validation');
  expect((await loadProgramme()).name).toBe(plan.displayName);
});
