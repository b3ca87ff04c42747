import type { enGB } from './en-GB';

/** What keys begin with that end in a word known only while the app runs: a platform's value, a body part … */
export type KeyFamily =
  | 'apparatus'
  | 'aspirationsdesc'
  | 'bone'
  | 'gender'
  | 'markasdone_title_grouptype'
  | 'muscle'
  | 'physicalactivity_grouptype'
  | 'physicalpropertydisplayname'
  | 'profileprivacy'
  | 'rpe'
  | 'staffAvailabilityWhoCanBookType'
  | 'status'
  | 'strategy'
  | 'timeWorkout'
  | 'timesWeek'
  | 'training_exerciselibrary_filter'
  | 'training_physicalactivitygroup'
  | 'workoutrotation';

/** Texts that are the same in every culture and therefore stand in no table. */
type OwnText = 'New' | '{0} - {1}';

/** The key of a text. The British English table holds every one; a key that it lacks does not compile. */
export type TextKey = keyof typeof enGB | `${KeyFamily}_${string}` | OwnText;

/** What a key says in British English. */
export type EnglishText<Key extends TextKey> = Key extends keyof typeof enGB ? (typeof enGB)[Key] : string;
