import { minuteOfDay } from '@/services/activityTimes';
import type { CalendarDisplayEvent } from '@/services/agenda/calendarDayEvents';
import { DateUtils } from '@/services/DateUtils';
import type { DayTimes } from '@/services/domain/calendar';
import { I18nService } from '@/services/I18nService';

/** One point a minute, as the clock shows them: where clocks change, the hours keep their places. */
const HOUR_HEIGHT = 60;
/** Room for half a label above the first line. */
const GRID_INSET = 8;
const MINUTES_IN_DAY = 24 * 60;
export const GRID_HEIGHT = MINUTES_IN_DAY + 2 * GRID_INSET;

const MIN_HEIGHT = 16;
const GAP_BELOW = 3;
const GAP_BESIDE = 5;
/** The height of an hour: what is lower has room for one line. */
const MIN_HEIGHT_OF_LINES = HOUR_HEIGHT - GAP_BELOW;
/** As wide as a fingertip, or a short word. */
const MIN_WIDTH_OF_LINES = 44;
/** As wide as one line of text that is turned to run downwards. */
const MIN_WIDTH = 16;

export const getPosition = (hour: number, minute = 0): number => GRID_INSET + hour * HOUR_HEIGHT + minute;
export const getTimePosition = (time: Date): number => GRID_INSET + minuteOfDay(time);

/** What ends at midnight or later takes the rest of the day. */
export function getBand({ startHour, startMinutes, endHour, endMinutes }: DayTimes) {
  const top = getPosition(startHour, startMinutes);
  const end = getPosition(endHour, endMinutes);
  return { top, height: (end > top ? end : getPosition(24)) - top };
}

/** Scrolled there, the time stands an hour below the top. */
export const getOffsetToShow = (time: Date): number => getTimePosition(time) - HOUR_HEIGHT;

/** The hour whose line the one of the current time would lie on: it is less than a minute away. */
export function getHourAt(now: Date): number | undefined {
  const seconds = now.getMinutes() * 60 + now.getSeconds();
  if (seconds < 60) return now.getHours();
  return seconds > 59 * 60 ? now.getHours() + 1 : undefined;
}

export const getLabelColumnWidth = (): number =>
  I18nService.currentCulture.toLowerCase() === 'en-us' ? 80 : 60;

/** The half hour that was touched; none below the last line. */
export function getTouchedTime(day: Date, y: number): Date | undefined {
  const halfHour = Math.floor(y / (HOUR_HEIGHT / 2));
  return halfHour < 48
    ? I18nService.getDateTime(day, Math.floor(halfHour / 2), (halfHour % 2) * 30)
    : undefined;
}

interface InColumn {
  event: CalendarDisplayEvent;
  column: number;
}

export interface EventPlace {
  top: number;
  left: number;
  width: number;
  height: number;
  /** How the text stands in it: in one line, in small or normal lines, or turned to run downwards. */
  form: 'compact' | 'small' | 'normal' | 'turned';
}

/**
 * Where the events of a row stand: side by side, each in a column of its own. When that leaves them too narrow,
 * those that don't meet share a column; when even that is not enough, each covers a part of the one before.
 */
export function placeRow(
  row: readonly CalendarDisplayEvent[],
  rowWidth: number,
): (EventPlace & Pick<InColumn, 'event'>)[] {
  const hasOwnColumns = rowWidth / row.length - GAP_BESIDE >= MIN_WIDTH_OF_LINES;
  const columns = hasOwnColumns ? row.map((event, column) => ({ event, column })) : shareColumns(row);
  const count = Math.max(...columns.map(({ column }) => column)) + 1;
  const width = Math.max(rowWidth / count - GAP_BESIDE, MIN_WIDTH);
  const lastLeft = rowWidth - GAP_BESIDE - width;
  return columns.map(({ event, column }) => {
    const extent = getExtent(event);
    const left = count > 1 ? (lastLeft * column) / (count - 1) : 0;
    return { event, ...extent, left, width, form: getForm(width, extent.height, count) };
  });
}

function getForm(width: number, height: number, columnCount: number): EventPlace['form'] {
  if (width < MIN_WIDTH_OF_LINES) return 'turned';
  if (height < MIN_HEIGHT_OF_LINES) return 'compact';
  return columnCount >= 3 ? 'small' : 'normal';
}

/** What runs past midnight ends with the day that it stands on. */
function getExtent({ date, startTime = date, endTime = date }: CalendarDisplayEvent) {
  const start = minuteOfDay(startTime);
  const end = DateUtils.countDays(startTime, endTime) > 0 ? MINUTES_IN_DAY : minuteOfDay(endTime);
  return { top: GRID_INSET + start + 1, height: Math.max(end - start - GAP_BELOW, MIN_HEIGHT) };
}

/** For each event the first column that is free by then. */
function shareColumns(row: readonly CalendarDisplayEvent[]): InColumn[] {
  const bottoms: number[] = [];
  return row.map((event) => {
    const { top, height } = getExtent(event);
    const free = bottoms.findIndex((bottom) => bottom < top);
    const column = free === -1 ? bottoms.length : free;
    bottoms[column] = top + height;
    return { event, column };
  });
}
