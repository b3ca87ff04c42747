import { StyleSheet, View } from 'react-native';

import { CloseMenuTextButton } from '@/components/buttons/CloseMenuTextButton';
import { MenuRow } from '@/components/menus/MenuRow';
import { MenuSwitchRow } from '@/components/menus/MenuSwitchRow';
import { usePopupMenu } from '@/components/menus/PopupMenu';
import { CommonStyles } from '@/components/theme/CommonStyles';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { Text } from '@/components/theme/Text';
import { I18nService } from '@/services/I18nService';

import type { ToDoHeaderProps } from './ToDoHeader';
import type { ToDoViewState } from './toDoViewState';

interface ToDoFilterMenuProps extends Pick<ToDoHeaderProps, 'canViewAllContacts' | 'onChangePreference'> {
  filters: ToDoViewState['filters'];
}

/** The panel of the home tab's filters. Any choice closes it. */
export function ToDoFilterMenu({ filters, canViewAllContacts, onChangePreference }: ToDoFilterMenuProps) {
  const menu = usePopupMenu();
  const change: ToDoHeaderProps['onChangePreference'] = (filter, value) => {
    menu.close();
    onChangePreference(filter, value);
  };
  const choices = [
    { label: I18nService.t('S18'), subLabel: I18nService.t('S446'), value: true },
    { label: I18nService.t('S17'), subLabel: I18nService.t('S447'), value: false },
  ];

  return (
    <View style={styles.panel}>
      <CloseMenuTextButton
        content={<Text style={CommonStyles.menuButtonText}>{I18nService.t('S64')}</Text>}
        customStyle={LayoutStyles.alignSelfStart}
      />
      {canViewAllContacts && (
        <>
          <View role="radiogroup">
            {choices.map((item) => (
              <MenuRow
                key={item.label}
                item={item}
                value={filters.onlyMine}
                height={70}
                onValueSelected={(onlyMine) => change('onlyMine', onlyMine)}
              />
            ))}
          </View>
          <View style={CommonStyles.listItemSeparator} />
        </>
      )}
      <MenuSwitchRow
        label={I18nService.t('S445')}
        value={filters.showDoneTasks}
        onValueChange={(showDoneTasks) => change('showDoneTasks', showDoneTasks)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingBottom: 20 + LayoutMetrics.bottomAreaHeight },
});
