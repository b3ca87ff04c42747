/*
 * Draws the inside of a filter menu: a header with buttons, a grid of tiles and, for options that
 * have items, the rows of the open tile. The selection lives with the owner: taps build a new
 * `LocalFilters`, hand it to `onLocalChange`, and come back as `local`. Only `onReport` tells the
 * outside world. In menus of one level a tap on a tile reports, with several choices "Apply" does,
 * and with two levels a tap on a row does.
 */
import Check from 'lucide-react-native/icons/check';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import { Fragment, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { trainingProgramFilterTypes } from '@/services/domain/trainingProgramFilters';
import { t } from '@/services/I18nService';

import { CloseMenuTextButton } from '../buttons/CloseMenuTextButton';
import { MenuOption } from './MenuOption';
import { usePopupMenu } from './PopupMenu';
import { CommonStyles } from '../theme/older/CommonStyles';
import { LayoutMetrics } from '../theme/metrics';
import { Theme } from '../theme/Theme';
import { severalLines, Typography } from '../theme/Typography';
import { type Tile, TileGrid } from '../inputs/TileGrid';
import { type FiltersOptions, hasSecondaryFilters, type LocalFilters } from './filterOptions';
import { filterPictures } from './filterPictures';

export interface FilterMenuPanelProps {
  title: string;
  /** Under the title: what is selected, or what there is to do. */
  hint?: string;
  options: FiltersOptions;
  /**
   * What is marked in the panel; it can differ from the filter last reported.
   */
  local: LocalFilters;
  multiple: boolean;
  mandatory: boolean;
  filterType?: string;
  onLocalChange: (local: LocalFilters) => void;
  /**
   * Gets ids of tiles or of one row; `undefined` stands for no filter.
   */
  onReport: (selection: string[] | undefined) => void;
}

/** How much of the tiles stays in sight when the panel scrolls to what they open: their last row. */
const TILES_ABOVE = 100;

export function FilterMenuPanel({
  title,
  hint,
  options,
  local,
  multiple,
  mandatory,
  filterType,
  onLocalChange,
  onReport,
}: FilterMenuPanelProps) {
  // Needed for tiles only: rows close the menu through `MenuOption`, the header through its own
  // buttons.
  const menu = usePopupMenu();
  const isTwoLevel = hasSecondaryFilters(options);
  const hasChoice = local.options.length > 0;
  // With two levels the one chosen tile is also the open one. With one level this stays undefined,
  // and no rows are drawn.
  const [openOption] = isTwoLevel ? local.options : [];

  // Lets the layout event of the rows scroll the panel. They are keyed by the open option, so
  // another tile mounts a new group and scrolls again: rows that start at 260 bring the panel to
  // 160.
  const body = useRef<ScrollView>(null);
  /** The tiles fill the panel: what belongs to the chosen one would be out of sight. */
  const showSecondLevel = ({ nativeEvent }: LayoutChangeEvent) =>
    body.current?.scrollTo({ y: nativeEvent.layout.y - TILES_ABOVE, animated: true });

  // Toggles a tile. With several choices, tapping Fun while Move is chosen gives Move, Fun, in the
  // order of the taps; tapping Move then leaves Fun. Nothing is reported until "Apply".
  const tapTile = (id: string) => {
    const isChosen = local.options.includes(id);
    if (multiple) {
      const others = local.options.filter((chosen) => chosen !== id);
      onLocalChange({ options: isChosen ? others : [...others, id] });
      return;
    }
    // Keeps `item`, so that a look into another tile doesn't lose the chosen row, nor the "Remove
    // filter" button that depends on it.
    onLocalChange({ ...local, options: isChosen ? [] : [id] });
    if (isTwoLevel) return;
    // The owner decides what a second tap on its selection means.
    onReport([id]);
    menu.close();
  };

  // The new object has no `item`, so the choice on the second level goes together with the tile.
  const removeFilter = () => {
    onLocalChange({ options: [] });
    onReport(undefined);
  };

  // The header stands outside the ScrollView, so its buttons stay in sight while the body, at most
  // 350 high, scrolls. "Apply" turns an empty selection into `undefined`, the same report that
  // "Remove filter" makes.
  return (
    <>
      <View style={styles.header}>
        <CloseMenuTextButton content={<HeaderText text={t(texts.cancel)} />} />
        {!mandatory && multiple && (
          <CloseMenuTextButton
            content={<HeaderText text={t(texts.apply)} />}
            onPress={() => onReport(hasChoice ? local.options : undefined)}
          />
        )}
        {!mandatory && !multiple && hasChoice && (!isTwoLevel || local.item !== undefined) && (
          <CloseMenuTextButton content={<HeaderText text={t(texts.removeFilter)} />} onPress={removeFilter} />
        )}
      </View>
      <ScrollView ref={body} style={styles.body} contentContainerStyle={styles.content}>
        <Typography role="heading" variant="titleblackxs" center numberOfLines={1}>
          {title}
        </Typography>
        {!!hint && (
          <Typography variant="caption" center numberOfLines={1} style={styles.hint}>
            {hint}
          </Typography>
        )}
        <View style={styles.tiles}>
          <TileGrid
            multiple={multiple}
            tiles={Object.entries(options).map(([id, { label }]) => ({
              id,
              label,
              Icon: filterPictures[id],
              selected: local.options.includes(id),
              ...(filterType === trainingProgramFilterTypes.aspirations && aspirationTiles[id]),
            }))}
            onPress={({ id }) => tapTile(id)}
          />
        </View>
        {openOption !== undefined && (
          <SecondLevel
            key={openOption}
            onLayout={showSecondLevel}
            items={options[openOption]?.items ?? {}}
            chosen={local.item}
            onSelect={(id) => {
              // A tap on the chosen row takes its mark away, yet its id is reported all the same,
              // as with a second tap on a tile.
              onLocalChange({ ...local, item: id === local.item ? undefined : id });
              onReport([id]);
            }}
          />
        )}
        {multiple && !mandatory && (
          <CloseMenuTextButton
            customStyle={styles.remove}
            onPress={removeFilter}
            content={
              <>
                <RotateCcw size={20} color={Theme.text.primary} />
                <HeaderText text={t(texts.removeFilter)} />
              </>
            }
          />
        )}
      </ScrollView>
    </>
  );
}

interface SecondLevelProps {
  items: Record<string, { label: string }>;
  chosen?: string;
  /**
   * Gives the place within the scrolled content, because the group is a direct child of the
   * ScrollView.
   */
  onLayout: (event: LayoutChangeEvent) => void;
  onSelect: (id: string) => void;
}

/**
 * The rows of one open tile, of which at most one is ticked. `MenuOption` calls `onSelect` first
 * and then closes the menu.
 */
function SecondLevel({ items, chosen, onLayout, onSelect }: SecondLevelProps) {
  return (
    <View role="radiogroup" onLayout={onLayout}>
      {Object.entries(items).map(([id, { label }], index) => (
        <Fragment key={id}>
          {index > 0 && <View style={CommonStyles.listItemSeparator} />}
          <MenuOption selected={id === chosen} onSelect={() => onSelect(id)} style={styles.row}>
            <Typography numberOfLines={2} style={[severalLines, styles.label]}>
              {label}
            </Typography>
            {id === chosen && <Check size={24} color={Theme.text.primary} />}
          </MenuOption>
        </Fragment>
      ))}
    </View>
  );
}

const HeaderText = ({ text }: { text: string }) => <Typography variant="subtitlem">{text}</Typography>;

const tile = (selectedBackground: string, selectedText: string = Theme.text.contrast) => ({
  selectedBackground,
  selectedText,
});

/**
 * Keyed by option id, and used only when the filter type is that of aspirations. An id that isn't
 * listed adds nothing to its tile, which then keeps the grid's own colours.
 */
const aspirationTiles: Record<string, Pick<Tile, 'selectedBackground' | 'selectedText'> | undefined> = {
  Balance: tile('#226C49'),
  Fun: tile('#FF7A01'),
  Move: tile('#005B84'),
  Power: tile('#AE8A00'),
  Shape: tile('#712C3E'),
  Sport: tile('#F4EC7D', '#000000'),
};

const styles = StyleSheet.create({
  header: { flexDirection: 'row', justifyContent: 'space-between' },
  body: { maxHeight: 350 },
  content: { paddingHorizontal: 16, paddingBottom: 16 + LayoutMetrics.bottomAreaHeight },
  hint: { marginTop: 4 },
  label: { flex: 1 },
  tiles: { marginVertical: 16 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  remove: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
});
