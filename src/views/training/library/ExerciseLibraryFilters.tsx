/*
 * Turns search text, tags and two sheets into changes of one criteria object that belongs to the
 * parent. Each control builds new criteria from the current ones and hands them to `onChange`; the
 * state kept here is about what is open. A category that needs a muscle takes a detour: it is
 * remembered, the body map opens, and the criteria change when a muscle is confirmed. The advanced
 * filters likewise report nothing until their sheet is confirmed.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { SearchBar } from '@/components/inputs/SearchBar';
import { TagRow } from '@/components/menus/TagRow';
import { Tag } from '@/components/status/Tag';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { getExerciseLibraryQuickFilters, type QuickFilterOption } from '@/services/training/quickFilters';

import { BodyPartSelectModal } from './BodyPartSelectModal';
import { ExerciseLibraryAdvancedFiltersModal } from './ExerciseLibraryAdvancedFiltersModal';
import {
  hasAdvancedFilters,
  type LibraryCriteria,
  withAdvancedFilters,
  withQuickFilter,
} from './librarySearch';

interface ExerciseLibraryFiltersProps {
  criteria: LibraryCriteria;
  /**
   * Gets complete criteria, so a caller can replace what it has without merging.
   */
  onChange: (criteria: LibraryCriteria) => void;
}

/** The search field, and under it the tags of the filters or, in their place, those of the categories. */
export function ExerciseLibraryFilters({ criteria, onChange }: ExerciseLibraryFiltersProps) {
  const { searchText, sortBy, quickFilter } = criteria;
  // Built once, on the first render, and kept while the component is mounted.
  const [quickFilters] = useState(() => getExerciseLibraryQuickFilters(false));
  const [showsCategories, setShowsCategories] = useState(false);
  const [showsAdvanced, setShowsAdvanced] = useState(false);
  /** The category that waits for its muscle. */
  const [narrowed, setNarrowed] = useState<QuickFilterOption>();
  const isByUse = sortBy === 'sortByMostUsed';
  // The search text and the order don't count as filters. The tag that removes the filters matches
  // this: it clears the category and the advanced choices and leaves the other two as they are.
  const isFiltered = !!quickFilter || hasAdvancedFilters(criteria);

  const toggleCategory = (option: QuickFilterOption) => {
    // Checked first, so a tap on the active category removes it, even one that was chosen with a
    // muscle. Were the next check first, such a tap would open the body map again and the category
    // could not be taken off here.
    if (option.value === quickFilter?.value) onChange(withQuickFilter(criteria, undefined));
    else if (option.hasBodyPartsSelector) setNarrowed(option);
    else onChange(withQuickFilter(criteria, { value: option.value }));
  };

  return (
    <View style={styles.bar}>
      <View style={LayoutStyles.horizontalSpacing}>
        <SearchBar
          size="s"
          value={searchText}
          onChange={(text) => onChange({ ...criteria, searchText: text })}
        />
      </View>
      {showsCategories ? (
        <View style={styles.categories}>
          <ButtonBase
            style={[LayoutStyles.inline, styles.categoriesHeader]}
            onPress={() => setShowsCategories(false)}
          >
            <CircleX size={20} color={Theme.text.primary} />
            <Typography variant="subtitles">{t(texts.quickFilters)}</Typography>
          </ButtonBase>
          <TagRow>
            {quickFilters.map((option) => (
              <Tag
                key={option.value}
                size="m"
                text={option.text}
                color={option.value === quickFilter?.value ? 'highlight' : 'default'}
                onPress={() => toggleCategory(option)}
              />
            ))}
          </TagRow>
        </View>
      ) : (
        <TagRow>
          <Tag
            size="m"
            text={t(texts.quickFilters)}
            color={quickFilter ? 'highlight' : 'default'}
            onPress={() => setShowsCategories(true)}
          />
          <Tag
            size="m"
            text={t(texts.advanced)}
            color={hasAdvancedFilters(criteria) ? 'highlight' : 'default'}
            onPress={() => setShowsAdvanced(true)}
          />
          <Tag
            size="m"
            text={t(texts.mostUsed)}
            color={isByUse ? 'highlight' : 'default'}
            onPress={() => onChange({ ...criteria, sortBy: isByUse ? 'sortByName' : 'sortByMostUsed' })}
          />
          {isFiltered && (
            <Tag
              size="m"
              Icon={X}
              text={t(texts.removeFilters)}
              onPress={() => onChange({ ...criteria, quickFilter: undefined, advancedFilters: {} })}
            />
          )}
        </TagRow>
      )}
      <BodyPartSelectModal
        open={!!narrowed}
        title={narrowed?.text}
        selected={quickFilter?.muscle}
        onClose={() => setNarrowed(undefined)}
        onSelected={(muscle) => {
          // Category and muscle are set in a single change, so there is no search for the category
          // alone in between. The check is needed because `narrowed` may be undefined by its type,
          // though the sheet is open only while it is set.
          if (narrowed) onChange(withQuickFilter(criteria, { value: narrowed.value, muscle }));
          // Also closes the body map, whose `open` derives from this value. Closing it without a
          // choice does the same but leaves the criteria untouched.
          setNarrowed(undefined);
        }}
      />
      <ExerciseLibraryAdvancedFiltersModal
        open={showsAdvanced}
        selection={criteria.advancedFilters}
        onClose={() => setShowsAdvanced(false)}
        onConfirm={(selection) => {
          // The sheet doesn't close by itself on confirming, so it is done here, also when the
          // selection comes back unchanged.
          setShowsAdvanced(false);
          onChange(withAdvancedFilters(criteria, selection));
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: 12, paddingBottom: 12 },
  categories: {
    gap: 4,
    marginHorizontal: 8,
    paddingBottom: 12,
    borderRadius: Theme.borderRadius,
    backgroundColor: Theme.background.default,
  },
  categoriesHeader: { height: 44, gap: 8, paddingHorizontal: 16 },
});
