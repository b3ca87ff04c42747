/*
 * Shows the search field, the favourites tag and the menus, and turns each input into complete new
 * criteria for the owner. It holds no criteria itself, just handles to the menus, which are needed
 * to reset them. Typing and the favourites tag report through onChangeSoon, choices in a menu and
 * the reset through onChange.
 */
import Heart from 'lucide-react-native/icons/heart';
import X from 'lucide-react-native/icons/x';
import { useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { SearchBar } from '@/components/inputs/SearchBar';
import { FilterMenu, type FilterMenuHandle } from '@/components/menus/FilterMenu';
import { TagRow } from '@/components/menus/TagRow';
import { Tag } from '@/components/status/Tag';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import {
  everything,
  isFiltered,
  type PlanCriteria,
  type PlanFilter,
  type PlanFilterOptions,
  withChoice,
} from './planFilters';

interface TrainingProgramLibraryFiltersProps {
  criteria: PlanCriteria;
  /** None until they are known. */
  options?: PlanFilterOptions;
  /**
   * For a change that is complete by itself, such as a choice in a menu.
   */
  onChange: (criteria: PlanCriteria) => void;
  /** More changes may follow closely. */
  onChangeSoon: (criteria: PlanCriteria) => void;
}

/**
 * In the order of display. The labels are keys that get translated while drawing, not when the
 * module loads. isMultiple goes to the menu and to withChoice alike, so both treat the filter the
 * same way.
 */
const menus: { filter: PlanFilter; label: TextKey; tip?: TextKey; isMultiple?: boolean }[] = [
  { filter: 'goal', label: texts.goal, tip: texts.selectGoal },
  { filter: 'aspirations', label: texts.aspirations, isMultiple: true },
  { filter: 'trainingDuration', label: texts.trainingDuration },
  { filter: 'timesPerWeek', label: texts.timesPerWeek },
];

/** What is looked for in the library of plans. */
export function TrainingProgramLibraryFilters({
  criteria,
  options,
  onChange,
  onChangeSoon,
}: TrainingProgramLibraryFiltersProps) {
  const { textFilter, onlyFavorites, chosen } = criteria;
  // React calls the ref with null when a menu goes, and also between renders because the ref
  // function is a new one each time; hence the optional call on reset.
  const openMenus = useRef(new Map<PlanFilter, FilterMenuHandle | null>());

  const reset = () => {
    // Clears what the menus hold themselves; new criteria alone would reach them just as a changed
    // selectedFilter.
    openMenus.current.forEach((menu) => menu?.resetLocalFilters());
    // The typed text survives: "half" with a goal and favourites becomes "half" alone. This fits
    // isFiltered, which doesn't count the text either.
    onChange({ ...everything, textFilter });
  };

  return (
    <View style={styles.filters}>
      <View style={LayoutStyles.horizontalSpacing}>
        <SearchBar
          size="s"
          value={textFilter}
          onChange={(text) => onChangeSoon({ ...criteria, textFilter: text })}
        />
      </View>
      <TagRow>
        <Tag
          size="m"
          Icon={Heart}
          text={t(texts.favourites)}
          color={onlyFavorites ? 'highlight' : 'default'}
          onPress={() => {
            // The search field may still have the focus, and its keyboard would cover part of the
            // results.
            Keyboard.dismiss();
            // The tag is quickly pressed on and off again, so this takes the same path as typing.
            onChangeSoon({ ...criteria, onlyFavorites: !onlyFavorites });
          }}
        />
        {options &&
          menus.map(({ filter, label, tip, isMultiple }) => (
            <FilterMenu
              key={filter}
              ref={(menu) => void openMenus.current.set(filter, menu)}
              filterType={filter}
              title={t(label)}
              defaultLabel={t(label)}
              tip={tip && t(tip)}
              allowsMultipleSelection={isMultiple}
              filtersOptions={options[filter]}
              selectedFilter={chosen[filter]}
              onValueSelected={(_, selection) =>
                onChange(withChoice(criteria, filter, selection, isMultiple))
              }
            />
          ))}
        {isFiltered(criteria) && <Tag size="m" Icon={X} text={t(texts.removeFilters)} onPress={reset} />}
      </TagRow>
    </View>
  );
}

const styles = StyleSheet.create({ filters: { gap: 12, paddingBottom: 12 } });
