/*
 * Finds the type, sub-type and instructions of the activity that a task asks for by the task's own
 * sub-type.
 */
import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { TaskTypes } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';

/** The activity that a task asks to be planned. */
export interface FollowUp {
  type: TaskTypes;
  subType?: string;
  instructions?: string;
}

/**
 * Instructions are kept as keys and translated at each lookup, not when the module loads. The key
 * may be undefined so that a task without a sub-type can be looked up too; it finds nothing.
 */
const followUps = new Map<string | undefined, [type: TaskTypes, subType?: string, instructions?: TextKey]>([
  ['TarvixInduction', [TaskTypes.Induction, 'Tarvix']],
  ['FollowUp', [TaskTypes.FollowUp]],
  ['AssignTrainingProgram', [TaskTypes.TrainingProgram, 'Assign']],
  ['RenewTrainingProgram', [TaskTypes.TrainingProgram, 'Renew']],
  ['Assessment', [TaskTypes.Appointment, 'Assessment', texts.assessmentInstructions]],
  ['Review', [TaskTypes.Meeting]],
]);

/** None for a sub-type that asks for nothing known. */
export function getScheduleActivityInfo(subTaskType?: string): FollowUp | undefined {
  // Without an entry the empty array leaves type undefined, and the return below then gives
  // undefined instead of an object.
  const [type, subType, instructions] = followUps.get(subTaskType) ?? [];
  return type && { type, subType, instructions: instructions && t(instructions) };
}
