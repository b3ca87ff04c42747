/** In a browser a touch on a button beside a text input would take the focus from it, and a phone's keyboard away. */
export const keepingFocus = {
  onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault(),
};
