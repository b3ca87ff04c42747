import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { TaskTypes } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';

import { type EditTaskFormState, isShared, kindOf } from './EditTaskFormState';
import { isOperatorValidForAppointmentTypeItem } from './operators';

/** Kinds of tasks that say nothing without their sub-type. */
export const TaskTypesWithRequiredSubType: readonly TaskTypes[] = [TaskTypes.ScheduleActivity];

export const lacksSubType = ({ taskType, subTaskType }: EditTaskFormState): boolean => {
  const kind = kindOf(taskType);
  return !!kind && TaskTypesWithRequiredSubType.includes(kind) && !subTaskType;
};

export interface Validation {
  isValid: boolean;
  /** What to tell the staff member. None where the form itself shows what is wrong. */
  notice?: TextKey;
  showsSubTypeError?: boolean;
}

/** The first thing that keeps the form from being saved. */
export function validateForm(form: EditTaskFormState, isNew: boolean): Validation {
  const { taskType, operator, members, setTime, startTime, endTime } = form;
  const kind = kindOf(taskType);
  const refuse = (notice?: TextKey, showsSubTypeError = false): Validation => ({
    isValid: false,
    notice,
    showsSubTypeError,
  });

  if (!taskType || !isOperatorValidForAppointmentTypeItem(taskType, operator)) return refuse();
  if (setTime && startTime && endTime && I18nService.dateDiff(endTime, startTime, 'minutes') <= 0)
    return refuse(texts.endMustFollowStart);
  if (isNew && kind === TaskTypes.Measurement && !form.measurementType)
    return refuse(texts.selectMeasurement);
  if (isNew && kind === TaskTypes.PhysicalActivityTest && !form.functionalTestType)
    return refuse(texts.selectTestType);
  if (!members.length)
    return isShared(taskType)
      ? refuse(texts.addAtLeastOneContact)
      : refuse(texts.selectContact, lacksSubType(form));
  if (lacksSubType(form)) return refuse(undefined, true);
  return { isValid: true };
}
