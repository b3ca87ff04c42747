/** Phones tell a drag from a press by themselves. */
export function ignoreClickAfterDrag(): void {}
