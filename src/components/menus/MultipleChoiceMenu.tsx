import { BottomModal } from '../sheets/BottomModal';
import { MenuButtons } from './MenuButtons';
import { MenuRowItemSize, MenuRows } from './MenuRows';
import { isSameChoice, type SelectableValue } from '../inputs/SelectableValue';
import { Spacing } from '../theme/Spacing';

const TITLE_HEIGHT = 80;

export interface MultipleChoiceMenuProps<Value> {
  open: boolean;
  items: SelectableValue<Value>[];
  /** The current choice. */
  value?: Value;
  title?: string;
  /** Puts the texts of rows in the middle. */
  centered?: boolean;
  /** Rows in a sheet as high as they are, rows that scroll in half the screen, or tiles. */
  variant?: 'simple' | 'scrollable' | 'buttons';
  /** The sheet closes, by a choice or without one; the owner clears `open`. */
  onClose: () => void;
  /** Comes after `onClose`. */
  onChange: (value: Value) => void;
}

/** A sheet in which one of several values is chosen. */
export function MultipleChoiceMenu<Value>({
  open,
  items,
  value,
  title,
  centered,
  variant = 'simple',
  onClose,
  onChange,
}: MultipleChoiceMenuProps<Value>) {
  const scrolls = variant === 'scrollable';
  const selectedIndex = items.findIndex((item) => isSameChoice(item.value, value));
  const selectedTop = selectedIndex * MenuRowItemSize.m + (title ? TITLE_HEIGHT : 0);

  const choose = (chosen: Value) => {
    onClose();
    if (chosen != null) onChange(chosen);
  };

  return (
    <BottomModal
      open={open}
      title={title}
      snapPoints={scrolls ? ['50%'] : undefined}
      scrollToYOnOpen={scrolls && selectedIndex > 0 ? selectedTop : undefined}
      onClose={onClose}
    >
      {variant === 'buttons' ? (
        <MenuButtons items={items} value={value} onValueSelected={choose} />
      ) : (
        <MenuRows items={items} value={value} centered={centered} onValueSelected={choose} />
      )}
      {!scrolls && <Spacing size={2} />}
    </BottomModal>
  );
}
