/** In a browser, shapes hear of pointers but not of responders. */
export const touchStart = (onStart: () => void) => ({ onPointerDown: onStart });
