import { useState } from 'react';

import { useLatest } from '@/services/useLatest';

/** Functions that stay the same at every drawing, and do what the latest ones do. The names never change. */
export function useSteadyActions<Actions extends object>(actions: Actions): Actions {
  const getLatest = useLatest(actions as Record<string, (...parameters: unknown[]) => unknown>);
  const [steady] = useState(
    () =>
      Object.fromEntries(
        Object.keys(actions).map((name) => [
          name,
          (...parameters: unknown[]) => getLatest()[name]?.(...parameters),
        ]),
      ) as Actions,
  );
  return steady;
}
