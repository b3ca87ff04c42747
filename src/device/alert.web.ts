/*
 * Draws a modal alert with the browser's own dialog element. Each call builds a new dialog at the
 * end of the body, with its own copy of the styles, and shows it once the buttons and key handler
 * are in place. A press takes the whole dialog out of the page, and the styles go with it.
 */
import type { AlertButton } from './alert';

/**
 * At 296px wide, two buttons of 140px and the 1px gap need 281px and share a row; a 320px window
 * leaves 272px, so they wrap. From three buttons on, each takes a full row.
 */
const styles = `
.phone-alert { box-sizing: border-box; width: min(296px, calc(100vw - 48px)); padding: 0; border: 0; border-radius: 14px;
  overflow: hidden; background: #fff; color: #0d0d0d; font: 14px/1.4 system-ui, sans-serif; text-align: center;
  box-shadow: 0 12px 40px rgb(13 13 13 / 30%); }
.phone-alert::backdrop { background: rgb(13 13 13 / 50%); }
.phone-alert h2 { margin: 0; padding: 20px 20px 0; font-size: 17px; line-height: 1.3; }
.phone-alert p { margin: 0; padding: 6px 20px 0; white-space: pre-line; overflow-wrap: anywhere; }
.phone-alert div { display: flex; flex-wrap: wrap; gap: 1px; margin-top: 20px; padding-top: 1px; background: #d4d5d6; }
.phone-alert button { flex: 1 1 140px; min-height: 48px; padding: 8px 12px; border: 0; background: #fff; color: #005b84;
  font: inherit; font-size: 16px; font-weight: 600; cursor: pointer; }
.phone-alert div:has(> :nth-child(3)) button { flex-basis: 100%; }
.phone-alert button:active { background: #f3f3f3; }
.phone-alert button:focus-visible { outline: 2px solid #43aae0; outline-offset: -4px; }
.phone-alert button[data-style='cancel'] { font-weight: 400; }
.phone-alert button[data-style='destructive'] { color: #d0112b; }
`;

/**
 * Sets the text as textContent, so markup in a title or message shows as plain characters.
 */
function add<Tag extends keyof HTMLElementTagNameMap>(parent: HTMLElement, tag: Tag, text = '') {
  const element = document.createElement(tag);
  element.textContent = text;
  parent.append(element);
  return element;
}

/** Drawn by the page itself, as React Native's alert does nothing in a browser. Only its buttons close it. */
export function showAlert(title: string, message: string, buttons: AlertButton[]): void {
  const dialog = add(document.body, 'dialog');
  dialog.className = 'phone-alert';
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-label', title);
  add(dialog, 'style', styles);
  add(dialog, 'h2', title);
  if (message) add(dialog, 'p', message);

  const row = add(dialog, 'div');
  for (const { text, onPress, style = 'default' } of buttons) {
    const button = add(row, 'button', text);
    button.dataset.style = style;
    button.onclick = () => {
      // The dialog is gone before onPress runs, so a handler may show another alert.
      dialog.close();
      dialog.remove();
      onPress?.();
    };
  }
  dialog.onkeydown = (event) => {
    if (event.key !== 'Escape') return;
    event.preventDefault();
    // Clicking takes the same path as a press, onPress included; without a cancel button nothing
    // happens.
    row.querySelector<HTMLElement>("[data-style='cancel']")?.click();
  };
  dialog.showModal();
}
