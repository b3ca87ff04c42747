/*
 * Lets status and type be chosen together before they take effect. The switch, the radio rows and
 * 'Reset' change a draft that is held here, and the list behind the panel learns nothing of it.
 * 'Apply' closes the menu and hands the whole draft to `onApplyFilters`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { MenuFiltersHeader } from '@/components/menus/MenuFiltersHeader';
import { MenuRow } from '@/components/menus/MenuRow';
import { MenuSwitchRow } from '@/components/menus/MenuSwitchRow';
import { usePopupMenu } from '@/components/menus/PopupMenu';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { defaultFilters, type getTypeFilterOptions, type TaskFilters } from './taskFilters';

export interface TaskCalendarFiltersProps {
  filters: TaskFilters;
  /**
   * Derived from the function that makes the options, so the two can't drift apart.
   */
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
  // `filters` is the starting value alone: a change of the prop while the panel is mounted doesn't
  // reach the draft.
  const [localFilters, setLocalFilters] = useState(filters);

  return (
    <View style={styles.panel}>
      <MenuFiltersHeader
        title={t(texts.filters)}
        leftButtonText={t(texts.reset)}
        rightButtonText={t(texts.apply)}
        onLeftButtonPress={() => setLocalFilters(defaultFilters)}
        onRightButtonPress={() => {
          menu.close();
          // A copy, so that applying unchanged filters, or `defaultFilters` itself after a reset,
          // still gives React a new object; with the same one the state would not change and
          // nothing would load.
          onApplyFilters({ ...localFilters });
        }}
      />
      <MenuSwitchRow
        label={t(texts.doneActivities)}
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
