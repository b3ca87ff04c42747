import type { Facility } from './facilities';

export interface Group {
  id: number;
  facilityId: string;
  name: string;
  groupType: 'Manual' | 'Pay' | 'AiBased' | 'QuickFilter';
  isAutomatic: boolean;
  isAvailable: boolean;
}

type GroupDescription = [name: string, groupType: Group['groupType'], rest?: Partial<Group>];

const descriptions: GroupDescription[] = [
  ['Early birds', 'Manual'],
  ['Cycling club', 'Manual'],
  ['Back in shape after an injury', 'Manual'],
  ['Premium', 'Pay'],
  ['Personal training packages', 'Pay', { isAutomatic: true }],
  ['Likely to leave', 'AiBased', { isAutomatic: true }],
  ['Birthday this month', 'Manual', { isAutomatic: true }],
  ['Summer challenge of last year', 'Manual', { isAvailable: false }],
  ['In the club now', 'QuickFilter', { isAutomatic: true }],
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
