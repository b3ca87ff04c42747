/*
 * Draws the top of the contacts tab and turns a tap on a quick filter into a complete new view
 * state. It keeps no state of its own: text and selected filters come in as props, and changes
 * leave through the two callbacks. A quick filter counts at once, while the panel inside reports
 * through the same callback when it is applied.
 */
import { View } from 'react-native';

import { SearchBar } from '@/components/inputs/SearchBar';
import { QuickFilters } from '@/components/menus/QuickFilters';
import { TabPageHeader } from '@/components/page/TabPageHeader';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Spacing } from '@/components/theme/Spacing';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ContactListAdvancedFilters } from './ContactListAdvancedFilters';
import { areFiltersApplied, type ContactListViewState } from './contactListViewState';

export interface ContactHeaderComponentProps {
  textFilter: string;
  defaultFilters: ContactListViewState;
  selectedFilters: ContactListViewState;
  /** The staff member may see who is in the facility. */
  showWhosinFilter: boolean;
  /** The staff member has contacts of their own, and may see those of others. */
  showOnlyMineFilter: boolean;
  onTextFilterChange: (text: string) => void;
  onFiltersChanged: (selection: ContactListViewState) => void;
}

/** The top of the contacts tab: search, and filters. */
export function ContactHeaderComponent({
  textFilter,
  showOnlyMineFilter,
  onTextFilterChange,
  ...panel
}: ContactHeaderComponentProps) {
  // The rest object holds just what the panel takes, so it can be spread whole below.
  // showOnlyMineFilter is left out of it because the panel knows it as showAssignedToFilter.
  const { defaultFilters, selectedFilters, showWhosinFilter, onFiltersChanged } = panel;
  const quickFilter = (name: 'onlyWhosIn' | 'onlyMine', label: string) => {
    const { filters } = selectedFilters;
    const isOn = filters[name];
    // Both levels are copied, so sort and other filters survive: with onlyMine on, tapping
    // onlyWhosIn leaves both true.
    const onToggle = () => onFiltersChanged({ ...selectedFilters, filters: { ...filters, [name]: !isOn } });
    return { label, isOn, onToggle };
  };

  return (
    <TabPageHeader title={t(texts.contacts)}>
      <View style={LayoutStyles.horizontalSpacing}>
        <SearchBar size="s" value={textFilter} onChange={onTextFilterChange} />
      </View>
      <Spacing size={1} />
      <QuickFilters
        filters={[
          ...(showWhosinFilter ? [quickFilter('onlyWhosIn', t(texts.whosIn))] : []),
          ...(showOnlyMineFilter ? [quickFilter('onlyMine', t(texts.myContacts))] : []),
        ]}
        areFiltersApplied={areFiltersApplied(selectedFilters, defaultFilters)}
      >
        <ContactListAdvancedFilters {...panel} showAssignedToFilter={showOnlyMineFilter} />
      </QuickFilters>
    </TabPageHeader>
  );
}
