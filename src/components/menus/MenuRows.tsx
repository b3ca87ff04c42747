/*
 * Lists choices as a radio group and ticks the one that `isSameChoice` matches with the current
 * value. Without `centered` the texts fill the row and push the tick to its end; with it, the
 * texts shrink to their width and a blank view balances the tick.
 */
import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '../buttons/ButtonBase';
import { isSameChoice, type SelectableValue } from '../inputs/SelectableValue';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { severalLines, Typography } from '../theme/Typography';

/** The least height of a row, by size. */
export const MenuRowItemSize = { m: 48 } as const;

export interface MenuRowsProps<Value> {
  items: SelectableValue<Value>[];
  value?: Value;
  centered?: boolean;
  /**
   * `MultipleChoiceMenu` works out where to scroll from the `m` height: the row at index 3 starts
   * at 3 × 48 = 144, or at 224 below a title of 80. Changing the height moves that target too.
   */
  size?: keyof typeof MenuRowItemSize;
  onValueSelected: (value: Value) => void;
}

/** Choices as rows, the current one ticked. */
export function MenuRows<Value>({
  items,
  value,
  centered = false,
  size = 'm',
  onValueSelected,
}: MenuRowsProps<Value>) {
  return (
    <View role="radiogroup">
      {items.map((item, index) => {
        // The same comparison that `MultipleChoiceMenu` uses to find the row it scrolls to, so the
        // ticked row is the one brought into sight.
        const selected = isSameChoice(item.value, value);
        // The position serves as key because a value can be of any type.
        return (
          <ButtonBase
            key={index}
            role="radio"
            aria-checked={selected}
            onPress={() => onValueSelected(item.value)}
            style={[
              LayoutStyles.inline,
              LayoutStyles.horizontalSpacing,
              centered && LayoutStyles.justifyCenter,
              { minHeight: MenuRowItemSize[size] },
            ]}
          >
            {centered && selected && <View style={styles.counterweight} />}
            <View style={centered ? styles.centeredTexts : LayoutStyles.fullflex}>
              <Typography
                variant={selected ? 'subtitlem' : 'body'}
                center={centered}
                numberOfLines={2}
                style={severalLines}
              >
                {item.label}
              </Typography>
              {!!item.subLabel && (
                <Typography
                  variant="caption"
                  color={selected ? 'textPrimary' : 'textSecondary'}
                  center={centered}
                  numberOfLines={2}
                >
                  {item.subLabel}
                </Typography>
              )}
            </View>
            {selected && (
              <View style={styles.tick}>
                <Check size={24} color={Theme.primary.main} />
              </View>
            )}
          </ButtonBase>
        );
      })}
    </View>
  );
}

/**
 * The tick and its counterweight must keep the same width, and neither may shrink, or centred text
 * would slip aside.
 */
const styles = StyleSheet.create({
  centeredTexts: { flexShrink: 1 },
  // As wide as the tick on the other side, so that the text stays in the middle.
  counterweight: { width: 32, flexShrink: 0 },
  tick: { width: 32, flexShrink: 0, alignItems: 'flex-end' },
});
