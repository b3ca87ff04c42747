/*
 * Puts every kind of save through the same four fates of a request and compares what the app shows
 * with what the platform must hold. A save brings its own way to open the screen, act and count;
 * the loop keeps the expected count and adds to it whenever something was really saved. At the end
 * a reload shows whether the sum is right.
 */
import type { Route } from '@playwright/test';

import { TestPhone } from '../sandbox/testing';
import { expect, type Page, test } from './app';
import { closeNotices } from './closeNotices';
import { leave } from './leave';
import { activitySaves } from './saves/activities';
import { peopleSaves } from './saves/people';
import type { Save } from './saves/Save';
import { trainingSaves } from './saves/training';
import { signIn } from './signIn';

const saves = { ...activitySaves, ...peopleSaves, ...trainingSaves };

type Fate = (route: Route, meanwhile: () => Promise<void>) => Promise<unknown>;

const fates: [string, isSaved: boolean, Fate][] = [
  ['refused', false, (route) => route.fulfill({ status: 500, json: { errorType: 'Error' } })],
  ['cut', false, (route, meanwhile) => meanwhile().then(() => route.abort())],
  [
    'saved, but its answer is lost',
    true,
    async (route, meanwhile) => {
      // This really sends the request, so the platform saves it, while the page learns only of a
      // broken connection.
      await route.fetch();
      await meanwhile();
      await route.abort();
    },
  ],
  [
    'answered late',
    true,
    async (route) => {
      // Two seconds leave time to go to the home tab and back while the request is under way.
      await new Promise((resolve) => setTimeout(resolve, 2000));
      await route.continue();
    },
  ],
];

async function countNow(page: Page, counted: Save['counted']): Promise<number> {
  const found = await counted(page);
  return typeof found === 'number' ? found : found.count();
}

/** Once no more of them come: lists are drawn row by row. */
async function countAll(page: Page, counted: Save['counted']): Promise<number> {
  // No count is -1, so at least one pause is made. With counts of 3, 5 and 5 the loop waits twice
  // and gives back 5.
  let before = -1;
  let count = await countNow(page, counted);
  while (count !== before) {
    await page.waitForTimeout(500);
    before = count;
    count = await countNow(page, counted);
  }
  return count;
}

// The older shop books whoever is not in penalty without a word
test.use({ settings: { ENVIRONMENT: 'production' } });

for (const [name, save] of Object.entries(saves))
  test(`${name} shows what the platform holds, whatever becomes of the request`, async ({
    page,
    address,
  }) => {
    const { request, open, act, counted, change, waits, meanwhile, facility, close } = save;
    const colleague = meanwhile && (await TestPhone.signIn(address, 'owen.price'));
    const shows = (count: number, when: string) =>
      expect.poll(() => countNow(page, counted), { message: `${name}, ${when}` }).toBe(count);

    await signIn(page, { facility });
    await open(page);
    let count = await countAll(page, counted);
    for (const [turn, [fate, isSaved, answer]] of fates.entries()) {
      await closeNotices(page);
      const changeMeanwhile = async (route: Route) => {
        if (!colleague) return;
        // The result is awaited before count is touched. In "count += await ..." the old count
        // would be read first, and a change added during the wait would be lost.
        const more = await meanwhile!(colleague, route.request());
        count += more;
      };
      // Serves one request, so each turn has its own fate and the reload at the end meets the
      // platform itself.
      await page.route(request, (route) => answer(route, () => changeMeanwhile(route)), { times: 1 });
      const sent = page.waitForRequest(request);
      await act(page, turn);
      await sent;
      // For a save that adds 1 to a list of 3, with nobody else at work, the expected counts are 3
      // after refused, 3 after cut, 4 after the lost answer and 5 after the late one.
      if (isSaved) count += change;
      if (fate === 'answered late') {
        await close?.(page);
        await leave(page);
        await open(page);
        // The request is still held here, so the list has to show the change before any answer.
        // Saves marked with waits are left out of this check.
        if (!waits) await shows(count, `${fate}, on coming back`);
      }
      // Else the reload could come before the request has been let go
      await (await sent).response();
      await shows(count, fate);
      // Whoever is told of a failure that is none undoes what was saved
      if (isSaved) await expect(page.getByText('An error occurred')).toBeHidden({ timeout: 1000 });
    }
    // The counts add up: a single one that was untrue would show now
    await page.reload();
    await open(page);
    await shows(count, 'after a reload');
  });
