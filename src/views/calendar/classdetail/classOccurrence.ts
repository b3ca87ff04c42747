import { getActivityTimes } from '@/services/activityTimes';
import type {
  CalendarEventDetail,
  CalendarEventParticipants,
  EventParticipant,
} from '@/services/domain/calendar';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { type Person, toPerson } from '@/services/domain/person';
import { dateFormats, I18nService } from '@/services/I18nService';
import type { Change } from '@/services/lists/OptimisticState';

import type { ClassRules } from './classRules';

/** Which occurrence of which class. The day goes back to the platform just as it came. */
export interface ClassAddress {
  id: string;
  partitionDate: string | number;
}

/** Somebody who has booked the class or waits for a place. */
export interface ClassParticipant extends Omit<EventParticipant, 'checkedInOn' | 'joinedOn' | 'waitingFrom'> {
  person: Person;
  participated: boolean;
  checkedInOn?: Date;
  /** The day of the booking, or the moment since when they wait. */
  joinedOn?: Date;
  isInWaitingList: boolean;
  /** None for somebody who is no contact of the facility. */
  contactId?: string;
}

export interface ClassPeople {
  participants: ClassParticipant[];
  waitingList: ClassParticipant[];
}

/** All that the screen knows of one occurrence. Every count is taken from the two lists. */
export interface ClassOccurrence extends ClassPeople, ClassRules {
  name: string;
  room?: string;
  assignedToDescription?: string;
  pictureUrl?: string;
  /** The midnight that its day begins with. */
  date: Date;
  startTime: Date;
  endTime: Date;
  maxParticipants?: number;
  physicalActivityId?: string;
  liveEvent: boolean;
  /** The facility's classes are booked in another system. */
  readOnly: boolean;
}

export function mapDetail(detail: CalendarEventDetail, partitionDate: string | number) {
  const { name, room, assignedToDescription, pictureUrl, maxParticipants, eventTypeId } = detail;
  const date = I18nService.parseDate(partitionDate, dateFormats.apiPartitionDate);
  return {
    name,
    room,
    assignedToDescription,
    pictureUrl,
    maxParticipants,
    physicalActivityId: eventTypeId,
    liveEvent: !!detail.liveEvent,
    date,
    ...getActivityTimes(date, detail.recurrence),
  };
}

/** The platform's lists with what the facility knows of the contacts on them, by last name. */
export function mapPeople(
  { participants = [], waitingList = [] }: CalendarEventParticipants,
  contacts: readonly FacilityUserItem[],
  checkInEnabled: boolean,
): ClassPeople {
  const contactsByUser = new Map(contacts.map((contact) => [contact.userId, contact]));
  const readDate = (text: string | undefined, pattern: string) =>
    text ? I18nService.parseDate(text, pattern) : undefined;

  const map = (person: EventParticipant, isInWaitingList: boolean): ClassParticipant => {
    const { checkedInOn, joinedOn, waitingFrom, participated, ...rest } = person;
    const contact = contactsByUser.get(person.userId);
    return {
      ...rest,
      participated: !!(participated || (checkInEnabled && checkedInOn)),
      checkedInOn: checkInEnabled ? readDate(checkedInOn, dateFormats.apiDateTime) : undefined,
      joinedOn: isInWaitingList
        ? readDate(waitingFrom, dateFormats.apiDateTime)
        : readDate(joinedOn, dateFormats.apiDate),
      isInWaitingList,
      person: toPerson({ ...rest, ...contact }),
      contactId: contact?.facilityUserId || undefined,
    };
  };
  return {
    participants: [...participants].sort(byLastName).map((person) => map(person, false)),
    waitingList: [...waitingList].sort(byLastName).map((person) => map(person, true)),
  };
}

const mapNewcomer = (contact: FacilityUserItem) => ({
  userId: contact.userId,
  lastName: contact.lastName,
  person: toPerson(contact),
  contactId: contact.facilityUserId || undefined,
  participated: false,
});

type Named = Pick<EventParticipant, 'lastName'>;

function byLastName(a: Named, b: Named): number {
  const one = a.lastName?.toUpperCase() ?? '';
  const other = b.lastName?.toUpperCase() ?? '';
  return one < other ? -1 : one > other ? 1 : 0;
}

const isUser =
  (userId: string) =>
  (person: ClassParticipant): boolean =>
    person.userId === userId;

/** Whether booking the contact would list them twice. Whoever waits is booked from the waiting list only. */
export const isListed = (
  { participants, waitingList }: ClassPeople,
  { userId, isInWaitingList }: { userId: string; isInWaitingList: boolean },
): boolean => participants.some(isUser(userId)) || (!isInWaitingList && waitingList.some(isUser(userId)));

/** A class without a maximum is never full. */
export const isFull = ({
  participants,
  maxParticipants,
}: Pick<ClassOccurrence, 'participants' | 'maxParticipants'>): boolean =>
  !!maxParticipants && participants.length >= maxParticipants;

export function withTracked(userId: string, now: Date): Change<ClassOccurrence> {
  const track = (person: ClassParticipant) =>
    isUser(userId)(person) && !person.participated
      ? { ...person, participated: true, checkedInOn: now }
      : person;
  return (latest) => ({
    ...latest,
    participants: latest.participants.map(track),
    waitingList: latest.waitingList.map(track),
  });
}

export const without =
  (list: keyof ClassPeople, userId: string): Change<ClassOccurrence> =>
  (latest) => ({ ...latest, [list]: latest[list].filter((person) => person.userId !== userId) });

/** Lists a contact who was booked just now, or waits for a place, before the platform's lists have been loaded again. */
export const withAdded =
  (
    list: keyof ClassPeople,
    userId: string,
    contact: FacilityUserItem | undefined,
    now: Date,
  ): Change<ClassOccurrence> =>
  (latest) => {
    if (latest[list].some(isUser(userId))) return latest;
    const known = latest.waitingList.find(isUser(userId)) ?? (contact && mapNewcomer(contact));
    if (!known) return latest;
    const added = { ...known, isInWaitingList: list === 'waitingList', joinedOn: now };
    return {
      ...without('waitingList', userId)(latest),
      [list]: [...latest[list], added].sort(byLastName),
    };
  };
