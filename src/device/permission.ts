/** "denied" is not decided yet and may be asked for; "blocked" was refused for good. */
export type PermissionState = 'granted' | 'denied' | 'blocked' | 'unavailable';

/** From what the phone says of a permission. */
export function toPermissionState(answer: { granted: boolean; canAskAgain: boolean }): PermissionState {
  if (answer.granted) return 'granted';
  return answer.canAskAgain ? 'denied' : 'blocked';
}
