/*
 * Offers the home tab's two filters: whose activities to show, as a pair of radio rows, and
 * whether completed ones show, as a switch. It keeps no state of its own. The current values come
 * in as filters, and a choice goes out through onChangePreference with the filter's key and its
 * new value, to return as changed props.
 */
import { StyleSheet, View } from 'react-native';

import { CloseMenuTextButton } from '@/components/buttons/CloseMenuTextButton';
import { MenuRow } from '@/components/menus/MenuRow';
import { MenuSwitchRow } from '@/components/menus/MenuSwitchRow';
import { usePopupMenu } from '@/components/menus/PopupMenu';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import type { ToDoHeaderProps } from './ToDoHeader';
import type { ToDoViewState } from './toDoViewState';

/**
 * Picked from the header's props, so both signatures stay the same. The header's module is
 * imported for its types alone, which avoids a circular import at run time.
 */
interface ToDoFilterMenuProps extends Pick<ToDoHeaderProps, 'canViewAllContacts' | 'onChangePreference'> {
  filters: ToDoViewState['filters'];
}

/** The panel of the home tab's filters. Any choice closes it. */
export function ToDoFilterMenu({ filters, canViewAllContacts, onChangePreference }: ToDoFilterMenuProps) {
  const menu = usePopupMenu();
  // Both kinds of rows go through here, so that neither can report a choice and leave the panel
  // open.
  const change: ToDoHeaderProps['onChangePreference'] = (filter, value) => {
    menu.close();
    onChangePreference(filter, value);
  };
  // The value is what onlyMine becomes: true for the first row, false for the second. Labels
  // double as React keys and must differ.
  const choices = [
    { label: t(texts.myToDo), subLabel: t(texts.yourContactsAndActivities), value: true },
    {
      label: t(texts.toDoActivities),
      subLabel: t(texts.allContactsAndActivitiesOfYouOrYourRoles),
      value: false,
    },
  ];

  // Without canViewAllContacts the radio rows and their separator are left out, and the switch
  // stands alone.
  return (
    <View style={styles.panel}>
      <CloseMenuTextButton
        content={<Typography variant="subtitlem">{t(texts.cancel)}</Typography>}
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
        label={t(texts.showCompletedActivities)}
        value={filters.showDoneTasks}
        onValueChange={(showDoneTasks) => change('showDoneTasks', showDoneTasks)}
      />
    </View>
  );
}

/**
 * The height of the bottom area is added to the fixed 20: an area of 34 gives a padding of 54.
 */
const styles = StyleSheet.create({
  panel: { paddingBottom: 20 + LayoutMetrics.bottomAreaHeight },
});
