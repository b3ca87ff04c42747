/*
 * Keeps three kinds of records in the session's persisted items: the running workouts of a
 * facility in one list, the prescriptions of each user's workout, and a timer for each workout
 * session. Setting, changing or deleting a single record queues by its key through `inTurn`;
 * reading goes straight to storage. Everything is stored as JSON text, so dates need converting on
 * the way in and out. The two clean-up methods share `deleteStaleItems`, which finds records by
 * the prefix of their keys.
 */
import {
  findKeptPrescription,
  type InProgressWorkout,
  type KeptPrescription,
  type PrescribedItemsSnapshot,
  type TimerData,
} from '@/services/domain/training';
import { dateFormats, I18nService, timeIntervals } from '@/services/I18nService';
import { serialiseByKey } from '@/services/lists/serialiseByKey';
import { platform, signedIn } from '@/services/repository/platform';

interface PrescribedWorkout {
  workoutItems: { physicalActivities: { id: string; position: number; prescribed?: KeptPrescription }[] }[];
}

/**
 * The prefixes both build the keys and find the records for the clean-up, so the two uses must
 * stay in step.
 */
const prescriptionsPrefix = 'inProgressUserWorkoutItemsPrescribed';
const timersPrefix = 'timerData';
/**
 * The check keys name no facility: one check covers the records of all facilities on the phone.
 */
const prescriptionsCheckKey = 'staleItemsCheck';
const timersCheckKey = 'inProgressUserWorkoutTimersStaleItemsCheckKey';

/** A change reads a record and writes it back: two quick ones must not lose each other. */
const inTurn = serialiseByKey();

/** A damaged record counts as absent. */
function readJson<Stored>(text: string | undefined): Stored | undefined {
  try {
    // Missing or empty text is never parsed and gives undefined directly.
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

const readItem = async <Stored>(key: string) =>
  readJson<Stored>(await platform.session.getPersistedItem(key));

const writeItem = (key: string, value: unknown) => platform.session.persistItem(key, JSON.stringify(value));

const deleteItem = (key: string) => inTurn(key, () => platform.session.deletePersistedItem(key));

/**
 * Adds a day to the date and asks whether that moment has passed: 25 hours ago counts, 23 hours
 * ago does not, nor does exactly one day.
 */
const liesADayBack = (date: Date | string) =>
  I18nService.dateDiff(new Date(), I18nService.dateAdd(date, timeIntervals.days, 1)) > 0;

/**
 * Accepts a Date because `TimerData` declares one, though a timer fresh from storage holds text.
 */
const parseTime = (text: Date | string) => I18nService.parseDate(text, dateFormats.apiDateTime);

const withoutUser = (workouts: InProgressWorkout[], userId: string) =>
  workouts.filter((workout) => workout.userId !== userId);

/**
 * Copies just these five fields, so that nothing else reaches storage. A new field that has to
 * survive a restart must be added here.
 */
const keptPart = ({ properties, steps, target, executionMode, strategy }: KeptPrescription) => ({
  properties,
  steps,
  target,
  executionMode,
  strategy,
});

const timerKey = (workoutSessionId: string) => `${timersPrefix}_${workoutSessionId}`;

/** What a running workout needs to be found again after the app was closed. */
export const phoneRecordCalls = {
  // Built at each call, so a change of facility leads to another list. The writing methods fetch
  // it before they queue, which ties a waiting change to the facility it was made for.
  getInProgressUserWorkoutKey: (): string => `inProgressWorkouts_${signedIn.facilityId}`,

  getInProgressWorkoutsData: () =>
    readItem<InProgressWorkout[]>(phoneRecordCalls.getInProgressUserWorkoutKey()),

  // Replaces the whole list without reading it, so entries missing from `workouts` are gone.
  setInProgressUserWorkoutsData(workouts: InProgressWorkout[]) {
    const key = phoneRecordCalls.getInProgressUserWorkoutKey();
    return inTurn(key, () => writeItem(key, workouts));
  },

  // Keeps at most one workout per user and puts the new one last: saving Ann into [Ann, Bob] gives
  // [Bob, Ann].
  setInProgressUserWorkout(workout: InProgressWorkout) {
    const key = phoneRecordCalls.getInProgressUserWorkoutKey();
    return inTurn(key, async () => {
      const workouts = (await readItem<InProgressWorkout[]>(key)) ?? [];
      // Uses `writeItem`, not `setInProgressUserWorkoutsData`: that one queues for the same key
      // and would wait for the very task that is calling it.
      await writeItem(key, [...withoutUser(workouts, workout.userId), workout]);
    });
  },

  /** Only if it is still there. Without an answer of `change` it is deleted. */
  changeInProgressUserWorkout(
    userId: string,
    change: (workout: InProgressWorkout) => InProgressWorkout | undefined,
  ) {
    const key = phoneRecordCalls.getInProgressUserWorkoutKey();
    return inTurn(key, async () => {
      const workouts = await readItem<InProgressWorkout[]>(key);
      // Checked within the turn, so a change that was waiting behind a deletion finds the user
      // gone and writes nothing.
      if (!workouts?.some((workout) => workout.userId === userId)) return;
      // An empty array from `flatMap` removes the entry; a changed workout stays in its place in
      // the list.
      const changed = workouts.flatMap((workout) =>
        workout.userId === userId ? (change(workout) ?? []) : workout,
      );
      await writeItem(key, changed);
    });
  },

  deleteInProgressUserWorkout: (userId: string) =>
    phoneRecordCalls.changeInProgressUserWorkout(userId, () => undefined),

  getInProgressUserWorkoutItemsPrescribedKey: (userId: string): string =>
    `${prescriptionsPrefix}_${signedIn.facilityId}_${userId}`,

  /** An exercise that has lost its prescription keeps the one of the earlier snapshot. */
  setInProgressUserWorkoutItemsPrescribed(userId: string, workout: PrescribedWorkout) {
    const key = phoneRecordCalls.getInProgressUserWorkoutItemsPrescribedKey(userId);
    return inTurn(key, async () => {
      const earlier = await readItem<PrescribedItemsSnapshot>(key);
      const exercises = workout.workoutItems.flatMap((item) => item.physicalActivities);
      const items = exercises.flatMap((exercise) => {
        // The default is worked out solely when `prescribed` is undefined. The search gets all
        // current exercises as well, since an earlier prescription may belong to another of them
        // at its old position.
        const { id, position, prescribed = findKeptPrescription(earlier, exercises, exercise) } = exercise;
        // An exercise with neither a present nor an earlier prescription is left out of the
        // snapshot.
        return prescribed ? { id, position, prescribed: keptPart(prescribed) } : [];
      });
      // Each save renews the date, so the clean-up measures age from the last save and not from
      // the start of the workout.
      const snapshot: PrescribedItemsSnapshot = { date: new Date().toISOString(), items };
      await writeItem(key, snapshot);
    });
  },

  getInProgressUserWorkoutItemsPrescribed: (userId: string) =>
    readItem<PrescribedItemsSnapshot>(phoneRecordCalls.getInProgressUserWorkoutItemsPrescribedKey(userId)),

  deleteInProgressUserWorkoutItemsPrescribed: (userId: string) =>
    deleteItem(phoneRecordCalls.getInProgressUserWorkoutItemsPrescribedKey(userId)),

  setTimerData(workoutSessionId: string, timer: TimerData) {
    const key = timerKey(workoutSessionId);
    const startTime = I18nService.formatDate(timer.startTime, dateFormats.apiDateTime);
    // The formatted `startTime` comes after the spread to replace the Date, giving the text form
    // that `getTimerData` parses back.
    return inTurn(key, () => writeItem(key, { ...timer, startTime }));
  },

  async getTimerData(workoutSessionId: string): Promise<TimerData | undefined> {
    const stored = await readItem<TimerData>(timerKey(workoutSessionId));
    return stored && { ...stored, startTime: parseTime(stored.startTime) };
  },

  deleteTimerData: (workoutSessionId: string) => deleteItem(timerKey(workoutSessionId)),

  // The underscore is part of the match: "timerData" finds "timerData_42" but not "timerDataOld".
  // Keys without a value are dropped.
  async getItemsWithPrefix(prefix: string): Promise<{ key: string; value: string }[]> {
    const keys = await platform.session.getAllPersistedItemsKeys();
    const items = await platform.session.multiGetPersistedItems(
      keys.filter((key) => key.startsWith(`${prefix}_`)),
    );
    return items.flatMap(([key, value]) => (value ? { key, value } : []));
  },

  setStaleItemsCheck: (key: string) =>
    platform.session.persistItem(key, I18nService.formatDate(new Date(), dateFormats.apiDateTime)),

  // Stored as bare text, not JSON, so it is read without `readJson`; undefined means that no check
  // has been noted yet.
  async getStaleItemsCheck(key: string): Promise<Date | undefined> {
    const stored = await platform.session.getPersistedItem(key);
    return stored ? parseTime(stored) : undefined;
  },

  deleteStaleInProgressUserWorkoutPrescribed: () =>
    deleteStaleItems(prescriptionsCheckKey, prescriptionsPrefix, ({ date }: PrescribedItemsSnapshot) => date),

  deleteStaleWorkoutTimers: () =>
    deleteStaleItems(timersCheckKey, timersPrefix, ({ startTime }: TimerData) => parseTime(startTime)),
};

/** At most once a day; a failure leaves the records to the next time. */
async function deleteStaleItems<Stored>(
  checkKey: string,
  prefix: string,
  dateOf: (item: Stored) => Date | string,
): Promise<void> {
  // The `try` spans every step, so a failed read, a date that cannot be worked out or a failed
  // deletion never reaches the caller.
  try {
    const lastCheck = await phoneRecordCalls.getStaleItemsCheck(checkKey);
    if (lastCheck && !liesADayBack(lastCheck)) return;
    // Noted before the deletion starts, so a clean-up that fails later is not repeated until a day
    // has passed.
    await phoneRecordCalls.setStaleItemsCheck(checkKey);

    const staleKeys = (await phoneRecordCalls.getItemsWithPrefix(prefix)).flatMap(({ key, value }) => {
      const item = readJson<Stored>(value);
      // A record that cannot be read has no date to judge by and stays where it is.
      return item && liesADayBack(dateOf(item)) ? key : [];
    });
    await platform.session.multiDeletePersistedItems(staleKeys);
  } catch {
    // Old records take no harm from another day.
  }
}
