/*
 * Translates between a stored programme and the flat fields of its form. `readGeneralData` fills
 * the form, `writeGeneralData` puts changed fields back into a copy of the programme, and
 * `getExpiry` works out the end that belongs to a new duration.
 */
import type { TextKey } from '@/i18n/TextKey';
import { trainingProgramExpirationModeTypes, workoutRotationModes } from '@/services/domain/training';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { I18nService, t } from '@/services/I18nService';

import type { ProgrammeSettingsFields } from '../../ProgrammeSettings';

/** What the form changes of a programme. */
export interface GeneralData extends ProgrammeSettingsFields {
  name: string;
  /** A specific one. */
  goal?: string;
  targetWorkouts?: number;
  rotation?: string;
  /** How long it lasts; 0 for ever. */
  weeks?: number;
  description: string;
  lifestyleTips: string;
  nutritionalTips: string;
}

export const readGeneralData = (programme: TrainingProgram): GeneralData => ({
  name: programme.name,
  goal: programme.specificGoal?.type,
  targetWorkouts: programme.targetWorkouts,
  rotation: programme.workoutRotationMode?.type,
  weeks: programme.validityPeriod?.value,
  canMemberEdit: !programme.readOnly,
  progressionsEnabled: programme.progressionsEnabled,
  description: programme.description,
  lifestyleTips: programme.lifestyleTips,
  nutritionalTips: programme.nutritionalTips,
});

/** The programme with these changes, and as it was in all that is not among them. */
export function writeGeneralData(
  programme: TrainingProgram,
  { goal, rotation, weeks, canMemberEdit, ...plain }: Partial<GeneralData>,
): TrainingProgram {
  // Fields that have the same name on both sides go over as they are. The four taken out above are
  // stored in another shape and follow one by one.
  const changed: TrainingProgram = { ...programme, ...plain };
  // An empty or missing goal leaves the former one, and the next line does the same for the
  // rotation.
  if (goal) changed.specificGoal = { type: goal };
  if (rotation) changed.workoutRotationMode = { type: rotation };
  if (weeks !== undefined) {
    const { byWeeks } = trainingProgramExpirationModeTypes;
    // The order matters: weeks are only the default, the programme's own type overrides them, and
    // the new value comes last.
    changed.validityPeriod = { type: byWeeks, ...programme.validityPeriod, value: weeks };
    // Needs the old `programme`: in `changed` the new duration is already set, so the difference
    // would be 0 and the end would stay.
    changed.expiresOn = getExpiry(programme, weeks);
  }
  // `false` is a change, too, so only `undefined` may count as untouched.
  if (canMemberEdit !== undefined) changed.readOnly = !canMemberEdit;
  return changed;
}

/** When the programme would end if it lasted so many weeks: its beginning stays. */
export function getExpiry(
  { expiresOn, validityPeriod }: TrainingProgram,
  weeks: number | undefined,
): Date | undefined {
  // From 4 to 6 weeks this is 2, from 6 to 4 it is -2; a missing duration counts as 0.
  const more = (weeks ?? 0) - (validityPeriod?.value ?? 0);
  const endsByWorkouts = validityPeriod?.type === trainingProgramExpirationModeTypes.byWorkouts;
  // With no difference even a missing end stays missing, and a programme counted in workouts is
  // given no date if it had none.
  if (!more || (!expiresOn && endsByWorkouts)) return expiresOn;
  return I18nService.dateAdd(expiresOn ?? new Date(), 'weeks', more);
}

/**
 * The labels are made anew on each call, so they are in the language that `t` uses at that moment.
 */
export const getRotations = () =>
  Object.values(workoutRotationModes).map((value) => ({
    value: value as string,
    label: t(`workoutrotation_${value}` satisfies TextKey),
  }));
