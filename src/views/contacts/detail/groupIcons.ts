/*
 * Maps each kind of group to its icon. The Record type makes the compiler ask for an icon when a
 * kind is added, and a value unknown at run time gets the manual icon.
 */
import type { IconType } from '@/components/pictures/Icon';
import { ContactGroupType } from '@/services/domain/contacts';

const icons: Record<ContactGroupType, IconType> = {
  [ContactGroupType.Manual]: 'groupEqual',
  [ContactGroupType.Automatic]: 'automaticGroup',
  [ContactGroupType.Pay]: 'shoppingCart',
  [ContactGroupType.AI]: 'aiGroup',
};

/** How a kind of group looks. */
export const getGroupInfo = (type: ContactGroupType): IconType => icons[type] ?? icons.Manual;
