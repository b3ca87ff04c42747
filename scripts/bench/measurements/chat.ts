/*
 * Measures a chat in two ways: how its long list scrolls, and how soon a sent message shows among
 * the rows. The second takes its time inside the page, so that the way between test and browser
 * doesn't count.
 */
import type { Page } from '@playwright/test';

import { openChat } from '../../../e2e/openChat';
import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { describe, repeat } from '../figures';
import { longList } from '../longList';
import type { Measurement } from '../Measurement';
import { slowDown, withPhone } from '../phone';

const open = (page: Page) => openChat(page, 'Cohen');

export const longChat = longList({
  name: '500 messages',
  count: 500,
  row: '[role="listitem"]',
  isUpsideDown: true,
  open,
});

/** From the tap to the first frame that has the text outside of the input. */
async function sendOne(page: Page, text: string): Promise<number> {
  await page.getByLabel('Write a message').fill(text);
  // Not awaited yet: the promise resolves only after the click below, so waiting here would never
  // end.
  const time = page.evaluate(
    (sent) =>
      new Promise<number>((resolve) => {
        // Capturing on the window comes before the handlers of the button, so the clock starts
        // ahead of the app's own work. `once` keeps a listener from answering the next run's
        // click.
        addEventListener(
          'click',
          () => {
            const start = performance.now();
            const look = () => {
              const rows = Array.from(document.querySelectorAll('[role="listitem"]'));
              // The text must be new in each run, or an older row would match at the first look.
              if (rows.some((row) => row.textContent?.includes(sent))) resolve(performance.now() - start);
              else requestAnimationFrame(look);
            };
            requestAnimationFrame(look);
          },
          { capture: true, once: true },
        );
      }),
    text,
  );
  await page.getByRole('button', { name: 'Send' }).click();
  return time;
}

export const sentMessage: Measurement = {
  name: 'A sent message shows, on a slow phone',
  goal: 'under 50 ms',
  measure: (browser) =>
    withPhone(browser, builtApp, async (page) => {
      await signIn(page);
      await open(page);
      await slowDown(page);
      let count = 0;
      return describe(await repeat(9, () => sendOne(page, `Message ${(count += 1)}.`)), 'ms');
    }),
};
