import { type Ref, useCallback } from 'react';

function point<T>(ref: Ref<T> | undefined, element: T | null) {
  if (typeof ref === 'function') ref(element);
  else if (ref) ref.current = element;
}

/** Lets a component use an element through its own ref and hand the same element to its owner's. */
export function useCombinedRefs<T>(localRef: Ref<T>, forwardedRef?: Ref<T>) {
  return useCallback(
    (element: T | null = null) => {
      point(localRef, element);
      point(forwardedRef, element);
    },
    [localRef, forwardedRef],
  );
}
