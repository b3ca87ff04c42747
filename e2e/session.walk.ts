/*
 * Walks a person through the sign-in form and checks what they see after success, refusal, a lost
 * connection, an app file that did not load, an expired password and an expired session. The
 * helpers on top look their element up anew at each use, so they go on working after a reload. A
 * test either opens the form itself or lets signIn carry it to the home tab. Failures are staged
 * with page.route, which has to stand before the click or event that sends the request.
 */
import { expect, test, type Page } from './app';
import { signIn, signOut } from './signIn';

const openForm = (page: Page) => page.goto('/');
const submit = (page: Page) => page.getByRole('button', { name: 'Continue' }).click();
const username = (page: Page) => page.getByPlaceholder('Email');
const password = (page: Page) => page.getByPlaceholder('Password');

test('one tap signs in, the prompt is answered once, and a new start goes straight to the tabs', async ({
  page,
}) => {
  // Unlike signIn, this does not mark the permissions as already asked for, so the prompt comes up
  // here.
  await openForm(page);
  await submit(page);
  await page.getByRole('button', { name: 'Notifications' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByText('Kelvora Club Riverside').click();
  await expect(page.getByRole('heading', { name: 'My To Do' })).toBeVisible();

  // The reload keeps the browser's storage. Reaching the tabs without a click shows that session,
  // answer and facility were all remembered.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'My To Do' })).toBeVisible();
});

test('a refused sign-in and a dead connection keep what was typed', async ({ page }) => {
  await openForm(page);
  // Typed at once, over what stands there.
  await password(page).click();
  // Unlike fill, the keyboard does not empty the field first. The exact value expected below
  // therefore shows that the click alone lets typing replace the old text.
  await page.keyboard.type('nonsense');
  await submit(page);
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(password(page)).toHaveValue('nonsense');

  await page.route('**/platform/**', (route) => route.abort());
  await submit(page);
  await expect(page.getByText('An error occurred. Please try again.')).toBeVisible();
  // Nobody typed this address: the form comes filled in, which is also why the first test can just
  // press Continue.
  await expect(username(page)).toHaveValue('sofia.lindgren@kelvora.example');
  await expect(password(page)).toHaveValue('nonsense');
});

test('an app that did not arrive behind the form is loaded at the next try, and takes what was typed', async ({
  page,
}) => {
  // The form needs the first file of the app and no other
  const rest = /\/(?!index-)[^/]+\.js$/;
  // Looks at the last part of the path: /index-a.js passes, /home-a.js is cut off. It must stand
  // before the form opens, or the files could be there already.
  await page.route(rest, (route) => route.abort());
  await openForm(page);
  await password(page).fill('nonsense');
  await submit(page);
  const tryAgain = page.getByText('Try again', { exact: true });
  await expect(tryAgain).toBeVisible();
  await page.unroute(rest);
  // This also repeats the sign-in: the alert about the wrong password comes without another press
  // of Continue.
  await tryAgain.click();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(password(page)).toHaveValue('nonsense');
});

test('an expired password is changed on the way in', async ({ page }) => {
  await openForm(page);
  await username(page).fill('priya.nair@kelvora.example');
  await submit(page);
  const change = page.getByRole('button', { name: 'Change password and login' });

  await page.getByPlaceholder('Current password').fill('Training24!');
  await page.getByPlaceholder('New password').fill('Training25!');
  // Two digits are swapped, so the confirmation differs. The new password must survive the
  // refusal, as only the confirmation is typed again.
  await page.getByPlaceholder('Confirm password').fill('Training52!');
  await change.click();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByPlaceholder('New password')).toHaveValue('Training25!');

  await page.getByPlaceholder('Confirm password').fill('Training25!');
  await change.click();
  await expect(page.getByRole('button', { name: 'Notifications' })).toBeVisible();
});

test('an expired session leads back to the form, which says why', async ({ page }) => {
  await signIn(page);
  // Set after signIn, whose own calls need real answers.
  await page.route('**/platform/**', (route) =>
    route.fulfill({ status: 401, json: { errorType: 'Security' } }),
  );
  // The phone is taken up again: the app asks whether it is still signed in.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByText('The current session has expired. Please log in.')).toBeVisible();
  await expect(username(page)).toBeVisible();
});

test('a refused switch of the facility leaves everything as it was; signing out ends at the form', async ({
  page,
}) => {
  await signIn(page, { username: 'nils.holm@kelvora.example' });
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'My facilities' }).click();
  await page.getByText('Kelvora Club Old Town').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('tab', { name: 'To do' }).click();
  await expect(page.getByText('Kelvora Club Riverside')).toBeVisible();

  await signOut(page);
  // Shows that signing out ended the stored session too, and did not merely change the screen.
  await page.reload();
  await expect(username(page)).toBeVisible();
});

test.describe('on an iPhone', () => {
  test.use({ settings: { DEVICE_PLATFORM: 'ios' } });

  test('a push that is tapped opens its contact', async ({ page }) => {
    // Starts listening before signIn, because the answer arrives on the way in and could be missed
    // afterwards.
    const search = page.waitForResponse(/\/SearchFacilityUsers\?/);
    await signIn(page);
    const { data } = await (await search).json();
    const { facilityUserId, lastName, firstName } = data.items[0];
    // The function runs in the browser and cannot see the test's variables, so the id is handed
    // over as an argument.
    await page.evaluate((id) => {
      const { phonePush } = window as unknown as { phonePush: { open(push: object): void } };
      phonePush.open({ additionalData: { MacroTopic: 'ProVisits', FacilityUserId: id } });
    }, facilityUserId);
    await expect(page.getByRole('heading', { name: `${lastName} ${firstName}` })).toBeVisible();
  });
});
