import {
  type ActivityLists,
  type ActivityType,
  type FormChange,
  isService,
  isShared,
  subTypesOf,
} from './ActivityForm';
import { replaceRole } from './operators';
import { fromNextHalfHour, startingAt } from './timeFrame';

interface Context {
  lists: ActivityLists;
  /** The editor was opened for something that has been done already. */
  opensDone: boolean;
}

/** Everything that another kind of activity brings with it. */
export const withType =
  (type: ActivityType, { lists, opensDone }: Context): FormChange =>
  (form) => {
    const before = form.activityType;
    const setTime = isService(type) || (form.setTime && !isService(before));
    // A start that is set stays: often it was tapped in the calendar
    const times = () =>
      form.setTime && form.startTime
        ? startingAt(form.startTime, type.duration)
        : fromNextHalfHour(form.date, form.date, type.duration);
    return {
      ...form,
      activityType: type,
      subType: form.subType && form.subType in subTypesOf(type) ? form.subType : undefined,
      members: regroup(form.members, isShared(before), isShared(type), opensDone),
      setTime,
      ...(setTime && times()),
      operator: replaceRole(type, form.operator, lists),
    };
  };

/** A type for one contact keeps the first; a type for several marks each contact by itself. */
function regroup<Contact extends { done: boolean }>(
  members: Contact[],
  wasShared: boolean,
  isSharedNow: boolean,
  opensDone: boolean,
): Contact[] {
  if (!isSharedNow) return members.slice(0, 1);
  return wasShared || !opensDone ? members : members.map((member) => ({ ...member, done: true }));
}
