import CirclePlus from 'lucide-react-native/icons/circle-plus';
import ListFilter from 'lucide-react-native/icons/list-filter';
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Header } from '@/components/page/Header';
import { IconButton } from '@/components/buttons/IconButton';
import { PopupMenu, type PopupMenuHandle } from '@/components/menus/PopupMenu';
import { Tag } from '@/components/status/Tag';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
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
  const menu = useRef<PopupMenuHandle>(null);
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
      <View style={[LayoutStyles.inline, styles.filters]}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.tags}
          style={LayoutStyles.fullflex}
        >
          {canViewAllContacts && (
            <Tag
              size="m"
              text={I18nService.t('S19')}
              color={isWhosIn ? 'highlight' : 'default'}
              style={styles.tag}
              onPress={() =>
                onApplyFilters({ ...filters, typeFilter: isWhosIn ? defaultFilters.typeFilter : 'whosin' })
              }
            />
          )}
          <Tag
            size="m"
            text={I18nService.t('S149')}
            color={statusFilter ? 'highlight' : 'default'}
            style={styles.tag}
            onPress={() => onApplyFilters({ ...filters, statusFilter: !statusFilter })}
          />
        </ScrollView>
        <IconButton
          round
          size="2xs"
          color="transparent"
          Icon={ListFilter}
          accessibilityLabel={I18nService.t('S342')}
          Content={areFiltersApplied && <View style={styles.applied} />}
          onPress={() => menu.current?.open()}
        />
      </View>
      <PopupMenu ref={menu}>
        <TaskCalendarFilters
          filters={filters}
          typeFilterOptions={getTypeFilterOptions(canViewAllContacts)}
          onApplyFilters={onApplyFilters}
        />
      </PopupMenu>
    </View>
  );
}

const styles = StyleSheet.create({
  // The button stands under the one of the header
  filters: { gap: 8, paddingRight: 22, paddingBottom: 8 },
  tags: { alignItems: 'center', gap: 8, paddingLeft: 16 },
  tag: { maxWidth: 220 },
  applied: {
    position: 'absolute',
    top: 6,
    right: 4,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 2,
    borderColor: Theme.background.paper,
    backgroundColor: Theme.primary.main,
  },
});
