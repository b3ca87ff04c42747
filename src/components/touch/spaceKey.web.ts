const choices = ':is([role=checkbox], [role=radio], [role=switch], [role=tab]):not(input)';

/** React Native has browsers press these with the enter key alone. */
export function pressChoicesWithSpaceKey(): void {
  document.addEventListener('keydown', (event) => {
    const { key, repeat, target } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(choices)) return;
    // The page would scroll.
    event.preventDefault();
    if (!repeat) target.click();
  });
}
