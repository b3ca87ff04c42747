/** A page has no splash screen. */
export const splashScreen = {
  hold: (): void => {},
  hide: (): void => {},
};
