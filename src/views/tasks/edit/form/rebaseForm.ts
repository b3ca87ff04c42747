import { I18nService } from '@/services/I18nService';
import { isEqual } from '@/services/isEqual';
import { rebase } from '@/services/rebase';

import { type ActivityForm, withoutHidden } from './ActivityForm';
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
  const isSameDay = I18nService.isSameTimeInterval(form.date, before.date, 'day');
  const [own, former] = [withDate(before.date)(form), before].map(withoutHidden).map(getHours);
  const hasOwnHours = !isEqual(own, former);
  const date = isSameDay && !hasOwnHours ? latest.date : form.date;
  const rebased = { ...rebase(form, before, latest), date };
  return hasOwnHours
    ? { ...rebased, ...getHours(form) }
    : withDate(date)({ ...rebased, ...getHours(latest) });
}
