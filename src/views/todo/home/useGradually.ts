import { startTransition, useEffect, useState } from 'react';

/** More than a screen holds. */
const ROWS_AT_ONCE = 12;

/** The first rows now, the others between the next frames: hundreds of them never hold the app up. */
export function useGradually<Row>(rows: Row[] | undefined): Row[] | undefined {
  const [count, setCount] = useState(ROWS_AT_ONCE);
  const isWhole = !rows || count >= rows.length;

  useEffect(() => {
    if (isWhole) return;
    const frame = requestAnimationFrame(() =>
      startTransition(() => setCount((before) => before + ROWS_AT_ONCE)),
    );
    return () => cancelAnimationFrame(frame);
  }, [count, isWhole]);

  return isWhole ? rows : rows.slice(0, count);
}
