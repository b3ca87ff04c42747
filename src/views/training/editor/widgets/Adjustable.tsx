import { View, type ViewProps } from 'react-native';

interface KeyPress {
  key: string;
  preventDefault: () => void;
}

const directions: Partial<Record<string, 1 | -1>> = {
  increment: 1,
  ArrowRight: 1,
  ArrowUp: 1,
  decrement: -1,
  ArrowLeft: -1,
  ArrowDown: -1,
};

export interface AdjustableProps extends ViewProps {
  onMove: (direction: 1 | -1) => void;
}

/** A control that is pushed along with a finger: screen readers and the arrow keys move it step by step. */
export function Adjustable({ onMove, ...viewProps }: AdjustableProps) {
  const keys = {
    onKeyDown: (event: KeyPress) => {
      const direction = directions[event.key];
      if (!direction) return;
      event.preventDefault();
      onMove(direction);
    },
  };
  return (
    <View
      accessible
      role="slider"
      tabIndex={0}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => onMove(directions[nativeEvent.actionName] ?? 1)}
      {...keys}
      {...viewProps}
    />
  );
}
