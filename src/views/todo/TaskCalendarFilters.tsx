import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { MenuFiltersHeader } from '@/components/menus/MenuFiltersHeader';
import { MenuRow } from '@/components/menus/MenuRow';
import { MenuSwitchRow } from '@/components/menus/MenuSwitchRow';
import { usePopupMenu } from '@/components/menus/PopupMenu';
import { CommonStyles } from '@/components/theme/CommonStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { I18nService } from '@/services/I18nService';

import { defaultFilters, type getTypeFilterOptions, type TaskFilters } from './taskFilters';

export interface TaskCalendarFiltersProps {
  filters: TaskFilters;
  typeFilterOptions: ReturnType<typeof getTypeFilterOptions>;
  onApplyFilters: (filters: TaskFilters) => void;
}

/** The panel in which status and type are chosen together; nothing counts until it is applied. */
export function TaskCalendarFilters({
  filters,
  typeFilterOptions,
  onApplyFilters,
}: TaskCalendarFiltersProps) {
  const menu = usePopupMenu();
  const [localFilters, setLocalFilters] = useState(filters);

  return (
    <View style={styles.panel}>
      <MenuFiltersHeader
        title={I18nService.t('S342')}
        leftButtonText={I18nService.t('S343')}
        rightButtonText={I18nService.t('S261')}
        onLeftButtonPress={() => setLocalFilters(defaultFilters)}
        onRightButtonPress={() => {
          menu.close();
          onApplyFilters({ ...localFilters });
        }}
      />
      <MenuSwitchRow
        label={I18nService.t('S149')}
        value={localFilters.statusFilter}
        onValueChange={(statusFilter) => setLocalFilters({ ...localFilters, statusFilter })}
      />
      <View style={CommonStyles.listItemSeparator} />
      <View role="radiogroup">
        {typeFilterOptions.map((item) => (
          <MenuRow
            key={item.value}
            item={item}
            value={localFilters.typeFilter}
            onValueSelected={(typeFilter) => setLocalFilters({ ...localFilters, typeFilter })}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingBottom: 20 + LayoutMetrics.bottomAreaHeight },
});
