import type { JSHandle, Page } from '@playwright/test';

/** What scrolls the rows; the rows are the children of its only child. */
export type Scroller = JSHandle<HTMLElement>;

/** Waits for the first row: screens that lie below may have such rows, too. */
export async function findScroller(page: Page, row: string): Promise<Scroller> {
  const firstRow = page.locator(row).filter({ visible: true }).first();
  const found = await firstRow.evaluateHandle((element) => {
    let scroller = element.parentElement;
    while (scroller && !/auto|scroll/.test(getComputedStyle(scroller).overflowY))
      scroller = scroller.parentElement;
    return scroller;
  });
  return found as Scroller;
}

export const isAtEnd = (scroller: Scroller): Promise<boolean> =>
  scroller.evaluate(
    ({ scrollTop, clientHeight, scrollHeight }) => scrollTop + clientHeight >= scrollHeight - 2,
  );

/** In every frame in which the list moves, looks at three heights whether a row stands there. */
export const watchGaps = (scroller: Scroller): Promise<JSHandle<{ looks: number; gaps: number }>> =>
  scroller.evaluateHandle((list) => {
    const seen = { looks: 0, gaps: 0 };
    const { x, y, width, height } = list.getBoundingClientRect();
    let lastTop = list.scrollTop;
    const look = () => {
      for (const share of list.scrollTop === lastTop ? [] : [0.1, 0.5, 0.9]) {
        let cell = document.elementFromPoint(x + width / 2, y + height * share);
        while (cell && cell.parentElement !== list.firstElementChild) cell = cell.parentElement;
        seen.looks += 1;
        // What keeps the place of rows that are not drawn holds nothing.
        if (!cell?.firstChild) seen.gaps += 1;
      }
      lastTop = list.scrollTop;
      requestAnimationFrame(look);
    };
    look();
    return seen;
  });

/** Leaves nothing on the page but a list that looks the same, with all its rows in place from the start on. */
export async function makeStatic(scroller: Scroller, row: string, count: number): Promise<Scroller> {
  const copy = await scroller.evaluateHandle(
    (list, wanted) => {
      const { top, left, width, height } = list.getBoundingClientRect();
      const cells = Array.from(list.firstElementChild!.children).filter((cell) =>
        cell.querySelector(wanted.row),
      );
      const content = list.firstElementChild!.cloneNode() as HTMLElement;
      for (let index = 0; index < wanted.count; index += 1)
        content.append(cells[index % cells.length]!.cloneNode(true));
      const still = list.cloneNode() as HTMLElement;
      still.append(content);
      still.style.cssText += `position: fixed; top: ${top}px; left: ${left}px; width: ${width}px; height: ${height}px`;
      document.body.replaceChildren(still);
      return still;
    },
    { row, count },
  );
  return copy as Scroller;
}
