/** Gives a way back to the control that has the focus now, for when what will cover it has gone. */
export function rememberFocus(): () => void {
  const control = document.activeElement;
  return () =>
    setTimeout(() => {
      const current = document.activeElement;
      const isFree = !current || current === document.body || current.closest('[inert]');
      if (isFree && control instanceof HTMLElement) control.focus();
    });
}
