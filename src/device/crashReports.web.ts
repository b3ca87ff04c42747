/**
 * Writes the error to the browser's console and nowhere else.
 */
export function recordError(error: Error): void {
  console.error(error);
}
