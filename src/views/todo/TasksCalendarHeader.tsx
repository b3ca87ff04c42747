import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { View } from 'react-native';

import { Header } from '@/components/page/Header';
import { QuickFilters } from '@/components/menus/QuickFilters';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { I18nService } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';

import { TaskCalendarFilters } from './TaskCalendarFilters';
import { defaultFilters, getTypeFilterOptions, type TaskFilters } from './taskFilters';

export interface TasksCalendarHeaderProps {
  filters: TaskFilters;
  canViewAllContacts: boolean;
  onApplyFilters: (filters: TaskFilters) => void;
}

/** The header of all activities: two filters at hand, and the panel with the others. */
export function TasksCalendarHeader({
  filters,
  canViewAllContacts,
  onApplyFilters,
}: TasksCalendarHeaderProps) {
  const { statusFilter, typeFilter } = filters;
  const isWhosIn = typeFilter === 'whosin';
  const areFiltersApplied =
    statusFilter !== defaultFilters.statusFilter || typeFilter !== defaultFilters.typeFilter;

  return (
    <View style={LayoutStyles.backgroundPaper}>
      <Header
        title={I18nService.t('S432')}
        showBackButton
        actions={[
          {
            id: 'add',
            Icon: CirclePlus,
            accessibilityLabel: I18nService.t('S427'),
            handler: () => NavigationService.goToAddTask(),
          },
        ]}
      />
      <QuickFilters
        filters={[
          ...(canViewAllContacts
            ? [
                {
                  label: I18nService.t('S19'),
                  isOn: isWhosIn,
                  onToggle: () =>
                    onApplyFilters({
                      ...filters,
                      typeFilter: isWhosIn ? defaultFilters.typeFilter : 'whosin',
                    }),
                },
              ]
            : []),
          {
            label: I18nService.t('S149'),
            isOn: statusFilter,
            onToggle: () => onApplyFilters({ ...filters, statusFilter: !statusFilter }),
          },
        ]}
        areFiltersApplied={areFiltersApplied}
      >
        <TaskCalendarFilters
          filters={filters}
          typeFilterOptions={getTypeFilterOptions(canViewAllContacts)}
          onApplyFilters={onApplyFilters}
        />
      </QuickFilters>
    </View>
  );
}
