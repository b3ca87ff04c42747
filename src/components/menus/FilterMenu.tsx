import { useImperativeHandle, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet } from 'react-native';

import { PopupMenu } from './PopupMenu';
import { Tag } from '../status/Tag';
import { FilterMenuPanel } from './FilterMenuPanel';
import {
  findOptionOfItem,
  getSelectedLabels,
  hasSecondaryFilters,
  type FiltersOptions,
  type LocalFilters,
} from './filterOptions';

export interface FilterMenuHandle {
  /** Clears the selection without reporting it, for an owner that has cleared its filters itself. */
  resetLocalFilters(): void;
}

export interface FilterMenuProps {
  ref?: Ref<FilterMenuHandle>;
  /** Stands on the button while nothing is selected. */
  defaultLabel: string;
  title: string;
  /** A hint, shown while nothing is selected. */
  tip?: string;
  /** The owner's selection: ids of the second level where there is one. */
  selectedFilter?: string[];
  filtersOptions?: FiltersOptions;
  /** For menus of one level. */
  allowsMultipleSelection?: boolean;
  /** Handed back with every report. */
  filterType?: string;
  /** Stands in place of the button. */
  customMenuTrigger?: ReactNode;
  /** The choice can be changed but not taken away. */
  mandatoryFilter?: boolean;
  onValueSelected: (
    filterType: string | undefined,
    selection: string[] | undefined,
    allowsMultipleSelection: boolean,
  ) => void;
}

/** A button that names the current filter and opens a panel to change it. */
export function FilterMenu({
  ref,
  defaultLabel,
  title,
  tip,
  selectedFilter = [],
  filtersOptions = {},
  allowsMultipleSelection = false,
  filterType,
  customMenuTrigger,
  mandatoryFilter = false,
  onValueSelected,
}: FilterMenuProps) {
  const [local, setLocal] = useState<LocalFilters>({ options: [] });
  const isTwoLevel = hasSecondaryFilters(filtersOptions);
  const firstOption = isTwoLevel ? Object.keys(filtersOptions).slice(0, 1) : [];

  useImperativeHandle(ref, () => ({ resetLocalFilters: () => setLocal({ options: firstOption }) }));

  const selectDefaultFilter = () => {
    const [selectedItem] = selectedFilter;
    if (mandatoryFilter && selectedItem !== undefined) {
      const option = findOptionOfItem(filtersOptions, selectedItem);
      setLocal(option === undefined ? { options: [] } : { options: [option], item: selectedItem });
    } else if (!local.options.length) {
      setLocal({ ...local, options: firstOption });
    }
  };

  const selectedLabels = getSelectedLabels(filtersOptions, selectedFilter);

  return (
    <PopupMenu
      accessibilityLabel={title}
      onOpen={selectDefaultFilter}
      trigger={
        customMenuTrigger ?? (
          <Tag
            size="m"
            text={selectedLabels || defaultLabel}
            color={selectedFilter.length ? 'highlight' : 'default'}
            style={styles.button}
          />
        )
      }
    >
      <FilterMenuPanel
        title={title}
        hint={selectedFilter.length ? (isTwoLevel ? selectedLabels : undefined) : tip}
        options={filtersOptions}
        local={local}
        multiple={allowsMultipleSelection}
        mandatory={mandatoryFilter}
        filterType={filterType}
        onLocalChange={setLocal}
        onReport={(selection) => onValueSelected(filterType, selection, allowsMultipleSelection)}
      />
    </PopupMenu>
  );
}

const styles = StyleSheet.create({ button: { maxWidth: 220 } });
