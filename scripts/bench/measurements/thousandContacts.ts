/*
 * Describes the list of contacts to longList, with a length of 80,000.
 */
import { longList } from '../longList';

const count = 1000;

export const thousandContacts = longList({
  name: '1,000 contacts',
  count,
  length: count * 80,
  row: '[data-testid="contact"]',
  open: (page) => page.getByRole('tab', { name: 'Contacts' }).click(),
});
