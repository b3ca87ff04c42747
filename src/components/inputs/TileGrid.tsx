import {
  Image,
  type ImageSourcePropType,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { Colors } from '../theme/older/Colors';
import { lettersOfLongestWord } from '../theme/longestWord';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

export interface Tile {
  id: string;
  label: string;
  Icon?: IconDrawing;
  /** Stands in the place of an icon. */
  picture?: ImageSourcePropType;
  selected: boolean;
  /** The colours of the chosen tile, where they are not the usual black and white. */
  selectedBackground?: string;
  selectedText?: string;
}

export interface TileGridProps<Choice extends Tile> {
  tiles: Choice[];
  /** Several tiles can be chosen at a time. */
  multiple?: boolean;
  onPress: (tile: Choice) => void;
}

/** Choices as tiles: low ones three to a row where they come out even, else taller ones two to a row. */
export function TileGrid<Choice extends Tile>({ tiles, multiple = false, onPress }: TileGridProps<Choice>) {
  const perRow = tiles.length % 3 === 0 ? 3 : 2;
  const mostLetters = useWindowDimensions().width / perRow / LETTER;
  const rows = Array.from({ length: Math.ceil(tiles.length / perRow) }, (_, row) =>
    tiles.slice(row * perRow, (row + 1) * perRow),
  );

  return (
    <View role={multiple ? undefined : 'radiogroup'} style={styles.grid}>
      {rows.map((row, rowIndex) => (
        <View key={rowIndex} style={[styles.row, { height: perRow === 3 ? 84 : 125 }]}>
          {row.map((tile) => (
            <TileButton
              key={tile.id}
              {...tile}
              isLong={
                tile.label.length > mostLetters || lettersOfLongestWord(tile.label) > mostLetters * ONE_WORD
              }
              role={multiple ? 'checkbox' : 'radio'}
              onPress={() => onPress(tile)}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

/** In the two lines of a tile a letter takes about this part of its width. */
const LETTER = 4.7;
/** A single word, which has one line, can have this part of all the letters. */
const ONE_WORD = 0.42;

interface TileButtonProps extends Tile {
  /** Its label takes three lines of smaller letters. */
  isLong: boolean;
  role: 'checkbox' | 'radio';
  onPress: () => void;
}

function TileButton({
  label,
  isLong,
  Icon,
  picture,
  selected,
  selectedBackground = Colors.primary,
  selectedText = Colors.info,
  role,
  onPress,
}: TileButtonProps) {
  const ink = selected ? selectedText : Colors.primary;

  return (
    <Pressable
      role={role}
      aria-checked={selected}
      onPress={onPress}
      style={({ pressed }) => [
        styles.tile,
        selected && { backgroundColor: selectedBackground, borderColor: selectedBackground },
        pressed && styles.pressed,
      ]}
    >
      {(Icon || picture) && (
        <View style={styles.upperHalf}>
          {Icon ? <Icon size={20} color={ink} /> : <Image source={picture} />}
        </View>
      )}
      <View style={[styles.text, !Icon && !!picture && styles.underPicture]}>
        <Typography
          variant="subtitles"
          center
          numberOfLines={isLong ? 3 : 2}
          style={[isLong && styles.longLabel, { color: ink }]}
        >
          {label}
        </Typography>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  grid: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  tile: {
    flex: 1,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: Colors.primary,
    borderRadius: Theme.borderRadius,
  },
  pressed: { opacity: 0.7 },
  upperHalf: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  text: { flex: 1, justifyContent: 'center' },
  underPicture: { justifyContent: 'flex-start' },
  longLabel: { fontSize: 12, lineHeight: 13 },
});
