/** Called while a mouse drags something: letting go also clicks what lies under the mouse, which is no press. */
export function ignoreClickAfterDrag(): void {
  const drag = new AbortController();
  const whileDragging = { capture: true, signal: drag.signal };
  const end = () => setTimeout(() => drag.abort());
  window.addEventListener('click', (event) => event.stopPropagation(), whileDragging);
  window.addEventListener('pointerup', end, whileDragging);
  window.addEventListener('pointercancel', end, whileDragging);
}
