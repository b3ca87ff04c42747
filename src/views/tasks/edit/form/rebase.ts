import type { ActivityForm } from './ActivityForm';
import { withDate } from './timeFrame';

/**
 * Lays what the staff member has set over a form that is better informed, such as one for which the facility's types have
 * arrived.
 */
export function rebase(form: ActivityForm, before: ActivityForm, after: ActivityForm): ActivityForm {
  const set = Object.entries(form).filter(([name, value]) => value !== Reflect.get(before, name));
  if (!set.length) return after;
  const rebased: ActivityForm = { ...after, ...Object.fromEntries(set) };
  return withDate(rebased.date)(rebased);
}
