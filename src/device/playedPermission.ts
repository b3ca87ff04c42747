import type { PermissionState } from './permission';

/**
 * A permission of the phone that the browser plays, in two items of the page's local storage: "phone:NAMEPermission" is
 * a `PermissionState`, and "phone:NAMEAnswer" the one that its owner chooses when asked ("granted" if there is none).
 */
export function playedPermission(name: string) {
  const read = (item: 'Permission' | 'Answer') =>
    (localStorage.getItem(`phone:${name}${item}`) ?? undefined) as PermissionState | undefined;
  return {
    read: () => read('Permission'),
    /** Whoever has decided for good is not asked again. */
    ask(): PermissionState {
      const state = read('Permission') ?? 'denied';
      if (state !== 'denied') return state;
      const answer = read('Answer') ?? 'granted';
      localStorage.setItem(`phone:${name}Permission`, answer);
      return answer;
    },
  };
}
