import type { Locator, Page } from '@playwright/test';

/** Runs in the page: marks the first frame that has what the selector finds, with nothing lying over it. */
export function markWhenUsable(selector: string): void {
  const look = () => {
    const element = document.querySelector(selector);
    const { x = 0, y = 0, width = 0, height = 0 } = element?.getBoundingClientRect() ?? {};
    if (element?.contains(document.elementFromPoint(x + width / 2, y + height / 2)))
      performance.mark('usable');
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

/** In milliseconds since the page was asked for. */
export async function readMark(page: Page, name: string): Promise<number> {
  const time = await page.waitForFunction((mark) => performance.getEntriesByName(mark)[0]?.startTime, name);
  // It has waited for one
  return (await time.jsonValue())!;
}

/** From a tap on the button to the frame in which what the selector finds can be used, in milliseconds. */
export async function timeFromTap(page: Page, button: Locator, selector: string): Promise<number> {
  await page.evaluate(() => {
    for (const mark of ['tapped', 'usable']) performance.clearMarks(mark);
    addEventListener('pointerup', () => performance.mark('tapped'), { once: true, capture: true });
  });
  await page.evaluate(markWhenUsable, selector);
  await button.click();
  return (await readMark(page, 'usable')) - (await readMark(page, 'tapped'));
}

/** Runs in the page: from the event to the frame that has what the selector finds. */
function countFrames({ event, selector }: { event: string; selector: string }) {
  const frames = new Promise<number>((resolve) => {
    let count = 0;
    const look = () => {
      count += 1;
      if (document.querySelector(selector)) resolve(count);
      else requestAnimationFrame(look);
    };
    addEventListener(event, () => requestAnimationFrame(look), { once: true, capture: true });
  });
  return { frames };
}

/**
 * From letting go of the button, or from touching it, to the frame that shows what the selector finds; touches may still
 * wait there for a second tap.
 */
export async function framesFromTap(
  page: Page,
  button: Locator,
  selector: string,
  event: 'pointerup' | 'pointerdown' = 'pointerup',
): Promise<number> {
  const counting = await page.evaluateHandle(countFrames, { event, selector });
  await button.click();
  return counting.evaluate(({ frames }) => frames);
}
