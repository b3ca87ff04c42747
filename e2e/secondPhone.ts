import { test as base, expect, type Page } from './app';

/** From the tabs to a screen, or on from there. */
export type Way = (page: Page) => Promise<unknown>;

/** Once every answer has come and is drawn. */
export async function read(page: Page): Promise<string> {
  // From its top: where somebody has scrolled to is no difference. A list draws its next rows when it is scrolled
  await page.evaluate(() =>
    document.querySelectorAll('*').forEach((box) => (box.scrollTop = box.scrollTop ? 0 : 1)),
  );
  for (let before; ;) {
    const requests = await page.requests();
    const open = requests.filter((request) => !request.existingResponse() && !request.failure());
    await Promise.all(open.map((request) => request.response()));
    await page.evaluate(() => new Promise((done) => requestIdleCallback(done, { timeout: 500 })));
    const text = await page.locator('body').ariaSnapshot();
    if (!open.length && text === before) return text.replace(/\d+ minutes ago/g, 'minutes ago');
    before = text;
  }
}

/** Knows nothing but what the first phone keeps when it is switched off, and what the platform says. */
class SecondPhone {
  constructor(
    private readonly first: Page,
    private readonly page: Page,
  ) {}

  /** Started anew, it goes to the screen that lies open on the first phone. Both say the same there. */
  async agrees(way: Way): Promise<void> {
    await this.page.context().setStorageState(await this.first.context().storageState());
    await this.page.goto('/');
    await way(this.page);
    await this.compare();
  }

  /** Both go on to another screen. */
  async goesAlong(way: Way): Promise<void> {
    await Promise.all([way(this.first), way(this.page)]);
    await this.compare();
  }

  private async compare(): Promise<void> {
    // News may come quietly
    await expect
      .soft(async () => {
        const [first, second] = await Promise.all([read(this.first), read(this.page)]);
        expect(first).toBe(second);
      })
      .toPass({ timeout: 10_000 });
  }
}

export const test = base.extend<{ second: SecondPhone }>({
  async second({ page, browser, address }, provide) {
    const context = await browser.newContext({ baseURL: address });
    await provide(new SecondPhone(page, await context.newPage()));
    await context.close();
  },
});
