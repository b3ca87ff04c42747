import { atTimeOf } from '@/services/activityTimes';
import { DateUtils } from '@/services/DateUtils';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { toPerson } from '@/services/domain/person';
import { TaskTypes } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import type { EditActivityParams } from '@/services/navigation/routes';

import {
  type ActivityContact,
  type ActivityLists,
  type ActivityType,
  type FormChange,
  type ActivityForm,
  isService,
  type Operator,
} from './ActivityForm';
import { canBeDoneBy } from './operators';
import { fromNextHalfHour, getDuration, startingAt, withDate } from './timeFrame';

interface Arrived {
  /** The contact that the editor was opened for. */
  contact?: ActivityContact;
  lists?: ActivityLists;
}

export const toActivityContact = (contact: FacilityUserItem): ActivityContact => ({
  ...toPerson(contact),
  id: contact.userId,
  facilityUserId: contact.facilityUserId,
  done: false,
});

/** Opened for something that has been done already: no day to come can be meant. */
export const opensDone = ({ taskDone = false }: EditActivityParams, date: Date): boolean =>
  taskDone && DateUtils.countDays(date, new Date()) >= 0;

/** Another day, and the mark that the form opened with, unless the staff member has set it. */
export const withDay =
  (params: EditActivityParams, date: Date): FormChange =>
  (form) => {
    const moved = withDate(date)(form);
    const before = opensDone(params, form.date);
    const after = opensDone(params, date);
    if (before === after) return moved;
    return {
      ...moved,
      done: moved.done === before ? after : moved.done,
      members: moved.members.map((member) => ({ ...member, done: member.done && after })),
    };
  };

/** The form of a new activity, as far as what it needs has arrived. */
export function getNewForm(
  params: EditActivityParams,
  operator: Operator | undefined,
  now: Date,
  { contact, lists }: Arrived = {},
): ActivityForm {
  const activityType = lists && preselectType(params, operator, lists.types);
  const date = params.date ? I18nService.parseDate(params.date, dateFormats.apiDateTimeOffset) : now;
  return {
    activityType,
    subType: params.defaultSubType,
    operator,
    members: contact ? [contact] : [],
    done: opensDone(params, date),
    date,
    ...getTimes(params, date, now, activityType),
    remind: false,
    remindNotes: '',
    instructions: params.defaultInstructions ?? '',
    notes: '',
    liveEvent: false,
  };
}

/** A follow-up gets its kind even where the facility has switched that off. */
function preselectType(
  { defaultAppointmentCategoryType: wanted, force }: EditActivityParams,
  operator: Operator | undefined,
  types: ActivityType[],
): ActivityType | undefined {
  const isOfKind = (kind: TaskTypes) => (type: ActivityType) => 'taskType' in type && type.taskType === kind;
  const available = types.filter(({ isAvailable }) => isAvailable === true);
  const candidates = available.filter((type) => canBeDoneBy(type, operator));
  return (
    (wanted && force ? types : candidates).find(isOfKind(wanted ?? TaskTypes.Talking)) ??
    candidates[0] ??
    available[0]
  );
}

function getTimes(
  { startTime: start, endTime: end }: EditActivityParams,
  date: Date,
  now: Date,
  type?: ActivityType,
): Pick<ActivityForm, 'setTime' | 'startTime' | 'endTime'> {
  if (isService(type)) return { setTime: true, ...fromNextHalfHour(date, now, type?.duration) };
  if (!start) return { setTime: false };
  return { setTime: true, ...startingAt(atTimeOf(date, start), getDuration(start, end) ?? type?.duration) };
}
