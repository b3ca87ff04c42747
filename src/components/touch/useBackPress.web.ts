import { useEffect } from 'react';

/** In the browser the escape key is the back button. */
export function useBackPress(handler: (() => void) | undefined): void {
  useEffect(() => {
    if (!handler) return;
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || isInModalOfReactNative(event.target)) return;
      // The browser would close the question that the handler may open
      event.preventDefault();
      handler();
    };
    // On the way down: text inputs let no key come up again.
    window.addEventListener('keydown', onKeyDown, { capture: true });
    return () => window.removeEventListener('keydown', onKeyDown, { capture: true });
  }, [handler]);
}

/** Those lie above everything, beside the app in the page, and close themselves. */
function isInModalOfReactNative(target: EventTarget | null): boolean {
  const root = document.getElementById('root');
  return target instanceof Node && target !== document.body && !root?.contains(target);
}
