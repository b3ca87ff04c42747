/** Phones press whatever has the focus by themselves. */
export function pressChoicesWithSpaceKey(): void {}
