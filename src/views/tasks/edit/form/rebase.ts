import type { EditTaskFormState } from './EditTaskFormState';
import { withDate } from './timeFrame';

/**
 * The form once more of what it begins with has arrived: what the staff member has set meanwhile stays, and the rest
 * follows.
 */
export function rebase(
  form: EditTaskFormState,
  before: EditTaskFormState,
  after: EditTaskFormState,
): EditTaskFormState {
  const set = Object.entries(form).filter(([name, value]) => value !== Reflect.get(before, name));
  if (!set.length) return after;
  const rebased: EditTaskFormState = { ...after, ...Object.fromEntries(set) };
  return withDate(rebased.date)(rebased);
}
