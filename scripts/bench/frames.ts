import type { Page } from '@playwright/test';

/** While the action runs, in milliseconds, one after another. Whatever keeps the page from drawing counts. */
export async function frameTimes(page: Page, action: () => Promise<void>): Promise<number[]> {
  const frames = await page.evaluateHandle(() => {
    const times: number[] = [];
    const note = () => {
      times.push(performance.now());
      requestAnimationFrame(note);
    };
    note();
    return times;
  });
  await action();
  return frames.evaluate((times) => times.slice(1).map((time, index) => time - times[index]!));
}

export const longestFrame = async (page: Page, action: () => Promise<void>): Promise<number> =>
  Math.max(...(await frameTimes(page, action)));

/** With the wheel, as fast as a thumb that hurries: tools can't throw a list with a finger. */
export async function scroll(page: Page, distance: number): Promise<void> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Input.synthesizeScrollGesture', {
    x: 195,
    y: 500,
    yDistance: -distance,
    speed: 4000,
    gestureSourceType: 'mouse',
  });
  await tools.detach();
}
