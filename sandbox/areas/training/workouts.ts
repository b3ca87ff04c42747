/*
 * Runs the workouts of members: starts them, marks exercises as done, takes notes and effort, and
 * gives the history. The handlers change the Workout objects of world.training in place, so a
 * change counts as soon as it is assigned. What concerns the running workout goes through
 * requireRunning; what names a workout by its number goes through findWorkout, which takes closed
 * ones too. Results lie in a Map by position, so an exercise and its result belong together only
 * as long as their positions agree.
 */
import { dayOf, timeText } from '../../days';
import type { Call } from '../../http/Call';
import { refuse } from '../../http/Refusal';
import type { Area } from '../../http/Router';
import { permissions } from '../../world/permissions';
import { findExercise } from '../../world/training/exercises';
import type { PrescribedExercise, Workout } from '../../world/training/records';
import { emptyFreeSession, markDone, resultAt, statusOf } from '../../world/training/Training';
import { findMember } from '../contacts';
import { activityRecord, exerciseRecord, isDone, performedValues, prescriptionRecord } from './records';
import { readExercise } from './readTraining';
import { groupAt, sessionRecord } from './sessionRecord';

const memberOf = (call: Call) => findMember(call, { userId: call.params.userId });

/**
 * Refuses when nothing runs, so the callers can use the workout without a check of their own.
 */
function requireRunning(call: Call): Workout {
  const workout = call.world.training.runningWorkout(memberOf(call).userId);
  if (!workout) throw refuse.notFound('Running workout');
  return workout;
}

/** The one that runs, unless a session of the programme is asked for that does not. */
function currentSession(call: Call) {
  const { world, facility, body } = call;
  const { userId } = memberOf(call);
  const options = { facilityUrl: facility.url, showWorkloads: body.flag('showWorkloads') };
  const sessionId = body.optionalText('workoutSessionId');
  const running = world.training.runningWorkout(userId);
  // Without a session id the running workout is the answer. With one, it is only if it was started
  // from that session; otherwise the programme is searched.
  if (running && (!sessionId || running.session.id === sessionId)) {
    return { workoutSession: sessionRecord(running.session, 1, { ...options, workout: running }) };
  }
  const sessions = world.training.programmes.get(userId)?.sessions ?? [];
  // An unknown id gives -1, and sessions[-1] is undefined. So a missing programme, a missing id
  // and an unknown one all end in an empty answer instead of a refusal.
  const index = sessions.findIndex(({ id }) => id === sessionId);
  const planned = sessions[index];
  return planned ? { workoutSession: sessionRecord(planned, index + 1, options) } : {};
}

function startSession(call: Call) {
  call.requirePermission(permissions.manageTrainingProgramme);
  const { world, body, facility } = call;
  const { userId } = memberOf(call);
  const programme = world.training.programmes.get(userId);
  const session = programme?.sessions.find(({ id }) => id === body.text('userWorkoutSessionId'));
  if (!programme || !session) throw refuse.notFound('Workout');
  const who = { userId, facilityId: facility.id, startedOn: world.now() };
  // The name of the programme is stored with the workout, so the history need not look for it in a
  // programme that may have been replaced since.
  return { idCr: world.training.start({ ...who, session, programmeName: programme.name }).idCr };
}

/**
 * There is no programme name here, so the history shows the name of the session alone.
 */
function startFreeSession(call: Call) {
  call.requirePermission(permissions.manageTrainingProgramme);
  const { world, facility } = call;
  const who = { userId: memberOf(call).userId, facilityId: facility.id, startedOn: world.now() };
  return { idCr: world.training.start({ ...who, session: emptyFreeSession() }).idCr };
}

function markExerciseDone(call: Call) {
  call.requirePermission(permissions.manageTrainingProgramme);
  const { body, world, hubs, account } = call;
  const workout = requireRunning(call);
  // The position of the body is spread over the one in the exercise, so that the exercise and its
  // result are filed under the same number.
  const exercise = {
    ...readExercise(body.record('newPrescribedPhysicalActivity')),
    position: body.number('position'),
  };
  const { position } = exercise;
  // An added exercise has to be in the session before its load is filed. For any other, the
  // position must already exist.
  if (body.flag('isAdded')) addExercise(workout, exercise);
  else if (!workout.session.exercises.some((one) => one.position === position))
    throw refuse.notFound('Exercise');
  markDone(workout, position, exercise.physicalActivityData, world.now());
  // Told after markDone, so whoever asks again on hearing it finds the result in place.
  hubs.tellPerformed(workout, position, account.id);
  return {
    performedPhysicalActivityId: `${workout.idCr}-${position}`,
    physicalActivityId: exercise.physicalActivityId,
  };
}

/**
 * Behind what is there, and no second time when the answer to the first got lost. What a machine or another phone has
 * added there meanwhile moves on: the notes and effort that follow are for the position which the phone has named.
 */
function addExercise(workout: Workout, exercise: PrescribedExercise): void {
  const { session, results } = workout;
  const { position, physicalActivityId } = exercise;
  const known = session.exercises.find((one) => one.position === position);
  // A place can only be claimed from something that was itself added; a planned exercise keeps its
  // position.
  if (known && !results.get(position)?.isAdded) throw refuse.invalid('The position is taken.', 'position');
  // The same exercise at the same place is the repeated call. It is not added again, but
  // markExerciseDone still files its load afterwards.
  if (known?.physicalActivityId === physicalActivityId) return;
  // For position 4, what is at 4 goes to 5 and what is at 5 goes to 6, while 3 stays.
  const moved = (place: number) => (place >= position ? place + 1 : place);
  if (known) {
    // Exercises and results have to move by the same rule. If only one of them moved, results
    // would stand beside the wrong exercises.
    session.exercises = session.exercises.map((one) => ({ ...one, position: moved(one.position) }));
    workout.results = new Map(Array.from(results, ([place, result]) => [moved(place), result]));
  }
  session.exercises.push(exercise);
  // The new exercise was put at the end, and sorting brings it to its place among those that
  // moved.
  session.exercises.sort((a, b) => a.position - b.position);
  // There is no load yet, so isDone stays false until markDone files one. This must come after the
  // move, or it would overwrite the result of the exercise that was here.
  workout.results.set(position, { isAdded: true, notes: '' });
}

/** By its number, running or not. Only of members of the caller's facility. */
function findWorkout(call: Call, { idCr, userId }: Pick<Workout, 'idCr' | 'userId'>): Workout {
  // Called for its check alone, before any workout is looked up.
  findMember(call, { userId });
  const workout = call.world.training.workouts.find((one) => one.idCr === idCr && one.userId === userId);
  if (!workout) throw refuse.notFound('Workout');
  return workout;
}

/**
 * Shared by notes and effort. The position is looked up among the exercises and not the results,
 * because an exercise may not have a result yet. The callers write straight into the object
 * returned.
 */
function resultToChange(call: Call) {
  call.requirePermission(permissions.manageTrainingProgramme);
  const { body } = call;
  const workout = findWorkout(call, { idCr: body.number('idCr'), userId: body.text('userId') });
  const position = body.number('position');
  if (!workout.session.exercises.some((one) => one.position === position)) throw refuse.notFound('Exercise');
  return resultAt(workout, position);
}

function saveEffort(call: Call) {
  const rpe = call.body.number('rpe');
  // Checked before the result is fetched, so a value out of range touches nothing. 1 and 10
  // themselves are accepted.
  if (rpe < 1 || rpe > 10) throw refuse.invalid('Effort goes from 1 to 10.', 'rpe');
  resultToChange(call).rpe = rpe;
}

function performedSession(call: Call) {
  const { body, facility } = call;
  const workout = findWorkout(call, { idCr: body.number('idCr'), userId: call.params.userId });
  // While a workout still runs, the day of its start stands in for that of its end.
  const days = [workout.startedOn, workout.closedOn ?? workout.startedOn].map(dayOf);
  // One that went on past midnight is asked for by the day on which it was closed, too.
  if (!days.includes(body.day('partitionDate'))) throw refuse.notFound('Workout');
  return sessionRecord(workout.session, 1, { facilityUrl: facility.url, workout });
}

/**
 * Keeps workouts out of both histories in which nothing was marked as done, such as one started
 * and closed again at once.
 */
const wasTrained = ({ results }: Workout) => [...results.values()].some(isDone);

/** The newest first. */
const workoutsOf = (call: Call, userId: string) =>
  call.world.training.workouts.filter((one) => one.userId === userId && wasTrained(one)).reverse();

function activityHistory(call: Call) {
  const { body } = call;
  const limit = body.optionalNumber('limit') ?? 20;
  // Pages count from 1: page 3 with a limit of 20 starts at (3 - 1) * 20 = 40.
  const start = ((body.optionalNumber('page') ?? 1) - 1) * limit;
  // Only closed workouts are listed here, while exerciseHistory includes the running one.
  const closed = workoutsOf(call, memberOf(call).userId).filter(({ closedOn }) => closedOn);
  // The day is that of the start, which performedSession accepts as partitionDate, so an item can
  // be opened with its own values.
  return {
    items: closed.slice(start, start + limit).map(({ idCr, session, programmeName, startedOn }) => ({
      id: `${idCr}`,
      idCr,
      name: programmeName ? `${programmeName} - ${session.name}` : session.name,
      partitionDate: String(dayOf(startedOn)),
      hour: startedOn.getHours(),
      minute: startedOn.getMinutes(),
    })),
  };
}

function exerciseHistory(call: Call) {
  const { query } = call;
  const { userId } = findMember(call, { userId: query.text('userId') });
  const exercise = findExercise(query.text('physicalActivityId'));
  if (!exercise) throw refuse.notFound('Exercise');
  // The limit counts performances and not workouts: an exercise done twice in one workout takes
  // two places. It is applied last, after those without a load have dropped out.
  const performed = workoutsOf(call, userId)
    .flatMap(({ session, results }) =>
      session.exercises.flatMap((prescribed) => {
        const result = results.get(prescribed.position);
        return prescribed.physicalActivityId === exercise.id && isDone(result) ? { prescribed, result } : [];
      }),
    )
    .slice(0, query.optionalNumber('limit') ?? 20);
  return {
    ...exerciseRecord(exercise),
    physicalActivityName: exercise.name,
    performedExercises: performed.map(({ prescribed, result }) => {
      // The names of strategy and mode are gathered in the rest and spread beside the properties
      // below.
      const { values, steps, ...names } = performedValues(exercise, result);
      return {
        doneAs: statusOf(prescribed, result),
        prescribedPhysicalActivity: result.isAdded
          ? undefined
          : prescriptionRecord(exercise, prescribed.physicalActivityData),
        performedPhysicalActivity: {
          ...names,
          properties: values,
          steps: steps.map((properties) => ({ properties })),
          strategy: result.load.strategy,
          notes: result.notes,
          performedOn: result.doneOn && timeText(result.doneOn),
          extData: {},
        },
      };
    }),
  };
}

function currentExercise(call: Call) {
  const workout = requireRunning(call);
  const position = call.body.number('position');
  const exercise = workout.session.exercises.find((one) => one.position === position);
  if (!exercise) throw refuse.notFound('Exercise');
  // Unless asked for, the result stays undefined, and the exercise is described as if nothing had
  // been done yet.
  const result = call.body.flag('fillPerformed') ? workout.results.get(position) : undefined;
  const group = groupAt(workout.session, position);
  const options = { facilityUrl: call.facility.url, showWorkloads: true, group, result };
  return { userPhysicalActivity: activityRecord(exercise, options) };
}

/**
 * The PUT routes have no member in their path, so resultToChange takes the userId from the body.
 */
export const workoutsArea: Area = {
  'POST general/{fu}/training/user/{userId}/GetUserWorkoutSession': currentSession,
  'POST general/{fu}/training/user/{userId}/StartWorkoutSession': startSession,
  'POST general/{fu}/training/user/{userId}/StartFreeSession': startFreeSession,
  'POST general/{fu}/training/user/{userId}/closeworkoutsession': (call) => {
    // Whoever may only look can end what nobody trains any more.
    call.requirePermission(permissions.viewTrainingProgramme, permissions.manageTrainingProgramme);
    // Setting closedOn is all that ends a workout: its record then says 'Closed', and the history
    // can list it.
    requireRunning(call).closedOn = call.world.now();
  },
  'POST general/{fu}/training/user/{userId}/GetPerformedWorkoutSessionByIdCr': performedSession,
  'POST general/{fu}/training/user/{userId}/markphysicalactivityasdone': markExerciseDone,
  'POST general/{fu}/training/user/{userId}/getcurrentsessionphysicalactivity': currentExercise,
  'PUT workout/v2/pro/user/updatePerformedPhysicalActivityNotes': (call) => {
    resultToChange(call).notes = call.body.text('notes');
  },
  'PUT workout/v2/pro/user/updatePerformedPhysicalActivityRpe': saveEffort,
  'GET workout/v2/pro/user/GetExerciseHistory': exerciseHistory,
  'POST general/{fu}/training/user/{userId}/ActivityHistory': activityHistory,
};
