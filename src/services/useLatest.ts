import { useLayoutEffect, useRef, useState } from 'react';

/** A function that always gives the value last drawn, for what outlives a drawing. */
export function useLatest<Value>(value: Value): () => Value {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  const [read] = useState(() => () => latest.current);
  return read;
}
