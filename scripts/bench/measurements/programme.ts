import type { Page } from '@playwright/test';

import { openContact } from '../../../e2e/openContact';
import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { describe, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { delayRequests, withPhone } from '../phone';
import { timeFromTap } from '../usable';

const ROUND_TRIP = 300;

async function openAndClose(page: Page): Promise<number> {
  const programme = page.getByRole('button', { name: /Toned all over/ });
  const time = await timeFromTap(
    page,
    programme,
    '[aria-label="Prescribed programme"]:not([aria-disabled="true"])',
  );
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.waitForLoadState('networkidle');
  return time;
}

export const openingAProgramme: Measurement = {
  name: `From the tap to a member's programme, when an answer takes ${ROUND_TRIP} ms`,
  goal: `under ${ROUND_TRIP + 50} ms`,
  measure: (browser) =>
    withPhone(browser, builtApp, async (page) => {
      await signIn(page);
      await openContact(page, 'Jensen Clara');
      await page.getByRole('button', { name: /Toned all over/ }).waitFor();
      await delayRequests(page, ROUND_TRIP);
      return describe(await repeat(10, () => openAndClose(page)), 'ms');
    }),
};
