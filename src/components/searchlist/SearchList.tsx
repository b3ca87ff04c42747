/*
 * Shows a search bar with a cancel button above a list of entries, which come either as paged rows
 * or in sections. It keeps no state of its own: typed text goes up to the parent, which passes
 * back the new text and the entries that match it. Both kinds of list share their rows and basic
 * settings, while loading more and retrying are for the paged one.
 */
import { useRef, type ReactElement } from 'react';
import { type FlatList, Pressable, SectionList, StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { DeviceUtils } from '@/services/DeviceUtils';
import { t } from '@/services/I18nService';
import type { PagedView } from '@/services/lists/PagedRows';
import type {
  SearchListEntry,
  SearchListRow,
  SearchListSection,
} from '@/services/navigation/searchListParams';
import { TextUtils } from '@/services/TextUtils';

import { Button } from '../buttons/Button';
import { SearchBar } from '../inputs/SearchBar';
import { EmptyList } from '../lists/EmptyList';
import { LongList } from '../lists/LongList';
import { NoRows } from '../lists/NoRows';
import { RefreshControl } from '../lists/RefreshControl';
import { ErrorBoundary } from '../status/ErrorBoundary';
import { Colors } from '../theme/older/Colors';
import { CommonStyles } from '../theme/older/CommonStyles';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { Text } from '../theme/Text';
import { FontWeights } from '../theme/Typography';
import { SearchListItemText } from './SearchListItemText';

type RenderEntry = (row: SearchListRow<SearchListEntry>) => ReactElement | null;

export interface SearchListProps {
  /**
   * Needed with `sections` too, as pulling down reloads it in both kinds of list.
   */
  view: PagedView<SearchListEntry>;
  /** Shown in place of the entries, each under its own header. */
  sections?: SearchListSection[];
  searchValue: string;
  autoFocus: boolean;
  /**
   * When set, the list adds no space for the safe area at the top.
   */
  modal?: boolean;
  emptyListText?: string;
  /** Draws what stands in a row; without it the row shows the entry's text. */
  renderItem?: RenderEntry;
  onSearchValueChange: (text: string) => void;
  onCancel: () => void;
  /**
   * In sections `index` starts again at 0 in each one, so it doesn't tell an entry apart by
   * itself.
   */
  onItemSelected: (item: SearchListEntry, index: number) => void;
}

/**
 * Compares with null instead of testing for a falsy id, so that 0 stays a valid one. An entry
 * without an id is keyed by its index, and its key therefore changes when rows are put in before
 * it.
 */
const keyOf = ({ id }: SearchListEntry, index: number) => (id == null || id === '' ? `${index}` : `${id}`);

export function SearchList({
  view,
  sections,
  searchValue,
  autoFocus,
  modal = false,
  emptyListText = t(texts.noSearchResults),
  renderItem = EntryText,
  onSearchValueChange,
  onCancel,
  onItemSelected,
}: SearchListProps) {
  // Only one of the two lists is mounted at a time; the other ref is null, and its call in
  // `search` does nothing.
  const flatList = useRef<FlatList<SearchListEntry>>(null);
  const sectionList = useRef<SectionList<SearchListEntry, SearchListSection>>(null);

  // Runs at each change of the text. The jump isn't animated, so that the list doesn't glide past
  // old rows while new ones come in.
  const search = (text: string) => {
    onSearchValueChange(text);
    // Back to the top, where the best matches are
    flatList.current?.scrollToOffset({ offset: 0, animated: false });
    // `SectionList` has no `scrollToOffset`, and its `scrollToLocation` needs an entry to aim at;
    // the scroll view beneath it can go to the top even when there is none.
    sectionList.current?.getScrollResponder()?.scrollTo({ y: 0, animated: false });
  };

  // Each row has its own boundary, so that an entry that can't be drawn doesn't take the rest of
  // the list with it.
  const renderRow = ({ item, index }: SearchListRow<SearchListEntry>) => (
    <ErrorBoundary record={item}>
      <Pressable
        role="button"
        onPress={() => onItemSelected(item, index)}
        style={({ pressed }) => pressed && styles.pressedRow}
      >
        <RowContent item={item} index={index} render={renderItem} />
      </Pressable>
    </ErrorBoundary>
  );

  // With "handled", a tap on a row while the keyboard is open selects it at once instead of only
  // closing the keyboard. `as const` keeps that word's exact type, which the lists ask for.
  const listProps = {
    testID: 'search-list',
    keyExtractor: keyOf,
    keyboardShouldPersistTaps: 'handled',
    refreshControl: <RefreshControl refreshing={view.refreshing} onRefresh={view.reload} />,
    style: LayoutStyles.fullflex,
  } as const;

  // Sections win over `view.rows` whenever they are given. An empty array counts as given: it
  // shows no headers, only the text for an empty list.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault, LayoutStyles.safeAreaViewBottom]}>
      {!modal && <View style={LayoutStyles.safeAreaViewTop} />}
      <Spacing size={1} />
      <View style={[LayoutStyles.inline, styles.searchRow]}>
        <SearchBar
          size="s"
          value={searchValue}
          autoFocus={autoFocus}
          style={LayoutStyles.fullflex}
          onChange={search}
        />
        <Button size="2xs" variant="text" text={t(texts.cancel)} onPress={onCancel} />
      </View>
      {sections ? (
        <SectionList
          {...listProps}
          ref={sectionList}
          sections={sections}
          stickySectionHeadersEnabled
          renderItem={renderRow}
          renderSectionHeader={({ section }) => <SectionHeader title={section.title} />}
          // Its headers stay, so that it never counts as empty
          ListFooterComponent={
            sections.every(({ data }) => !data.length) ? <EmptyList text={emptyListText} /> : null
          }
        />
      ) : (
        <LongList
          {...listProps}
          ref={flatList}
          data={view.rows}
          renderItem={renderRow}
          keyboardDismissMode={view.refreshing ? 'none' : 'on-drag'}
          onEndReached={view.fetchMore}
          onEndReachedThreshold={DeviceUtils.isAndroid() ? 0.1 : 0}
          loadingMore={view.loadingMore}
          retryMore={view.retryMore}
          ListEmptyComponent={<NoRows view={view} text={emptyListText} onRetry={view.reload} />}
        />
      )}
    </View>
  );
}

/** A component of its own, so that the row's boundary catches what goes wrong in it. */
function RowContent({ render, ...row }: SearchListRow<SearchListEntry> & { render: RenderEntry }) {
  // A plain call, so any hooks in `render` count as this component's own; a mounted row must not
  // be switched to a function with other hooks.
  return render(row);
}

/**
 * Stands in when no `renderItem` is given.
 */
function EntryText({ item }: SearchListRow<SearchListEntry>) {
  return (
    <View style={[CommonStyles.listItemSeparatorBorder, styles.textRow]}>
      <SearchListItemText text={item.text} />
    </View>
  );
}

function SectionHeader({ title }: { title: string }) {
  return (
    <View style={[CommonStyles.listItemSeparatorBorder, styles.sectionHeader]}>
      <Text role="heading" numberOfLines={1} style={styles.sectionTitle}>
        {TextUtils.toUpperCase(title)}
      </Text>
    </View>
  );
}

/**
 * The section header needs its background: it sticks to the top while rows scroll beneath it, and
 * they would show through.
 */
const styles = StyleSheet.create({
  searchRow: { paddingLeft: 16, paddingRight: 8, paddingBottom: 8, gap: 8 },
  pressedRow: { backgroundColor: Colors.listItemPressedBackground },
  textRow: { height: 75, justifyContent: 'center', marginLeft: 16, paddingRight: 16 },
  sectionHeader: {
    justifyContent: 'center',
    height: 44,
    paddingHorizontal: 16,
    backgroundColor: Colors.viewBackground,
  },
  sectionTitle: { fontSize: 13, fontWeight: FontWeights.Semibold, color: Colors.primary },
});
