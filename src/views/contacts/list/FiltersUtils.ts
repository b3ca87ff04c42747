/*
 * Supplies the options for sorting, group logic and assignment in the filter panel. They come from
 * functions, so labels and permissions are looked up at each call and not once when the module
 * loads. The ids serve as keys for the buttons and rows; the other values go into the panel's
 * draft.
 */
import { texts } from '@/i18n/texts';
import { searchContactsGroupsLogicTypes, searchContactsSortFields } from '@/services/domain/contacts';
import { sortOrder } from '@/services/domain/platform';
import { permissions } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** What the contact list can be sorted and filtered by. The second order is the default. */
export const FiltersUtils = {
  // Gives four options with the right to see visits, three without. Each field may occur only
  // once, as the panel marks the chosen option by field and ignores the order.
  getContactListSortOptions: () => [
    {
      id: 'nameAsc',
      label: t(texts.name),
      field: searchContactsSortFields.name,
      order: sortOrder.asc,
    },
    ...(RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserVisits)
      ? [
          {
            id: 'lastVisitDesc',
            label: t(texts.lastVisit),
            field: searchContactsSortFields.lastVisit,
            order: sortOrder.desc,
          },
        ]
      : []),
    {
      id: 'dropOutRiskDesc',
      label: t(texts.dropOutRisk),
      field: searchContactsSortFields.dropOutRisk,
      order: sortOrder.desc,
    },
    {
      id: 'lastInteractionAsc',
      label: t(texts.lastInteraction),
      field: searchContactsSortFields.lastInteraction,
      order: sortOrder.asc,
    },
  ],

  getContactListGroupsFilterLogicOptions: () => [
    { id: 'allGroups', label: t(texts.allSelectedGroups), logic: searchContactsGroupsLogicTypes.and },
    { id: 'anyGroup', label: t(texts.anySelectedGroup), logic: searchContactsGroupsLogicTypes.or },
  ],

  getContactListAssignedToFilterOptions: () => [
    { id: 'all', label: t(texts.all), onlyMine: false },
    { id: 'onlyMine', label: t(texts.assignedToYou), onlyMine: true },
  ],
};
