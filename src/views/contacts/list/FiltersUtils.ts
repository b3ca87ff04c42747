import { searchContactsGroupsLogicTypes, searchContactsSortFields } from '@/services/domain/contacts';
import { sortOrder } from '@/services/domain/platform';
import { permissions } from '@/services/domain/staff';
import { I18nService } from '@/services/I18nService';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** What the contact list can be sorted and filtered by. The second order and the first logic are the defaults. */
export const FiltersUtils = {
  getContactListSortOptions: () => [
    {
      id: 'nameAsc',
      label: I18nService.t('S47'),
      field: searchContactsSortFields.name,
      order: sortOrder.asc,
    },
    ...(RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserVisits)
      ? [
          {
            id: 'lastVisitDesc',
            label: I18nService.t('S44'),
            field: searchContactsSortFields.lastVisit,
            order: sortOrder.desc,
          },
        ]
      : []),
    {
      id: 'dropOutRiskDesc',
      label: I18nService.t('S46'),
      field: searchContactsSortFields.dropOutRisk,
      order: sortOrder.desc,
    },
    {
      id: 'lastInteractionAsc',
      label: I18nService.t('S45'),
      field: searchContactsSortFields.lastInteraction,
      order: sortOrder.asc,
    },
  ],

  getContactListGroupsFilterLogicOptions: () => [
    { id: 'allGroups', label: I18nService.t('S344'), logic: searchContactsGroupsLogicTypes.and },
    { id: 'anyGroup', label: I18nService.t('S345'), logic: searchContactsGroupsLogicTypes.or },
  ],

  getContactListAssignedToFilterOptions: () => [
    { id: 'all', label: I18nService.t('S338'), onlyMine: false },
    { id: 'onlyMine', label: I18nService.t('S350'), onlyMine: true },
  ],
};
