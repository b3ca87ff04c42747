/*
 * Measures what the app itself adds to the opening of a programme. Requests are slowed by 300 ms,
 * the time from the tap to the loaded programme is taken, and the longest training request is
 * subtracted. The same programme is opened and closed ten times on one phone.
 */
import type { Page } from '@playwright/test';

import { openContact } from '../../../e2e/openContact';
import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { describe, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { delayRequests, withPhone } from '../phone';
import { timeFromTap } from '../usable';

const programme = (page: Page) => page.getByRole('button', { name: /Toned all over/ });
const loaded = '[aria-label="Prescribed programme"]:not([aria-disabled="true"])';

/** Runs in the page. */
function getLongestRequest(): number {
  const requests = performance.getEntriesByType('resource').filter(({ name }) => name.includes('/training/'));
  // Two requests of 310 ms side by side in 340 ms leave 30; one after the other in 650 ms they
  // leave 340. Needs at least one request, as the maximum of none is -Infinity.
  return Math.max(...requests.map(({ duration }) => duration));
}

/** A second round trip would be part of it, and the first is not. */
async function openAndClose(page: Page): Promise<number> {
  await page.evaluate(() => performance.clearResourceTimings());
  const time = await timeFromTap(page, programme(page), loaded);
  const roundTrip = await page.evaluate(getLongestRequest);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.waitForLoadState('networkidle');
  return time - roundTrip;
}

export const openingAProgramme: Measurement = {
  name: "From the tap to a member's programme, without one round trip",
  goal: 'under 50 ms',
  measure: (browser) =>
    withPhone(browser, builtApp, async (page) => {
      await signIn(page);
      await openContact(page, 'Jensen Clara');
      await programme(page).waitFor();
      // Set only now, so that signing in and finding the contact stay quick.
      await delayRequests(page, 300);
      return describe(await repeat(10, () => openAndClose(page)), 'ms');
    }),
};
