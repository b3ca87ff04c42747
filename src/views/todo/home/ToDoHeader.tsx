/*
 * Shows the top of the home tab: the title, the buttons for filters and a new activity, the
 * facility's name and the filter panel. The title follows the filters, while the show flags decide
 * which controls exist at all. The filter button opens and closes the panel through a ref, and the
 * panel's choices pass straight on to onChangePreference. Nothing is stored here, so a choice
 * becomes visible once the owner hands down a new preference.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import Plus from 'lucide-react-native/icons/plus';
import ListFilter from 'lucide-react-native/icons/list-filter';
import { useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { PopupMenu, type PopupMenuHandle } from '@/components/menus/PopupMenu';
import { TabPageHeader } from '@/components/page/TabPageHeader';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { touchAreaAround } from '@/components/touch/touchArea';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ToDoFilterMenu } from './ToDoFilterMenu';
import type { ToDoFilter, ToDoViewState } from './toDoViewState';

export interface ToDoHeaderProps {
  preference: ToDoViewState;
  /**
   * Empty where no staff member is logged in.
   */
  facilityName: string;
  /**
   * Governs the button and the panel together, so there is no button without a panel to open.
   */
  showFilter: boolean;
  /** The facility's name leads to the other ones. */
  showSwitchFacility: boolean;
  showAddTask: boolean;
  /** There are activities and contacts of others to show. */
  canViewAllContacts: boolean;
  onAddTask: () => void;
  onSwitchFacility: () => void;
  /**
   * Called with one filter at a time, for example 'onlyMine' and false; the owner merges it with
   * the others.
   */
  onChangePreference: (filter: ToDoFilter, value: boolean) => void;
}

export function ToDoHeader({
  preference: { filters },
  facilityName,
  showFilter,
  showSwitchFacility,
  showAddTask,
  canViewAllContacts,
  onAddTask,
  onSwitchFacility,
  onChangePreference,
}: ToDoHeaderProps) {
  // Null as long as PopupMenu is not mounted, which is the case throughout when showFilter is
  // false.
  const menu = useRef<PopupMenuHandle>(null);
  // Asks the panel itself whether it is open, since the panel also closes without this button,
  // after a choice for instance. On a null ref nothing happens.
  const toggleMenu = () => (menu.current?.isOpen() ? menu.current.close() : menu.current?.open());

  // The wider title needs both the right to see all contacts and onlyMine switched off; someone
  // without the right reads the narrower title even if onlyMine is false.
  return (
    <View style={LayoutStyles.backgroundPaper}>
      <TabPageHeader
        title={t(canViewAllContacts && !filters.onlyMine ? texts.toDoActivities : texts.myToDo)}
        actions={[
          ...(showFilter
            ? [{ Icon: ListFilter, accessibilityLabel: t(texts.filters), handler: toggleMenu }]
            : []),
          ...(showAddTask
            ? [{ Icon: Plus, accessibilityLabel: t(texts.newActivity), handler: onAddTask }]
            : []),
        ]}
      />
      <View style={[LayoutStyles.horizontalSpacing, styles.facility]}>
        {showSwitchFacility ? (
          <Pressable
            role="button"
            onPress={onSwitchFacility}
            {...touchAreaAround(16)}
            style={({ pressed }) => [LayoutStyles.inline, styles.switch, pressed && styles.pressed]}
          >
            <FacilityName name={facilityName} />
            <ChevronDown size={16} color={Colors.primary} />
          </Pressable>
        ) : (
          <FacilityName name={facilityName} />
        )}
      </View>
      {showFilter && (
        <PopupMenu ref={menu} accessibilityLabel={t(texts.filters)}>
          <ToDoFilterMenu
            filters={filters}
            canViewAllContacts={canViewAllContacts}
            onChangePreference={onChangePreference}
          />
        </PopupMenu>
      )}
    </View>
  );
}

/**
 * Shared by the pressable and the plain form of the line. With flexShrink a long name wraps, up to
 * two lines, and does not push the chevron out.
 */
const FacilityName = ({ name }: { name: string }) => (
  <Typography variant="subtitles" numberOfLines={2} style={styles.name}>
    {name}
  </Typography>
);

const styles = StyleSheet.create({
  facility: { marginTop: -8, paddingBottom: 8 },
  switch: { alignSelf: 'flex-start', gap: 8 },
  pressed: { opacity: 0.5 },
  name: { flexShrink: 1, fontSize: 13 },
});
