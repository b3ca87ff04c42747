/** What makes a shape take every touch that begins on it, and tell so as the finger comes down. */
export const touchStart = (onStart: () => void) => ({
  onStartShouldSetResponder: () => true,
  onResponderGrant: onStart,
});
