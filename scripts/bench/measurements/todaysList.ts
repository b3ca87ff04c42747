/*
 * Measures the wait from the tap that signs in to the first entry of today's list. Each of the
 * nine runs takes a new phone and a platform with the activities already stored, so none finds a
 * kept session.
 */
import type { Browser } from '@playwright/test';

import { builtApp } from '../../builtApp';
import { addActivities, tenToday } from '../activities';
import { describe, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { withPhone } from '../phone';
import { timeFromTap } from '../usable';

/** Works in a single facility: there is nothing to choose on the way. */
const staffMember = 'owen.price';

const timeToList = (browser: Browser) =>
  withPhone(browser, builtApp, async (page, address) => {
    await addActivities(address, staffMember, tenToday);
    // Runs before the app's own scripts on the page that goto loads, so the value is there when
    // they start.
    await page.addInitScript(() => localStorage.setItem('storage:promptedPermissions', 'true'));
    await page.goto('/');
    await page.getByPlaceholder('Email').fill(`${staffMember}@kelvora.example`);
    // Nobody signs in within the first moment.
    await page.waitForLoadState('networkidle');
    return timeFromTap(page, page.getByRole('button', { name: 'Continue' }), '[role="checkbox"]');
  });

export const todaysList: Measurement = {
  name: "From the sign-in tap to today's list",
  measure: async (browser) => describe(await repeat(9, () => timeToList(browser)), 'ms'),
};
