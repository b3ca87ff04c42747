import type { Page } from '@playwright/test';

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
  return time.jsonValue();
}
