/*
 * Counts frames from the moment the text of a search answer is read to the change of the first
 * contact. Response.text is replaced in the page for one search at a time; the replacement passes
 * other answers through and puts the original back at the first match. The twenty searches run one
 * by one on the same phone.
 */
import type { Browser, Page } from '@playwright/test';

import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { describe, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { withPhone } from '../phone';

const row = '[data-testid="contact"]';

/** Runs in the page: from the platform's answer to the frame that shows another first contact. */
function countFrames(firstRow: string) {
  const readFirst = () => document.querySelector(firstRow)?.textContent;
  const before = readFirst();
  const { text } = Response.prototype;
  const frames = new Promise<number>((resolve) => {
    Response.prototype.text = async function (this: Response) {
      const answer = await text.call(this);
      if (!this.url.includes('SearchFacilityUsers')) return answer;
      Response.prototype.text = text;
      let count = 0;
      const look = () => {
        count += 1;
        if (readFirst() === before) requestAnimationFrame(look);
        else resolve(count);
      };
      // Asked for before the answer is handed to the app, so the next frame after it counts as 1.
      requestAnimationFrame(look);
      return answer;
    };
  });
  return { frames };
}

async function search(page: Page, text: string): Promise<number> {
  // Must be in place before the text is typed, or the answer could slip past.
  const counting = await page.evaluateHandle(countFrames, row);
  await page.getByRole('textbox', { name: 'Search' }).fill(text);
  const frames = await counting.evaluate((count) => count.frames);
  await page.waitForLoadState('networkidle');
  return frames;
}

export const searchResults: Measurement = {
  name: "From the platform's answer to a search to the contacts on the screen",
  goal: '1 frame',
  measure: (browser: Browser) =>
    withPhone(browser, builtApp, async (page) => {
      await signIn(page);
      await page.getByRole('tab', { name: 'Contacts' }).click();
      await page.locator(row).first().waitFor();
      let turn = 0;
      // The two words alternate, because the count ends only when the first contact differs from
      // the one before.
      return describe(await repeat(20, () => search(page, turn++ % 2 ? 'smith' : 'anna')), 'frames');
    }),
};
