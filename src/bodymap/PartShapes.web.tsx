import { isButton } from './bodyParts';
import type { PartShapesProps } from './PartShapes';

/** In a browser, shapes hear of pointers but not of responders, and are buttons themselves. */
export const PartShapes = ({ children, part, onTouch }: PartShapesProps) => (
  <g
    fill="transparent"
    onPointerDown={onTouch}
    {...(isButton(part) && {
      role: 'button',
      tabIndex: 0,
      'aria-label': part.name,
      'aria-pressed': part.selected,
      onKeyDown: (event) => {
        if (event.key !== 'Enter' && event.key !== ' ') return;
        // The page would scroll
        event.preventDefault();
        onTouch();
      },
    })}
  >
    {children}
  </g>
);
