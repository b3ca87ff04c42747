import { I18nService } from '@/services/I18nService';

export interface Week {
  start: Date;
  count: number;
}

/**
 * How many of the dates lie in each of the last weeks, this one last. `mayBeMore` says that the oldest were left out:
 * then the weeks before them, of which nobody knows, are left out, too.
 */
export function countByWeek(days: Date[], weeks: number, mayBeMore: boolean): Week[] {
  const thisWeek = I18nService.getStartUnitDate(new Date(), 'week');
  const oldest = Math.min(...days.map(Number));
  return Array.from({ length: weeks }, (_, index) =>
    I18nService.dateAdd(thisWeek, 'weeks', index + 1 - weeks),
  )
    .filter((start) => !mayBeMore || Number(start) > oldest)
    .map((start) => ({
      start,
      count: days.filter((day) => I18nService.isSameTimeInterval(day, start, 'week')).length,
    }));
}
