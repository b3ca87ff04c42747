/*
 * Runs planned, running and added workouts from end to end against a sandbox platform whose
 * network can hold, refuse, lose or cut requests. The helpers at the top open or start a session
 * that has a group, and read or change the first value of an exercise. The tests then act through
 * the same functions as the screens, or straight through the repository where another device is
 * meant. What they compare is the session in the record, what the platform has stored, the
 * requests sent and the notices shown.
 */
import { waitFor } from '@testing-library/react-native';

import { openPlatform } from '../../../../sandbox/openPlatform';

import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { knownRows } from '@/services/domain/testing/knownRows';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';
import { findExercise, findPlace } from '@/services/training/session/exercises';

import { askForWorkoutOfToday } from '../askForWorkout';
import { closeWorkout } from '../running/closeWorkout';
import { changeExercise, dropChanges, replaceExercise, saveToTrainingProgram } from './changeWorkout';
import { hasResultsAt } from './notes';
import { followWorkout, findOpenWorkout } from './openWorkouts';
import { markAsDone, rateEffort, seeResults, writeNotes } from './trackWorkout';
import type { AddedExercise, PlannedWorkout, RunningWorkout } from './Workout';

const app = openPlatform();

const loadProgramme = async (userId: string) =>
  (await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false)).data!.trainingProgram!;

/** The session of the programme with a group in it, planned and running. */
async function openSession() {
  const userId = await findUserId('Noor Haddad');
  const { workoutSessions } = await loadProgramme(userId);
  const { id } = workoutSessions.find(({ workoutItems }) => workoutItems.some(({ group }) => group))!;
  const planned: PlannedWorkout = { userId, planned: id };
  const running: RunningWorkout = { userId, running: true };
  // sessionOf asserts that a session is there, so the planned record is loaded before anyone gets
  // it. The running one stays unloaded until startSession has begun the workout.
  await findOpenWorkout(planned).load();
  return { userId, id, planned, running };
}

async function startSession() {
  const opened = await openSession();
  // The start goes straight to the repository, so the running record learns of it only through the
  // load that follows.
  await RepositoryService.startUserWorkoutSession(opened.userId, opened.id);
  await findOpenWorkout(opened.running).load();
  return opened;
}

/**
 * Reads the record anew at each call, so that an expectation after a change sees the present
 * session and not one kept from before.
 */
const sessionOf = (workout: PlannedWorkout | RunningWorkout) =>
  findOpenWorkout(workout).getCurrent().session!;

const singles = ({ workoutItems }: WorkoutSession) =>
  workoutItems.filter(({ group }) => !group).map((item) => item.physicalActivities[0]!);

/** The first value of the first set, or round. */
const valueAt = (session: WorkoutSession, position: number) => {
  // Rounds go before steps. Where the list taken has no entry, the value of the exercise itself is
  // read; an empty list of rounds therefore leads there, too, and not to the steps.
  const { rounds, steps, properties } = findExercise(session, position)!.prescribed!;
  return (rounds ?? steps)[0]?.properties[0]!.displayValue ?? properties[0]!.displayValue;
};

/**
 * Gives a change for changeExercise that types one value into the first property of every step and
 * round. It copies each level that it touches, so the exercise passed in stays as it was and can
 * still be compared with.
 */
const type =
  (displayValue: number) =>
  (exercise: PhysicalActivity): PhysicalActivity => {
    // Only index 0 takes the new value: type(7) makes 7 and 60 out of 10 and 60.
    const change = <Part extends { properties: { displayValue?: string | number }[] }>(part: Part) => ({
      ...part,
      properties: part.properties.map((property, index) =>
        index ? property : { ...property, displayValue },
      ),
    });
    const prescribed = exercise.prescribed!;
    // The properties of the exercise itself are changed only where there are no steps, which would
    // otherwise carry the values. Rounds are changed in either case.
    return {
      ...exercise,
      prescribed: {
        ...(prescribed.steps.length ? prescribed : change(prescribed)),
        steps: prescribed.steps.map(change),
        rounds: prescribed.rounds?.map(change),
      },
    };
  };

test('an exercise and a group are saved together, or dropped one by one; typing goes on during a save', async () => {
  const { planned, userId, id } = await openSession();
  const record = findOpenWorkout(planned);
  const { position } = singles(sessionOf(planned))[0]!;
  const group = sessionOf(planned).workoutItems.find((item) => item.group)!;
  const inGroup = group.physicalActivities[0]!.position;
  const before = valueAt(sessionOf(planned), position);

  changeExercise(planned, position, type(7));
  changeExercise(planned, inGroup, type(3));
  // Only the group is dropped. The single exercise stays unsaved, and its item goes by its
  // position as a string.
  dropChanges(planned, [group.id]);
  expect(record.getCurrent().unsavedItems).toEqual([String(position)]);

  changeExercise(planned, inGroup, type(4));
  const saving = saveToTrainingProgram(planned);
  // Typed while 7 is on its way to the platform. The save still brings 7 and 4, and the old value,
  // now different from what is stored, becomes a new unsaved change.
  changeExercise(planned, position, type(before as number));
  expect(await saving).toBe(true);
  const saved = (await loadProgramme(userId)).workoutSessions.find((session) => session.id === id)!;
  expect([valueAt(saved, position), valueAt(saved, inGroup)]).toEqual([7, 4]);
  expect(valueAt(sessionOf(planned), position)).toBe(before);
  expect(record.getCurrent().unsavedItems).toEqual([String(position)]);

  dropChanges(planned);
  // Dropping goes back to what the platform has, and since the save that is 7, no longer the value
  // from the beginning.
  expect(valueAt(sessionOf(planned), position)).toBe(7);
  expect(record.getCurrent().unsavedItems).toEqual([]);
});

test('a replacement that comes late takes nothing with it', async () => {
  const { planned } = await openSession();
  const strategiesOf = ({ prescribed }: PhysicalActivity) => prescribed!.availableStrategies;
  // The exercise with the most strategies comes first, so that there is one to choose; the second
  // only has to be a different exercise.
  const [first, second] = knownRows(
    singles(sessionOf(planned)).sort((a, b) => strategiesOf(b).length - strategiesOf(a).length),
  );
  const strategy = strategiesOf(first).slice(-1)[0]!;
  const release = app.network.hold('GetReplacingPhysicalActivity');
  const replacing = replaceExercise(planned, first.position, { newStrategy: strategy.strategy });
  // The replacement was asked for before this change and is answered after it. If the answer
  // brought back the session as it was when asked, the 9 would be gone.
  changeExercise(planned, second.position, type(9));
  release();
  expect(await replacing).toBe(true);
  expect(findExercise(sessionOf(planned), first.position)?.prescribed?.strategy).toBe(strategy.strategy);
  expect(valueAt(sessionOf(planned), second.position)).toBe(9);
});

test('an exercise is marked with the strategy that was chosen last, or not at all', async () => {
  const { running } = await startSession();
  const { position, prescribed } = singles(sessionOf(running)).sort(
    (a, b) => b.prescribed!.availableStrategies.length - a.prescribed!.availableStrategies.length,
  )[0]!;
  const newStrategy = prescribed!.availableStrategies.at(-1)!.strategy;
  // The replacement fails, so the marking that waits for it has to fail as well. Otherwise the
  // exercise would be sent with a strategy that the user had just changed.
  const accept = app.network.refuse('GetReplacingPhysicalActivity');
  void replaceExercise(running, position, { newStrategy });
  expect(await markAsDone(running, [position])).toBe(false);
  accept();
  const release = app.network.hold('GetReplacingPhysicalActivity');
  void replaceExercise(running, position, { newStrategy });
  // Asked for while the replacement is still held back: the marking has to wait for it, and then
  // send the new strategy.
  const marking = markAsDone(running, [position]);
  release();
  expect(await marking).toBe(true);
  // toMatchObject compares the length of an array as well, so this also shows that the first try,
  // with its refused replacement, sent no marking.
  expect(app.network.sentTo('markphysicalactivityasdone')).toMatchObject([
    { newPrescribedPhysicalActivity: { physicalActivityData: { strategy: newStrategy } } },
  ]);
});

test('marked without a connection, then again with one: one result, and notes follow it', async () => {
  const { running, userId } = await startSession();
  const { position } = singles(sessionOf(running))[0]!;
  // Nothing has been done at this position yet, so the notes stay with the phone until the marking
  // gives them something to belong to.
  await writeNotes(running, position, 'Slowly');
  changeExercise(running, position, type(5));

  app.network.lose('markphysicalactivityasdone');
  // The question whether the marking arrived fails, too, so the first try can't find out and has
  // to report an error.
  app.network.lose('GetUserWorkoutSession');
  expect(await markAsDone(running, [position])).toBe(false);
  expect(app.notices()).toEqual(['An error occurred. Please try again.']);
  expect(await markAsDone(running, [position])).toBe(true);
  expect(hasResultsAt((await seeResults(running))!, position)).toBe(true);
  // Two tries and one request: the second finds the result of the first instead of sending it
  // again.
  expect(app.network.sentTo('markphysicalactivityasdone')).toHaveLength(1);

  expect(await rateEffort(running, [position], 8)).toBe(true);
  // Nobody here waits for the notes, which follow the marking by themselves, so the platform is
  // asked until both are there.
  await waitFor(async () => {
    const { data } = await RepositoryService.getUserWorkoutSessionMapped(userId, true);
    expect(findExercise(data!, position)).toMatchObject({ notes: 'Slowly', performed: { RPE: 8 } });
  });
});

test('another phone begins the next workout: nothing that was meant for this one is done there', async () => {
  const { userId, id, running } = await startSession();
  const { idCr } = sessionOf(running);
  // This names the workout by its idCr, while running: true stands for whichever runs. The
  // difference matters once the next workout has begun.
  const mine: RunningWorkout = { userId, running: idCr! };
  const [{ position, name }, { position: later }] = knownRows(singles(sessionOf(mine)));
  // This exercise gets its results before the end, so that it can still be rated afterwards.
  await markAsDone(mine, [later]);
  await seeResults(mine);
  changeExercise(mine, position, type(5));

  // Both calls go past this phone's record, which still shows the first workout when the marking
  // is tried.
  await RepositoryService.closeUserWorkoutSession(userId);
  await RepositoryService.startUserWorkoutSession(userId, id);
  expect(await markAsDone(mine, [position])).toBe(false);
  expect(app.notices()).toEqual([
    'The workout has been closed.',
    `These exercises have not been marked as completed: ${name}`,
  ]);
  // Effort and notes name their workout, so they reach the ended one, where a marking no longer
  // could.
  expect(await rateEffort(mine, [later], 9, 'Hard')).toBe(true);
  expect(app.network.sentTo('updatePerformedPhysicalActivity')).toMatchObject([{ idCr }, { idCr }]);
  await closeWorkout(userId, idCr!);

  // The next one has a record of its own, in which nothing has been done or typed
  expect(findOpenWorkout(mine).getCurrent()).toMatchObject({ hasEnded: true, session: { idCr } });
  await findOpenWorkout(running).load();
  const { session, platform, hasEnded } = findOpenWorkout(running).getCurrent();
  expect(hasEnded).toBe(false);
  // The very same object, not an equal one: nothing typed in the ended workout has been laid over
  // the new session.
  expect(session).toBe(platform);
  expect(session!.idCr).not.toBe(idCr);
  expect([position, later].some((place) => hasResultsAt(session!, place))).toBe(false);
});

test('a round is marked as long as its workout runs: the rest is named, and not done in the next one', async () => {
  const { userId, id, running } = await startSession();
  const mine: RunningWorkout = { userId, running: sessionOf(running).idCr! };
  const { group, physicalActivities } = sessionOf(mine).workoutItems.find((item) => item.group)!;
  // The positions are listed round after round, so the first ones, as many as the group has
  // exercises, make up round one. With three exercises these are indexes 0 to 2, and index 3
  // begins round two.
  const round = group!.physicalActivitiesPositions.slice(0, physicalActivities.length);
  const answer = app.network.hold('markphysicalactivityasdone');
  const marking = markAsDone(mine, round);
  // The first marking has to be under way before the workout is closed; otherwise it would be
  // turned away like the rest.
  await waitFor(() => expect(app.network.sentTo('markphysicalactivityasdone')).toHaveLength(1));
  await RepositoryService.closeUserWorkoutSession(userId);
  await RepositoryService.startUserWorkoutSession(userId, id);
  await answer();
  expect(await marking).toBe(false);
  // The first exercise got through before the closing, so only those after it are named.
  const names = physicalActivities.slice(1).map(({ name }) => name);
  expect(app.notices()).toEqual([
    'The workout has been closed.',
    `These exercises have not been marked as completed: ${names.join(', ')}`,
  ]);
  // The others stopped at the question what runs, before any request of their own.
  expect(app.network.sentTo('markphysicalactivityasdone')).toHaveLength(1);
  await waitFor(() => expect(hasResultsAt(sessionOf(mine), round[0]!)).toBe(true));
});

test('a workout is closed after its last marking, and not over one that fails', async () => {
  const { userId, running } = await startSession();
  const { idCr } = sessionOf(running);
  const { position, name } = singles(sessionOf(running))[0]!;
  const accept = app.network.refuse('markphysicalactivityasdone');
  // Left unawaited on purpose, so that the closing finds a marking still in the line and has to
  // wait for it.
  void markAsDone(running, [position]);
  // No session is given back: the workout stays open, which lets the second try below mark the
  // exercise and close.
  expect(await closeWorkout(userId, idCr!)).toBeUndefined();
  expect(app.notices()).toContain(`These exercises have not been marked as completed: ${name}`);
  accept();
  void markAsDone(running, [position]);
  expect(hasResultsAt((await closeWorkout(userId, idCr!))!, position)).toBe(true);
});

test('what was saved while the line went dead counts as saved once it is back', async () => {
  const { userId, running } = await startSession();
  const [{ position }, { position: later }] = knownRows(singles(sessionOf(running)));
  /** The platform has it, and nobody hears of that: the line is dead by then. */
  const cutAfter = async (request: string, save: () => Promise<boolean>) => {
    // Holding the answer gives the test time to cut the line before the loss shows. Without the
    // hold, the phone could ask at once whether the request arrived, and be told.
    const answer = app.network.hold(request);
    app.network.lose(request);
    const before = app.network.sentTo(request).length;
    const saving = save();
    await waitFor(() => expect(app.network.sentTo(request)).toHaveLength(before + 1));
    const repair = app.network.cut('/platform/');
    await answer();
    // Wrapped in an object, because an async function that returned the bare promise would wait
    // for it, and the line could never be repaired in between.
    return { saving, repair };
  };
  const marked = await cutAfter('markphysicalactivityasdone', () => markAsDone(running, [position]));
  // Repaired before anyone gives up: the phone asks again, finds the result and reports success
  // without a notice.
  marked.repair();
  expect(await marked.saving).toBe(true);
  await seeResults(running);
  const rating = await cutAfter('updatePerformedPhysicalActivityRpe', () =>
    rateEffort(running, [position], 8),
  );
  rating.repair();
  expect(await rating.saving).toBe(true);
  expect(findExercise(sessionOf(running), position)?.performed?.RPE).toBe(8);
  expect(app.notices()).toEqual([]);

  const adding = {
    userId,
    to: sessionOf(running).idCr!,
    adding: findExercise(sessionOf(running), later)!.id,
  };
  await findOpenWorkout(adding).load();
  const count = sessionOf(running).workoutItems.length;
  const marking = await cutAfter('markphysicalactivityasdone', () => markAsDone(adding, [count]));
  // Whoever waits longer hears that nobody knows
  await waitFor(() => expect(app.notices()).toEqual([expect.stringContaining('may have been saved')]), {
    timeout: 20_000,
  });
  marking.repair();
  // The notice did not end the marking. The promise stays open until the platform can be asked,
  // and then tells what really happened.
  expect(await marking.saving).toBe(true);
  await findOpenWorkout(adding).whenLoaded();
  // One item more and not two, although the phone was long unsure whether its request had arrived.
  expect(sessionOf(running).workoutItems).toHaveLength(count + 1);
  expect(findOpenWorkout(adding).getCurrent().session?.workoutItems).toMatchObject([
    { added: true, physicalActivities: [{ id: adding.adding, performed: expect.anything() }] },
  ]);
});

test('a marking ends with its answer, though the reading after it is refused: the results come by themselves', async () => {
  const { userId, running } = await startSession();
  const [{ id }, { position }] = knownRows(singles(sessionOf(running)));
  const adding = { userId, to: sessionOf(running).idCr!, adding: id };
  await findOpenWorkout(adding).load();
  // Marks an exercise while the reading that would show its result is refused. The marking must
  // still succeed, and must leave the list of those under way.
  const markUnseen = async (workout: RunningWorkout | AddedExercise, place: number) => {
    const before = app.network.sentTo('markphysicalactivityasdone').length;
    const answer = app.network.hold('markphysicalactivityasdone');
    const marking = markAsDone(workout, [place]);
    await waitFor(() => expect(app.network.sentTo('markphysicalactivityasdone')).toHaveLength(before + 1));
    const accept = app.network.refuse('GetUserWorkoutSession');
    await answer();
    expect(await marking).toBe(true);
    await waitFor(() => expect(findOpenWorkout(workout).getCurrent().marking).toEqual([]));
    // Readings are let through only now, so nothing before this point can have brought the
    // results.
    accept();
  };
  await markUnseen(running, position);
  // No load is called here; the record has to read again by itself.
  await waitFor(() => expect(hasResultsAt(sessionOf(running), position)).toBe(true));

  await markUnseen(adding, 1);
  // The effort is given for the added exercise through its own record, at place 1, and has to
  // arrive at the last item of the running workout.
  expect(await rateEffort(adding, [1], 8)).toBe(true);
  expect(singles(sessionOf(running)).at(-1)).toMatchObject({ id, performed: { RPE: 8 } });
  expect(app.notices()).toEqual([]);
});

test('a refused note stays on screen and can be saved again', async () => {
  const { running } = await startSession();
  const { position } = singles(sessionOf(running))[0]!;
  await markAsDone(running, [position]);
  const accept = app.network.refuse('updatePerformedPhysicalActivityNotes');
  expect(await writeNotes(running, position, 'Left knee')).toBe(false);
  expect(app.notices()).toHaveLength(1);
  // The refusal takes nothing from the screen: the text stays, and still differs from what the
  // platform has.
  expect(findExercise(sessionOf(running), position)?.notes).toBe('Left knee');
  accept();
  // The same words once more must be sent, not passed over as unchanged, since unsent notes are
  // measured against the platform and not against the last try.
  expect(await writeNotes(running, position, 'Left knee')).toBe(true);
});

test('a round is marked, noted and edited at its own position, whatever a machine reports', async () => {
  const { running, userId } = await startSession();
  const group = sessionOf(running).workoutItems.find((item) => item.group)!;
  const count = group.physicalActivities.length;
  // The second position is skipped, and the rest is kept to show later that nothing else was
  // marked.
  const [first, , ...others] = knownRows(group.group!.physicalActivitiesPositions);
  // As many places on as the group has exercises: the first exercise again, in round two.
  const inRound2 = group.group!.physicalActivitiesPositions[count]!;
  changeExercise(running, inRound2, type(6));
  // Stands for the machine, which reports round one past the record. Rounds count from 0 here.
  await RepositoryService.markPhysicalActivityAsDone(userId, group.physicalActivities[0]!, first, 0);
  await writeNotes(running, inRound2, 'Tired');
  await markAsDone(running, [inRound2]);
  const marked = (await seeResults(running))!;
  // The position in round two comes twice because it is also among the others. No further position
  // may have results.
  expect([first, inRound2, ...others].filter((position) => hasResultsAt(marked, position))).toEqual([
    first,
    inRound2,
    inRound2,
  ]);
  // Looking up the position in round two leads to the exercise itself, which keeps the position of
  // round one and holds the results of all its rounds.
  const { item, index } = findPlace(marked, inRound2)!;
  expect(item.physicalActivities[index]).toMatchObject({
    position: first,
    performed: { rounds: expect.arrayContaining([expect.objectContaining({ notes: 'Tired', done: true })]) },
  });
  expect(marked.workoutItems).toHaveLength(sessionOf(running).workoutItems.length);
});

test('an exercise is added once, behind what a machine has added meanwhile', async () => {
  const userId = await findUserId('Marcus O’Neill');
  await RepositoryService.startUserFreeWorkoutSession(userId);
  const running: RunningWorkout = { userId, running: true };
  const library = await RepositoryService.searchTrainingLibraryItems({
    name: 'press',
    type: 'physicalActivity',
    from: 1,
    to: 2,
  });
  const [one, other] = knownRows(
    library.data!.items.map(({ id }) => ({ userId, to: true, adding: id }) as const),
  );
  // Both are loaded while the workout is still empty, so each is shown at position 1. Whichever is
  // marked second has to move to 2.
  await findOpenWorkout(one).load();
  await findOpenWorkout(other).load();
  expect(await markAsDone(other, [1])).toBe(true);

  // Written before the exercise is part of the workout: the notes go along when it is added.
  await writeNotes(one, 1, 'New');
  const accept = app.network.refuse('markphysicalactivityasdone');
  expect(await markAsDone(one, [1])).toBe(false);
  accept();
  // The second failure is of another kind: the exercise has been added, but the answer is lost.
  // Trying again blindly would add it twice.
  app.network.lose('markphysicalactivityasdone');
  expect(await markAsDone(one, [1])).toBe(true);
  expect(await rateEffort(one, [1], 3)).toBe(true);
  await findOpenWorkout(running).load();
  expect(singles(sessionOf(running))).toMatchObject([
    { id: other.adding, position: 1 },
    { id: one.adding, position: 2, notes: 'New', performed: { RPE: 3 } },
  ]);
  // The prescriptions kept for the running workout have to agree with its exercises: positions 1
  // and 2, without a gap or a double.
  const kept = await RepositoryService.getInProgressUserWorkoutItemsPrescribed(userId);
  expect(kept?.items.map(({ position }) => position)).toEqual([1, 2]);
});

test('two phones add an exercise at once: effort and notes follow their own, also when its screen closes', async () => {
  const userId = await findUserId('Marcus O’Neill');
  await RepositoryService.startUserFreeWorkoutSession(userId);
  const library = await RepositoryService.searchTrainingLibraryItems({
    name: 'press',
    type: 'physicalActivity',
    from: 1,
    to: 2,
  });
  const [mine, other] = knownRows(
    library.data!.items.map(({ id }) => ({ userId, to: true, adding: id }) as const),
  );
  const getExercises = async () =>
    singles((await RepositoryService.getUserWorkoutSessionMapped(userId, true)).data!);
  await findOpenWorkout(other).load();
  const [{ physicalActivities }] = knownRows(findOpenWorkout(other).getCurrent().session!.workoutItems);

  const leave = followWorkout(findOpenWorkout(mine));
  await findOpenWorkout(mine).whenLoaded();
  const answer = app.network.hold('markphysicalactivityasdone');
  const marking = markAsDone(mine, [1]);
  // The platform already has the exercise while its answer is held, so the other phone comes in
  // before this one knows its place.
  await waitFor(async () => expect(await getExercises()).toHaveLength(1));
  // Also asks for position 1, and gets it: the exercise of this phone moves on to 2.
  await RepositoryService.markPhysicalActivityAsDone(userId, physicalActivities[0]!, 1, undefined, true);
  await answer();
  expect(await marking).toBe(true);
  const rating = rateEffort(mine, [1], 8, 'Hard');
  // The screen closes while the rating is still under way, which must not stop it.
  leave();
  expect(await rating).toBe(true);
  const exercises = await getExercises();
  expect(exercises).toMatchObject([
    { id: other.adding, position: 1 },
    { id: mine.adding, position: 2, notes: 'Hard', performed: { RPE: 8 } },
  ]);
  // Position 1 was right when the exercise was shown, but by now belongs to the other one, which
  // must not get the effort.
  expect(exercises[0]!.performed!.RPE).toBeUndefined();

  // Once more, after it was seen, and no live connection tells of it
  const running = { userId, running: true } as const;
  await findOpenWorkout(running).load();
  await RepositoryService.markPhysicalActivityAsDone(userId, physicalActivities[0]!, 2, undefined, true);
  // The record still has the exercise at 2, while the platform has moved it to 3. Effort and notes
  // have to follow the exercise and not the number.
  expect(await rateEffort(running, [2], 9, 'Harder')).toBe(true);
  expect(await getExercises()).toMatchObject([
    { id: other.adding, performed: exercises[0]!.performed },
    { id: other.adding, notes: '' },
    { id: mine.adding, position: 3, notes: 'Harder', performed: { RPE: 9 } },
  ]);
});

test('an exercise is added, and the workout closed, before this phone has seen it: what is said of it arrives', async () => {
  const userId = await findUserId('Hohenstein');
  const running: RunningWorkout = { userId, running: true };
  await findOpenWorkout(running).load();
  const { idCr, workoutItems } = sessionOf(running);
  // The same exercise is in the workout already, so its id alone can't tell which of the two was
  // added.
  const adding = { userId, to: idCr!, adding: singles(sessionOf(running))[0]!.id };
  await findOpenWorkout(adding).load();
  const answer = app.network.hold('markphysicalactivityasdone');
  const marking = markAsDone(adding, [1]);
  await waitFor(async () => {
    const { data } = await RepositoryService.getUserWorkoutSessionMapped(userId, false);
    expect(data!.workoutItems).toHaveLength(workoutItems.length + 1);
  });
  // Written at the position that the platform has given it, one after the last that this phone
  // knows of.
  await writeNotes(adding, workoutItems.length + 1, 'Slowly');
  await RepositoryService.closeUserWorkoutSession(userId);
  await answer();
  expect(await marking).toBe(true);
  // The first answers to notes and effort are lost as well, so their arrival has to be checked in
  // a workout that has already ended.
  app.network.lose('updatePerformedPhysicalActivityNotes');
  app.network.lose('updatePerformedPhysicalActivityRpe');
  expect(await rateEffort(adding, [workoutItems.length + 1], 8)).toBe(true);
  expect(app.notices()).toEqual(['The workout has been closed.']);
  await waitFor(async () =>
    expect(singles(await askForWorkoutOfToday(userId, idCr!)).at(-1)).toMatchObject({
      id: adding.adding,
      notes: 'Slowly',
      performed: { RPE: 8 },
    }),
  );
});

test('an exercise that was not added is not taken for the one that a machine reports in its place', async () => {
  const userId = await findUserId('Hohenstein');
  const running: RunningWorkout = { userId, running: true };
  await findOpenWorkout(running).load();
  const adding = { userId, to: true, adding: singles(sessionOf(running))[0]!.id } as const;
  await findOpenWorkout(adding).load();
  const asked = app.network.sentTo('GetUserWorkoutSession').length;
  const before = app.network.hold('GetUserWorkoutSession');
  // The marking can't get through, so an exercise that turns up afterwards must have come from
  // elsewhere.
  app.network.cut('markphysicalactivityasdone');
  const marking = markAsDone(adding, [1]);
  await waitFor(() => expect(app.network.sentTo('GetUserWorkoutSession')).toHaveLength(asked + 1));
  // By then the platform has said what runs
  await RepositoryService.getUserWorkoutSessionMapped(userId, false);
  app.trainOn();
  await before();
  // Success here would mean that the exercise of the machine had been taken for the one that was
  // never added.
  expect(await marking).toBe(false);
  expect(app.notices()).toEqual(['An error occurred. Please try again.']);
});

test('closed elsewhere: this phone says so, and what was written still arrives', async () => {
  const { running, userId } = await startSession();
  const closed = jest.fn();
  EventAggregatorService.subscribeUserWorkoutSessionClosed(closed);
  const { idCr } = sessionOf(running);
  const { position } = singles(sessionOf(running))[0]!;
  await writeNotes(running, position, 'Next time heavier');
  await RepositoryService.closeUserWorkoutSession(userId);
  // This load is how the phone learns of the closing: it ends the record, shows the notice and
  // sends what was still unsent.
  await findOpenWorkout(running).load();
  expect(findOpenWorkout(running).getCurrent().hasEnded).toBe(true);
  expect(app.notices()).toEqual(['The workout has been closed.']);
  await Promise.resolve();
  expect(closed).toHaveBeenCalledTimes(1);
  // The exercise was never done. While the workout ran, its notes had to wait for results; after
  // the end they are sent without them.
  await waitFor(() =>
    expect(app.network.sentTo('updatePerformedPhysicalActivityNotes')).toMatchObject([
      { idCr, position, notes: 'Next time heavier' },
    ]),
  );
});

test('what was typed waits while its owner works in another facility', async () => {
  const { running, planned } = await startSession();
  const { position } = singles(sessionOf(running))[0]!;
  changeExercise(running, position, type(9));
  await RepositoryService.loginToFacility('old-town');
  // The record gives no session while the other facility is open, but the typed value is kept for
  // the return.
  expect(findOpenWorkout(running).getCurrent().session).toBeUndefined();
  await RepositoryService.loginToFacility('riverside');
  await findOpenWorkout(running).load();
  expect(valueAt(sessionOf(running), position)).toBe(9);
  // The 9 was typed into the running workout and must not show up in the plan that it was started
  // from.
  expect(valueAt(sessionOf(planned), position)).not.toBe(9);
});

test('nothing is written without the right, and nothing outlives the sign-out', async () => {
  const { running, planned } = await startSession();
  const { position } = singles(sessionOf(running))[0]!;
  const right = jest.spyOn(RepositoryService, 'loggedStaffHasPermission').mockReturnValue(false);
  // Without the right, changeExercise returns before it dispatches anything, so there is nothing
  // unsaved afterwards.
  changeExercise(planned, position, type(9));
  expect(findOpenWorkout(planned).getCurrent().unsavedItems).toEqual([]);
  expect(await markAsDone(running, [position])).toBe(false);
  expect(await writeNotes(running, position, 'x')).toBe(false);
  expect(app.network.sentTo('markphysicalactivityasdone')).toEqual([]);
  right.mockRestore();
  // Taken before signing in again, and so part of a session that is over by then: its load has to
  // reject without sending a request.
  const record = findOpenWorkout(running);
  await app.signIn();
  const sent = app.network.sentTo('').length;
  await expect(record.load()).rejects.toMatchObject({ isOfEndedSession: true });
  expect(app.network.sentTo('')).toHaveLength(sent);
  expect(findOpenWorkout(planned).getCurrent().session).toBeUndefined();
});
