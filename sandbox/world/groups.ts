/*
 * Gives each facility its set of member groups and decides who is in them. A group either carries
 * a `holds` rule, worked out from the member and the day, or relies on the group ids stored with
 * the member; `isInGroup` hides the difference.
 */
import type { Day } from '../days';
import type { Facility } from './facilities';
import type { Member } from './members';

export interface Group {
  id: number;
  facilityId: string;
  name: string;
  groupType: 'Manual' | 'Pay' | 'AiBased' | 'QuickFilter';
  isAutomatic: boolean;
  isAvailable: boolean;
  /** Who belongs to a group that nobody fills by hand. */
  holds?: (member: Member, today: Day) => boolean;
}

type GroupDescription = [name: string, groupType: Group['groupType'], rest?: Partial<Group>];

/**
 * A Day is a number written as year, month, day: 20240315 becomes 202403, and the remainder by 100
 * is 3.
 */
const monthOf = (day: Day) => Math.floor(day / 100) % 100;

/**
 * The position decides the id, so a new entry in the middle renumbers those after it. With nine
 * entries, a `firstId` of 100 gives 101 to 109; the next facility must start at 109 or higher.
 */
const descriptions: GroupDescription[] = [
  ['Early birds', 'Manual'],
  ['Cycling club', 'Manual'],
  ['Back in shape after an injury', 'Manual'],
  ['Premium', 'Pay'],
  ['Personal training packages', 'Pay', { isAutomatic: true }],
  ['Likely to leave', 'AiBased', { isAutomatic: true, holds: ({ dorLevel }) => dorLevel === 'High' }],
  [
    'Birthday this month',
    'Manual',
    {
      isAutomatic: true,
      holds: ({ birthDay }, today) => birthDay !== undefined && monthOf(birthDay) === monthOf(today),
    },
  ],
  ['Summer challenge of last year', 'Manual', { isAvailable: false }],
  ['In the club now', 'QuickFilter', { isAutomatic: true, holds: ({ isInFacility }) => isInFacility }],
];

/** Every facility has the same kinds of group under ids of its own: `firstId` + 1, + 2 and so on. */
export const createGroups = (facility: Facility, firstId: number): Group[] =>
  descriptions.map(([name, groupType, rest], index) => ({
    id: firstId + index + 1,
    facilityId: facility.id,
    name,
    groupType,
    isAutomatic: false,
    isAvailable: true,
    ...rest,
  }));

/**
 * `??` passes on only when there is no rule: a rule's `false` is final, even if the member lists
 * the group's id.
 */
export const isInGroup = (member: Member, group: Group, today: Day): boolean =>
  group.holds?.(member, today) ?? member.groups.some(({ id }) => id === group.id);
