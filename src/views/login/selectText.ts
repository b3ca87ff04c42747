import type { FocusEvent } from 'react-native';

/** Phones select the text of a field themselves. */
export const selectTextOnFocus = true;

export function selectText(_event: FocusEvent): void {}
