import type enGB from './en-GB.json';

/** Families of keys that end in a word known only while the app runs: a platform's value, a body part … */
type KeyFamily =
  | 'apparatus_'
  | 'aspirationsdesc_'
  | 'bone_'
  | 'gender_'
  | 'markasdone_title_grouptype_'
  | 'muscle_'
  | 'physicalactivity_grouptype_'
  | 'physicalpropertydisplayname_'
  | 'profileprivacy_'
  | 'rpe_'
  | 'staffAvailabilityWhoCanBookType_'
  | 'status_'
  | 'strategy_'
  | 'timeWorkout_'
  | 'timesWeek_'
  | 'training_exerciselibrary_filter_'
  | 'training_physicalactivitygroup_'
  | 'workoutrotation_';

/** Texts that are the same in every culture and therefore stand in no table. */
type OwnText = 'New' | '{0} - {1}';

/** The key of a text. The British English table holds every one; a key that it lacks does not compile. */
export type TextKey = keyof typeof enGB | `${KeyFamily}${string}` | OwnText;
