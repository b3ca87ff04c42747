/*
 * Compares the time to a usable sign-in form with the time an empty app needs for its first text.
 * Both are loaded 25 times, each time on a new phone, and the result is the ratio of the two
 * medians, followed by the figures themselves.
 */
import type { Browser } from '@playwright/test';

import { builtApp, serveFolder } from '../../builtApp';
import type { AppSource } from '../../frontServer';
import { build, emptyApp } from '../builds';
import { describe, median, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { withPhone } from '../phone';
import { markWhenUsable, readMark } from '../usable';

/** In a browser that has never seen the app. */
const timeToShow = (browser: Browser, app: AppSource, selector: string) =>
  withPhone(browser, app, async (page) => {
    // Has to precede goto, because init scripts only reach pages loaded afterwards.
    await page.addInitScript(markWhenUsable, selector);
    await page.goto('/');
    return readMark(page, 'usable');
  });

export const signInForm: Measurement = {
  name: 'From the start to a usable sign-in form',
  goal: "1.5 × the empty app's first text",
  async measure(browser) {
    const empty = serveFolder(build(emptyApp, 'web'));
    // In turns: what slows the machine down meets both.
    const runs = await repeat(25, async () => ({
      form: await timeToShow(browser, builtApp, '[aria-label="Continue"]'),
      text: await timeToShow(browser, empty, '#root [dir]'),
    }));
    const form = runs.map((run) => run.form);
    const text = runs.map((run) => run.text);
    // A form at 900 ms against a text at 600 ms gives 1.50.
    const times = (median(form) / median(text)).toFixed(2);
    return `${times} ×: ${describe(form, 'ms')}; the empty app ${describe(text, 'ms')}`;
  },
};
