/*
 * Puts the title, the add button and the filters above the list of all activities. It holds no
 * filters itself: the two quick ones apply a changed copy at once, while the panel collects its
 * choices first, and both end in the same `onApplyFilters`. The parent's new filters then come
 * back as props.
 */
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { View } from 'react-native';

import { Header } from '@/components/page/Header';
import { QuickFilters } from '@/components/menus/QuickFilters';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';

import { TaskCalendarFilters } from './TaskCalendarFilters';
import { defaultFilters, getTypeFilterOptions, type TaskFilters } from './taskFilters';

export interface TasksCalendarHeaderProps {
  filters: TaskFilters;
  /**
   * Without it the quick filter for who is in is left out, and `getTypeFilterOptions` is told as
   * well, so that the panel can offer fewer types.
   */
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
  // Measured against the defaults: done activities count as a filter, and so does another type,
  // but default values chosen by hand don't.
  const areFiltersApplied =
    statusFilter !== defaultFilters.statusFilter || typeFilter !== defaultFilters.typeFilter;

  return (
    <View style={LayoutStyles.backgroundPaper}>
      <Header
        title={t(texts.allActivities)}
        showBackButton
        actions={[
          {
            id: 'add',
            Icon: CirclePlus,
            accessibilityLabel: t(texts.newActivity),
            handler: () => NavigationService.goToAddTask(),
          },
        ]}
      />
      <QuickFilters
        filters={[
          ...(canViewAllContacts
            ? [
                {
                  label: t(texts.whosIn),
                  isOn: isWhosIn,
                  // Switching off leads to the default type, not to the one that was chosen before
                  // in the panel.
                  onToggle: () =>
                    onApplyFilters({
                      ...filters,
                      typeFilter: isWhosIn ? defaultFilters.typeFilter : 'whosin',
                    }),
                },
              ]
            : []),
          {
            label: t(texts.doneActivities),
            isOn: statusFilter,
            // The type is carried over: with who is in switched on, this asks for the done
            // activities of those people.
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
