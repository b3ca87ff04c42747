import { type Ref, type RefObject, useImperativeHandle } from 'react';

/** Lets a component use an element through its own ref and hand the same element to its owner's. */
export function useCombinedRefs<T>(
  localRef: RefObject<T | null>,
  forwardedRef?: Ref<T>,
): RefObject<T | null> {
  useImperativeHandle<T | null, T | null>(forwardedRef, () => localRef.current, [localRef]);
  return localRef;
}
