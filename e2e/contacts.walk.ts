import { expect, type Page, test } from './app';
import { signIn } from './signIn';

const contact = (page: Page, name: string) => page.getByRole('button', { name });
const search = (page: Page) => page.getByRole('textbox', { name: 'Search' });

async function openContacts(page: Page) {
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await expect(page.getByTestId('contact').first()).toBeVisible();
}

test('a search finds a member among thousands; the filters are kept from one start to the next', async ({
  page,
}) => {
  await signIn(page);
  await openContacts(page);
  await search(page).fill('noor haddad');
  await expect(contact(page, 'Haddad Noor')).toBeVisible();
  await search(page).fill('nobody of that name');
  await expect(page.getByText('No results found for your search.')).toBeVisible();

  await search(page).fill('');
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('radio', { name: 'Name' }).click();
  await page.getByRole('checkbox', { name: 'Cycling club' }).click();
  const kept = page.waitForResponse(/SetPreference/);
  await page.getByRole('button', { name: 'Apply' }).click();
  await kept;

  await page.reload();
  await openContacts(page);
  const names = await page.getByTestId('contact').allInnerTexts();
  expect(names).toEqual([...names].sort((a, b) => a.localeCompare(b)));
  await search(page).fill('haddad noor');
  await expect(contact(page, 'Haddad Noor')).toBeVisible();
  await search(page).fill('ethan walsh');
  await expect(page.getByText('No results found for your search.')).toBeVisible();
});
