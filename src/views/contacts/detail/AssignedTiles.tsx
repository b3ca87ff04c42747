/*
 * Draws the row of tiles that the groups and the staff of a contact share, along with the tile
 * that adds one and the tile for one entry. AssignedTiles picks one of three states from its
 * tiles: undefined shows placeholders, an empty list shows a text, and anything else a row that
 * scrolls. The callers build the tiles themselves and decide by leaving out a callback or the add
 * tile what can be done.
 */
import PlusIcon from 'lucide-react-native/icons/plus';
import RetryIcon from 'lucide-react-native/icons/rotate-ccw';
import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { Skeleton } from '@/components/status/Skeleton';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { touchAreaAround } from '@/components/touch/touchArea';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

export interface AssignedTilesProps {
  /** None while they are being loaded. */
  tiles?: ReactNode[];
  emptyText: string;
  /** Stands before them. */
  addTile?: ReactNode;
}

/** The people or groups of a contact in a row that scrolls sideways, after the button that adds one. */
export function AssignedTiles({ tiles, emptyText, addTile }: AssignedTilesProps) {
  // Undefined and an empty list must stay apart: a caller that passes [] while loading would show
  // the empty text too early. The add tile is held back as well until the list is known.
  if (!tiles) return <TilesOnTheirWay />;
  if (tiles.length > 0) {
    return (
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {addTile}
        {tiles}
      </ScrollView>
    );
  }
  // Nothing has to scroll here, so a plain row is enough. Without an add tile the text gets 12
  // points of margin on top of the row's padding of 4, and so begins 16 points from the edge.
  return (
    <View style={[styles.row, LayoutStyles.alignCenter]}>
      {addTile}
      <Typography color="textSecondary" style={!addTile && styles.textAlone}>
        {emptyText}
      </Typography>
    </View>
  );
}

/**
 * Two places in the measures of real tiles, 130 wide with a round picture of 45, so that the row
 * moves little when the entries arrive.
 */
function TilesOnTheirWay() {
  return (
    <View style={styles.row}>
      {[0, 1].map((place) => (
        <View key={place} style={styles.tile}>
          <Skeleton height={45} width={45} style={styles.round} />
          <Skeleton height={16} width={80} />
        </View>
      ))}
    </View>
  );
}

interface AddTileProps {
  /** What can be added, for those who can't see where the button stands. */
  label: string;
  /** What can be added is not known: the button asks again. */
  hasFailed?: boolean;
  /**
   * Called in both states: the parent has to know whether a tap means adding or asking again.
   */
  onPress: () => void;
}

export function AddTile({ label, hasFailed = false, onPress }: AddTileProps) {
  // The failed state changes text and icon together, and the label read aloud joins the text with
  // what it concerns, as in "New: Assigned groups" if the texts are in English.
  const text = t(hasFailed ? texts.tryAgain : texts.new);
  const TileIcon = hasFailed ? RetryIcon : PlusIcon;
  return (
    <ButtonBase accessibilityLabel={`${text}: ${label}`} style={styles.addTile} onPress={onPress}>
      <View style={[LayoutStyles.contentCenter, styles.addCircle]}>
        <TileIcon size={24} color={Theme.text.primary} />
      </View>
      <Typography variant="caption" center numberOfLines={2}>
        {text}
      </Typography>
    </ButtonBase>
  );
}

export interface AssignedTileProps {
  /** 45 to 48 points wide. */
  picture: ReactNode;
  name: string;
  secondLine?: string;
  /** Without it the tile stays. */
  onRemove?: () => void;
}

export function AssignedTile({ picture, name, secondLine, onRemove }: AssignedTileProps) {
  // The inner View is as wide as the picture, since the tile centres its children, and so the
  // remove mark sits at the picture's corner and not at the tile's. An empty second line is turned
  // into false and leaves no gap.
  return (
    <View style={styles.tile}>
      <View>
        {picture}
        {onRemove && (
          <ButtonBase
            {...touchAreaAround(REMOVE_MARK, REMOVE_MARK)}
            accessibilityLabel={`${t(texts.delete)}: ${name}`}
            style={[LayoutStyles.contentCenter, styles.removeMark]}
            onPress={onRemove}
          >
            <X size={12} color={Theme.text.contrast} strokeWidth={3} />
          </ButtonBase>
        )}
      </View>
      <View style={styles.texts}>
        <Typography variant="subtitles" center numberOfLines={2}>
          {name}
        </Typography>
        {!!secondLine && (
          <Typography variant="caption" color="textSecondary" center numberOfLines={2}>
            {secondLine}
          </Typography>
        )}
      </View>
    </View>
  );
}

/**
 * Has to stand before the styles, which read it as soon as the module loads. The components above
 * read it only when they render.
 */
const REMOVE_MARK = 20;

/**
 * The remove mark reaches 6 points above the picture and 8 beyond its right side: on a picture 45
 * wide it covers 33 to 53. The tile's top padding of 8 keeps that overhang inside the row, which
 * would cut it off when scrolling. The texts stretch over the tile's inner width, 130 less twice
 * 4, so that long names wrap at 122.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingHorizontal: 4, gap: 4 },
  tile: { width: 130, alignItems: 'center', gap: 8, paddingTop: 8, paddingHorizontal: 4 },
  texts: { alignSelf: 'stretch', gap: 4 },
  round: { borderRadius: 23 },
  textAlone: { marginLeft: 12 },
  addTile: { width: 72, alignItems: 'center', gap: 8, paddingTop: 8, opacity: 0.5 },
  addCircle: {
    width: 45,
    height: 45,
    borderRadius: 23,
    borderWidth: 1,
    borderColor: color(Theme.text.primary, 0.7),
  },
  removeMark: {
    position: 'absolute',
    top: -6,
    right: -8,
    width: REMOVE_MARK,
    height: REMOVE_MARK,
    borderRadius: REMOVE_MARK / 2,
    backgroundColor: Theme.text.primary,
  },
});
