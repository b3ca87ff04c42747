/*
 * Builds the panel in which sort order and filters are edited as a draft. The draft starts from
 * the filters in force, each control replaces a part of it, and the apply button hands it over
 * whole. The groups are loaded separately, so their section can wait, fail or be retried while the
 * other controls stay usable.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { MenuFiltersHeader } from '@/components/menus/MenuFiltersHeader';
import { MenuRow } from '@/components/menus/MenuRow';
import { MenuSwitchRow } from '@/components/menus/MenuSwitchRow';
import { usePopupMenu } from '@/components/menus/PopupMenu';
import { CircularLoader } from '@/components/status/CircularLoader';
import { SectionFailure } from '@/components/status/SectionFailure';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { texts } from '@/i18n/texts';
import type { FacilityGroup } from '@/services/domain/contacts';
import { t } from '@/services/I18nService';
import { useRecord } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { ChoiceButtons } from './ChoiceButtons';
import type { ContactHeaderComponentProps } from './ContactHeaderComponent';
import { FilterSection } from './FilterSection';
import { FiltersUtils } from './FiltersUtils';

/**
 * Picked from the header's props, so the header can spread its own into the panel and a changed
 * type reaches both.
 */
export interface ContactListAdvancedFiltersProps extends Pick<
  ContactHeaderComponentProps,
  'defaultFilters' | 'selectedFilters' | 'showWhosinFilter' | 'onFiltersChanged'
> {
  showAssignedToFilter: boolean;
}

async function loadGroups(): Promise<FacilityGroup[]> {
  // No data counts as no groups, which hides the section instead of leaving the loader turning.
  return dataOf(await RepositoryService.getGroups(false)) ?? [];
}

/** The panel in which order and filters are chosen together; nothing counts until it is applied. */
export function ContactListAdvancedFilters({
  showAssignedToFilter,
  showWhosinFilter,
  defaultFilters,
  selectedFilters,
  onFiltersChanged,
}: ContactListAdvancedFiltersProps) {
  const menu = usePopupMenu();
  // Taken from the props at mount only: a later change of selectedFilters does not reach a draft
  // that is already open.
  const [selection, setSelection] = useState(selectedFilters);
  const { filters, sort } = selection;
  // The groups chosen when the panel opened. Were the draft used instead, an unavailable group
  // would vanish from the list as soon as it was unticked and could not be ticked again.
  const [chosenAtFirst] = useState(filters.groups);
  const groups = useRecord('groups to filter by', loadGroups);
  // Undefined until the groups are there, then an array. If 3 is available, 5 and 8 are not, and 5
  // was chosen at first, then 3 and 5 are offered.
  const offered = groups.data?.filter(({ id, isAvailable }) => isAvailable || chosenAtFirst.includes(id));
  // Builds on the draft of the current render, so of two calls in one handler only the second
  // would last. Changes that belong together go into one call.
  const change = (changes: Partial<typeof filters>) =>
    setSelection({ ...selection, filters: { ...filters, ...changes } });

  // Makes a new array each time, as the old one may still be in use by the filters in force: from
  // [4, 7], tapping 9 gives [4, 7, 9] and tapping 4 gives [7].
  const toggleGroup = (id: number) =>
    change({
      groups: filters.groups.includes(id)
        ? filters.groups.filter((other) => other !== id)
        : [...filters.groups, id],
    });

  // The groups section disappears only for an empty array. While offered is undefined its length
  // is undefined too, which differs from 0, so the section stays to show the loader or the
  // failure.
  return (
    <>
      <MenuFiltersHeader
        title={t(texts.filters)}
        leftButtonText={t(texts.reset)}
        rightButtonText={t(texts.apply)}
        onLeftButtonPress={() => setSelection(defaultFilters)}
        onRightButtonPress={() => {
          menu.close();
          onFiltersChanged(selection);
        }}
      />
      <ScrollView style={styles.body} contentContainerStyle={styles.content}>
        <ChoiceButtons
          title={t(texts.sortBy)}
          choices={FiltersUtils.getContactListSortOptions()}
          isChosen={({ field }) => field === sort.field}
          onChoose={({ field, order }) => setSelection({ ...selection, sort: { field, order } })}
        />
        <View style={CommonStyles.listItemSeparator} />
        {showWhosinFilter && (
          <MenuSwitchRow
            label={t(texts.whosIn)}
            value={filters.onlyWhosIn}
            onValueChange={(onlyWhosIn) => change({ onlyWhosIn })}
          />
        )}
        {showAssignedToFilter && (
          <FilterSection title={t(texts.assignedTo)}>
            <View role="radiogroup">
              {FiltersUtils.getContactListAssignedToFilterOptions().map(({ id, label, onlyMine }) => (
                <MenuRow
                  key={id}
                  item={{ label, value: onlyMine }}
                  value={filters.onlyMine}
                  onValueSelected={() => change({ onlyMine })}
                />
              ))}
            </View>
          </FilterSection>
        )}
        {offered?.length !== 0 && (
          <FilterSection title={t(texts.groups)}>
            {!offered &&
              (groups.failure === undefined ? <GroupsOnTheirWay /> : <SectionFailure record={groups} />)}
            {offered?.map(({ id, name }) => (
              <MenuRow
                key={id}
                multiple
                item={{ label: name, value: true }}
                value={filters.groups.includes(id)}
                onValueSelected={() => toggleGroup(id)}
              />
            ))}
            {offered && (
              <ChoiceButtons
                sideBySide
                title={t(texts.includeContactsIn)}
                disabled={!filters.groups.length}
                choices={FiltersUtils.getContactListGroupsFilterLogicOptions()}
                isChosen={({ logic }) => logic === filters.groupsLogic}
                onChoose={({ logic }) => change({ groupsLogic: logic })}
              />
            )}
          </FilterSection>
        )}
      </ScrollView>
    </>
  );
}

const GroupsOnTheirWay = () => (
  <View style={styles.awaited}>
    <CircularLoader />
  </View>
);

/**
 * The body keeps its height of 382 and scrolls within it; the padding at the end lets the last
 * choice be scrolled clear of the bottom area.
 */
const styles = StyleSheet.create({
  awaited: { height: 64, alignItems: 'center', justifyContent: 'center' },
  body: { height: 382 },
  content: { paddingBottom: 16 + LayoutMetrics.bottomAreaHeight },
});
