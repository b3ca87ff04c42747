import type { FocusEvent } from 'react-native';

/** React Native does it so late in a busy browser that the first letters typed are typed over. */
export const selectTextOnFocus = false;

export function selectText({ target }: FocusEvent): void {
  const input = target as unknown as HTMLInputElement;
  const isTapped = input.matches(':active');
  // A tap still sets the cursor after the field has got the focus.
  if (isTapped) input.addEventListener('mouseup', () => input.select(), { once: true });
  else input.select();
}
