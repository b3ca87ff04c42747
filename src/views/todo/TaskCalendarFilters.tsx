import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { usePopupMenu } from '@/components/PopupMenu';
import { SwitchField } from '@/components/SwitchField';
import { CommonStyles } from '@/components/theme/CommonStyles';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { Text } from '@/components/theme/Text';
import { I18nService } from '@/services/I18nService';

import { MenuFiltersHeader } from './MenuFiltersHeader';
import { MenuRow } from './MenuRow';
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
      <View style={[LayoutStyles.inline, LayoutStyles.horizontalSpacing, styles.switchRow]}>
        <Text style={CommonStyles.itemLabel}>{I18nService.t('S149')}</Text>
        <SwitchField
          accessibilityLabel={I18nService.t('S149')}
          value={localFilters.statusFilter}
          onValueChange={(statusFilter) => setLocalFilters({ ...localFilters, statusFilter })}
        />
      </View>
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
  switchRow: { minHeight: 50, gap: 8 },
});
