/*
 * Turns a list of choices into tiles, marks the current one, and hands back the value of the tile
 * that is tapped.
 */
import type { SelectableValue } from '../inputs/SelectableValue';
import { TileGrid } from '../inputs/TileGrid';

export interface MenuButtonsProps<Value> {
  items: SelectableValue<Value>[];
  value?: Value;
  onValueSelected: (value: Value) => void;
}

/** Choices as a grid of tiles. */
export function MenuButtons<Value>({ items, value, onValueSelected }: MenuButtonsProps<Value>) {
  return (
    <TileGrid
      tiles={items.map((item) => {
        const selected = item.value === value;
        // The id is only text; `value` travels along so that a tap returns the original, a number
        // for instance.
        return {
          id: String(item.value),
          value: item.value,
          label: item.label,
          Icon: item.svgIcon,
          picture: selected ? item.iconSelected : item.icon,
          selected,
        };
      })}
      onPress={(tile) => onValueSelected(tile.value)}
    />
  );
}
