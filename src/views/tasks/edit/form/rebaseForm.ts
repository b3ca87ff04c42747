import { isEqual } from '@/services/isEqual';
import { rebase } from '@/services/rebase';

import type { ActivityForm } from './ActivityForm';
import { withDate } from './timeFrame';

const getHours = ({ setTime, startTime, endTime, duration }: ActivityForm) => ({
  setTime,
  startTime,
  endTime,
  duration,
});

/**
 * Lays what the staff member has set since `before` over a form that is better informed: the facility's types have arrived,
 * or a colleague has saved something else. Who sets the hours means them for the day that they see.
 */
export function rebaseForm(form: ActivityForm, before: ActivityForm, latest: ActivityForm): ActivityForm {
  const { date, ...rebased } = rebase(form, before, latest);
  const hasOwnHours = !isEqual(getHours(withDate(before.date)(form)), getHours(before));
  return hasOwnHours
    ? { ...rebased, ...getHours(form), date: form.date }
    : withDate(date)({ ...rebased, ...getHours(latest), date });
}
