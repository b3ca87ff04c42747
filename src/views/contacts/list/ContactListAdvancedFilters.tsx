import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { MenuFiltersHeader } from '@/components/menus/MenuFiltersHeader';
import { MenuRow } from '@/components/menus/MenuRow';
import { MenuSwitchRow } from '@/components/menus/MenuSwitchRow';
import { usePopupMenu } from '@/components/menus/PopupMenu';
import { CircularLoader } from '@/components/status/CircularLoader';
import { CommonStyles } from '@/components/theme/CommonStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import type { FacilityGroup } from '@/services/domain/contacts';
import { I18nService } from '@/services/I18nService';
import { showGeneralFailure } from '@/services/notices';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { ChoiceButtons } from './ChoiceButtons';
import type { ContactHeaderComponentProps } from './ContactHeaderComponent';
import { FilterSection } from './FilterSection';
import { FiltersUtils } from './FiltersUtils';

export interface ContactListAdvancedFiltersProps extends Pick<
  ContactHeaderComponentProps,
  'defaultFilters' | 'selectedFilters' | 'showWhosinFilter' | 'onFiltersChanged'
> {
  showAssignedToFilter: boolean;
}

/** The groups to choose from, once they are loaded: those on offer, and those chosen already. */
function useGroups(chosen: number[]): FacilityGroup[] | undefined {
  const [groups, setGroups] = useState<FacilityGroup[]>();
  const [chosenAtFirst] = useState(chosen);
  useEffect(() => {
    RepositoryService.getGroups(false)
      .then(({ data = [] }) =>
        setGroups(data.filter(({ id, isAvailable }) => isAvailable || chosenAtFirst.includes(id))),
      )
      .catch((error: unknown) => {
        setGroups([]);
        showGeneralFailure(error);
      });
  }, [chosenAtFirst]);
  return groups;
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
  const [selection, setSelection] = useState(selectedFilters);
  const { filters, sort } = selection;
  const groups = useGroups(filters.groups);
  const change = (changes: Partial<typeof filters>) =>
    setSelection({ ...selection, filters: { ...filters, ...changes } });

  const toggleGroup = (id: number) =>
    change({
      groups: filters.groups.includes(id)
        ? filters.groups.filter((other) => other !== id)
        : [...filters.groups, id],
    });

  return (
    <>
      <MenuFiltersHeader
        title={I18nService.t('S342')}
        leftButtonText={I18nService.t('S343')}
        rightButtonText={I18nService.t('S261')}
        disabled={!groups}
        onLeftButtonPress={() => setSelection(defaultFilters)}
        onRightButtonPress={() => {
          menu.close();
          onFiltersChanged(selection);
        }}
      />
      {!groups ? (
        <View style={[styles.body, CommonStyles.fullScreenViewCenterItems]}>
          <CircularLoader />
        </View>
      ) : (
        <ScrollView style={styles.body} contentContainerStyle={styles.content}>
          <ChoiceButtons
            title={I18nService.t('S48')}
            choices={FiltersUtils.getContactListSortOptions()}
            isChosen={({ field }) => field === sort.field}
            onChoose={({ field, order }) => setSelection({ ...selection, sort: { field, order } })}
          />
          <View style={CommonStyles.listItemSeparator} />
          {showWhosinFilter && (
            <MenuSwitchRow
              label={I18nService.t('S19')}
              value={filters.onlyWhosIn}
              onValueChange={(onlyWhosIn) => change({ onlyWhosIn })}
            />
          )}
          {showAssignedToFilter && (
            <FilterSection title={I18nService.t('S348')}>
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
          {groups.length > 0 && (
            <FilterSection title={I18nService.t('S346')}>
              {groups.map(({ id, name }) => (
                <MenuRow
                  key={id}
                  multiple
                  item={{ label: name, value: true }}
                  value={filters.groups.includes(id)}
                  onValueSelected={() => toggleGroup(id)}
                />
              ))}
              <ChoiceButtons
                sideBySide
                title={I18nService.t('S353')}
                disabled={!filters.groups.length}
                choices={FiltersUtils.getContactListGroupsFilterLogicOptions()}
                isChosen={({ logic }) => logic === filters.groupsLogic}
                onChoose={({ logic }) => change({ groupsLogic: logic })}
              />
            </FilterSection>
          )}
        </ScrollView>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  body: { height: 382 },
  content: { paddingBottom: 16 + LayoutMetrics.bottomAreaHeight },
});
