import type { CalendarItem } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';

type Timed = Pick<CalendarItem, 'startTime'>;

/** The earliest first, those without a time last; within one minute the given order stays. */
export function sortTasks({ startTime: a }: Timed, { startTime: b }: Timed): -1 | 0 | 1 {
  if (!a || !b) return a ? -1 : b ? 1 : 0;
  const minutes = I18nService.dateDiff(a, b, 'minutes');
  return minutes < 0 ? -1 : minutes > 0 ? 1 : 0;
}
