import type { ActivityForm } from './ActivityForm';
import { withDate } from './timeFrame';

/**
 * The form once more of what it begins with has arrived: what the staff member has set meanwhile stays, and the rest
 * follows.
 */
export function rebase(form: ActivityForm, before: ActivityForm, after: ActivityForm): ActivityForm {
  const set = Object.entries(form).filter(([name, value]) => value !== Reflect.get(before, name));
  if (!set.length) return after;
  const rebased: ActivityForm = { ...after, ...Object.fromEntries(set) };
  return withDate(rebased.date)(rebased);
}
