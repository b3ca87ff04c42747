import type { ComponentType } from 'react';
import type { ColorValue } from 'react-native';

export interface IconDrawingProps {
  size?: number | string;
  color?: ColorValue;
  strokeWidth?: number | string;
}

/** Any icon that a component can be handed: one of the icon set, or one of our own drawn like them. */
export type IconDrawing = ComponentType<IconDrawingProps>;
