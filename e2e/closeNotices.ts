import type { Page } from './app';

/** They stay for some seconds over what is to be tapped next, and a later save could take them for its own. */
export async function closeNotices(page: Page): Promise<void> {
  const notices = page.getByRole('alert');
  for (let left = await notices.count(); left > 0; left--) {
    // Some leave by themselves meanwhile
    await notices
      .nth(left - 1)
      .dispatchEvent('click', undefined, { timeout: 1000 })
      .catch(() => undefined);
  }
}
