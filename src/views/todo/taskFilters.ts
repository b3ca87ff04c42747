import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** Whose activities are listed, and what that means for the platform. */
const types = {
  all: { label: texts.allActivitiesShown, onlyMine: false, onlyWhoIsIn: false, includeRoleTasks: true },
  assignedToYou: {
    label: texts.activitiesAssignedToYou,
    onlyMine: true,
    onlyWhoIsIn: false,
    includeRoleTasks: false,
  },
  assignedToYouOrYourRoles: {
    label: texts.assignedToYouOrYourRoles,
    onlyMine: true,
    onlyWhoIsIn: false,
    includeRoleTasks: true,
  },
  whosin: { label: texts.contactsInFacility, onlyMine: false, onlyWhoIsIn: true, includeRoleTasks: true },
} as const;

export type TypeFilter = keyof typeof types;

export interface TaskFilters {
  /** The done activities, or those to do. */
  statusFilter: boolean;
  typeFilter: TypeFilter;
}

export const defaultFilters: TaskFilters = { statusFilter: false, typeFilter: 'assignedToYouOrYourRoles' };

export const getTypeFlags = ({ typeFilter }: TaskFilters) => types[typeFilter];

/** Only who may see all contacts can look beyond their own activities. */
export function getTypeFilterOptions(canViewAllContacts: boolean) {
  return (Object.keys(types) as TypeFilter[])
    .filter((type) => canViewAllContacts || types[type].onlyMine)
    .map((type) => ({ label: t(types[type].label), value: type }));
}
