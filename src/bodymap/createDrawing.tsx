import { type ComponentType, memo } from 'react';
import { Path, type PathProps, Polygon } from 'react-native-svg';

/** How the paths of a part are painted. */
export type PartProps = Omit<PathProps, 'd'>;

interface Shapes {
  /** What is seen: closed outlines, as path data in the canvas's own units. */
  paths: readonly string[];
  /** What can be touched around it: corners, as "x,y x,y". */
  polygons: readonly string[];
}

/** Draws one part of the body. Its shapes stay at hand, for drawings that are made of others. */
export type PartDrawing = ComponentType<{ partProps?: PartProps }> & Shapes;

/** The look of a part that is not selected. */
export const defaultPartProps = (): PartProps => ({ fill: 'rgb(184, 188, 190)' });

export function createDrawing({ paths, polygons }: Shapes): PartDrawing {
  function Drawing({ partProps }: { partProps?: PartProps }) {
    return (
      <>
        {paths.map((path, index) => (
          <Path key={index} {...defaultPartProps()} {...partProps} d={path} />
        ))}
        {polygons.map((points) => (
          <Polygon key={points} points={points} />
        ))}
      </>
    );
  }
  return Object.assign(memo(Drawing), { paths, polygons });
}
