import { View } from 'react-native';

const UNIT = 8;

export interface SpacingProps {
  /** In units of 8 points; fractions are allowed. */
  size: number;
  horizontal?: boolean;
}

/** An empty box that keeps the items of a row or column apart, however crowded it is. */
export function Spacing({ size, horizontal = false }: SpacingProps) {
  const length = size * UNIT;
  return <View style={[{ flexShrink: 0 }, horizontal ? { width: length } : { height: length }]} />;
}
