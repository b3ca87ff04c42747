/*
 * Walks through the contact list and a member's pages in the running app: searching and filtering,
 * changing a surname, and editing personal data while its requests are made to fail. The steps
 * build on one another, as what one of them saves is what a later one expects to see. Where it
 * matters what the server has kept, the page is reloaded and the contacts are opened again, so
 * that nothing held in the page can pass for saved.
 */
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
  // The wait begins before the tap, since an answer that came earlier would be missed. The reload
  // below must not come before this answer, or it could cut the save off.
  const kept = page.waitForResponse(/SetPreference/);
  await page.getByRole('button', { name: 'Apply' }).click();
  await kept;

  await page.reload();
  await openContacts(page);
  // allInnerTexts takes what is there without waiting, so a sixth contact has to be visible first.
  // An empty list would equal its sorted copy as well.
  await expect(page.getByTestId('contact').nth(5)).toBeVisible();
  const names = await page.getByTestId('contact').allInnerTexts();
  expect(names).toEqual([...names].sort((a, b) => a.localeCompare(b)));
  await search(page).fill('haddad noor');
  await expect(contact(page, 'Haddad Noor')).toBeVisible();
  // A hit here would mean that the club filter was lost with the reload.
  await search(page).fill('ethan walsh');
  await expect(page.getByText('No results found for your search.')).toBeVisible();
});

test('a member who gets another name has it on all screens that are open', async ({ page }) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Messages' }).click();
  await page.getByRole('button', { name: /^Cohen Daniel/ }).click();
  await page.getByRole('button', { name: 'Cohen Daniel', exact: true }).click();
  await page.getByRole('button', { name: 'Edit' }).last().click();
  await page.getByRole('textbox', { name: 'Surname' }).fill('Cohen-Lee');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('heading', { name: 'Cohen-Lee Daniel' })).toBeVisible();

  // A locator is resolved anew at each use, so this one serves both screens below. Of several such
  // buttons it takes the last in the document.
  const back = page.getByRole('button', { name: 'Back', exact: true }).last();
  await back.click();
  await expect(page.getByRole('button', { name: 'Cohen-Lee Daniel', exact: true })).toBeVisible();
  await back.click();
  await expect(page.getByRole('button', { name: /^Cohen-Lee Daniel/ })).toBeVisible();
  await page.getByRole('tab', { name: 'To do' }).click();
  await expect(page.getByText('Cohen-Lee Daniel').first()).toBeVisible();
});

async function openPersonalData(page: Page) {
  await openContacts(page);
  await search(page).fill('clara jensen');
  await contact(page, 'Jensen Clara').click();
  await page.getByRole('button', { name: 'Personal data' }).click();
  await expect(page.getByRole('heading', { name: 'Email notifications' })).toBeVisible();
}

/** The three saves of the form, each with something that it saves. */
const saves: [request: RegExp, change: (page: Page, turn: number) => Promise<unknown>][] = [
  [/\/Update\?/, (page, turn) => page.getByRole('textbox', { name: 'Nickname' }).fill(`Clara ${turn}`)],
  [
    /SaveFacilityUserPrivacySettings/,
    (page) => page.getByRole('switch', { name: /^News and offers/ }).click(),
  ],
  [/SaveExtendedData/, (page) => page.getByRole('switch', { name: 'Weekly summary' }).click()],
];

test('personal data shows what is saved, whichever of its saves fails, and keeps what is not', async ({
  page,
}) => {
  test.slow();
  // Collects the nickname and the Yes or No values in page order, so that one comparison of arrays
  // covers what the three saves write.
  const shown = () => page.getByText(/^(Clara \d|Yes|No)$/).allInnerTexts();
  await signIn(page);
  await openPersonalData(page);
  let expected = await shown();

  // In round 0 the nickname fails and both switches are saved. In round 1 the privacy switch
  // fails, while "Clara 1" and the summary are saved. In round 2 the summary fails. Two of the
  // three changes get through in a round, so the values shown must differ from those before it.
  for (const [turn, [request]] of saves.entries()) {
    await page.getByRole('button', { name: 'Edit' }).last().click();
    for (const [, change] of saves) await change(page, turn);
    // Round 0 gets an answer with status 500, the later rounds get a broken connection. The route
    // serves one request, so the next save of this kind goes through.
    await page.route(request, (route) => (turn ? route.abort() : route.fulfill({ status: 500, json: {} })), {
      times: 1,
    });
    await page.getByRole('button', { name: 'Save' }).click();
    // The notice lies over the buttons until it is tapped
    await page.getByText('An error occurred. Please try again.').dispatchEvent('click');
    await page.getByRole('button', { name: 'Close' }).last().click();
    await page.getByRole('button', { name: 'Do not save' }).click();
    await expect(page.getByRole('button', { name: 'Edit' }).last()).toBeVisible();
    await expect(async () => expect(await shown()).not.toEqual(expected)).toPass();
    expected = await shown();
  }

  // Saved, but nobody heard of it
  await page.getByRole('button', { name: 'Edit' }).last().click();
  // The loop has used 0 to 2, so a 9 cannot be left over from it.
  await saves[0]![1](page, 9);
  await page.route(saves[0]![0], (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Clara 9')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Edit' }).last()).toBeVisible();
  expected = await shown();

  await page.reload();
  await openPersonalData(page);
  await expect.poll(shown).toEqual(expected);
});
