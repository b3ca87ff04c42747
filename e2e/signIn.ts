import { expect, type Page } from './app';

interface Who {
  username?: string;
  facility?: string;
}

/** From the sign-in form to the home tab. Without names: the demo account in its first facility. */
export async function signIn(
  page: Page,
  { username, facility = 'Kelvora Club Riverside' }: Who = {},
): Promise<void> {
  await page.addInitScript(() => localStorage.setItem('storage:promptedPermissions', 'true'));
  await page.goto('/');
  if (username) await page.getByPlaceholder('Email').fill(username);
  await page.getByRole('button', { name: 'Continue' }).click();
  const home = page.getByRole('tab', { name: 'To do' });
  const choice = page.getByText(facility, { exact: true });
  // An account with a single facility is let in at once.
  await expect(home.or(choice).first()).toBeVisible();
  if (!(await home.isVisible())) await choice.click();
  await expect(home).toBeVisible();
}

export async function signOut(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Logout' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Logout' }).click();
  await expect(page.getByPlaceholder('Email')).toBeVisible();
}
