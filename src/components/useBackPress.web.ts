import { useEffect } from 'react';

/** In the browser the escape key is the back button. */
export function useBackPress(handler: (() => void) | undefined): void {
  useEffect(() => {
    if (!handler) return;
    const onKeyDown = ({ key }: KeyboardEvent) => {
      if (key === 'Escape') handler();
    };
    window.addEventListener('keydown', onKeyDown);
    return () => window.removeEventListener('keydown', onKeyDown);
  }, [handler]);
}
