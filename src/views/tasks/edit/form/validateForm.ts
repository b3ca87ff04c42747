/*
 * Checks an activity form before it is sent and returns the outcome as a plain value: nothing is
 * shown or thrown here. The checks run from activity and operator through times and types to
 * contacts, and the first refusal ends them. A refusal may carry a notice, a mark for the
 * sub-type, both or neither, so callers must read isValid itself.
 */
import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { TaskTypes } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';

import { type ActivityForm, isShared, kindOf } from './ActivityForm';
import { canBeDoneBy } from './operators';

/** Kinds of tasks that say nothing without their sub-type. */
export const kindsWithSubType: readonly TaskTypes[] = [TaskTypes.ScheduleActivity];

export const lacksSubType = ({ activityType, subType }: ActivityForm): boolean => {
  const kind = kindOf(activityType);
  return !!kind && kindsWithSubType.includes(kind) && !subType;
};

export interface Validation {
  isValid: boolean;
  /** What to tell the staff member. None where the form itself shows what is wrong. */
  notice?: TextKey;
  showsSubTypeError?: boolean;
}

/** The first thing that keeps the form from being saved. */
export function validateForm(form: ActivityForm, isNew: boolean): Validation {
  const { activityType, operator, members, setTime, startTime, endTime } = form;
  const kind = kindOf(activityType);
  const refuse = (notice?: TextKey, showsSubTypeError = false): Validation => ({
    isValid: false,
    notice,
    showsSubTypeError,
  });

  if (!activityType || !canBeDoneBy(activityType, operator)) return refuse();
  // Equal times are refused too: 10:00 to 10:00 gives 0 minutes.
  if (setTime && startTime && endTime && I18nService.dateDiff(endTime, startTime, 'minutes') <= 0)
    return refuse(texts.endMustFollowStart);
  // Asked of new activities only: loadSavedActivity leaves the type undefined when its name can't
  // be loaded.
  if (isNew && kind === TaskTypes.Measurement && !form.measurementType)
    return refuse(texts.selectMeasurement);
  if (isNew && kind === TaskTypes.PhysicalActivityTest && !form.functionalTestType)
    return refuse(texts.selectTestType);
  // A form for one contact reports a missing sub-type along with the contact, since the check
  // below isn't reached.
  if (!members.length)
    return isShared(activityType)
      ? refuse(texts.addAtLeastOneContact)
      : refuse(texts.selectContact, lacksSubType(form));
  if (lacksSubType(form)) return refuse(undefined, true);
  return { isValid: true };
}
