/*
 * Checks the name and initials that `toPerson` derives from both names and the email.
 */
import { toPerson } from './person';

test.each([
  ['Rossi', 'Anna', 'anna@club.example', 'Rossi Anna', 'RA'],
  ['', 'Anna', 'anna@club.example', 'anna@club.example', 'ac'],
  [null, null, 'anna maria rossi', 'anna maria rossi', 'ar'],
  [null, null, 'anna', 'anna', 'an'],
  ['rossi', undefined, undefined, '', 'r'],
  ['👩🏽‍💻 Rossi', '🇮🇹 Anna', '', '👩🏽‍💻 Rossi 🇮🇹 Anna', '👩🏽‍💻🇮🇹'],
  [undefined, undefined, undefined, '', ''],
])('%s, %s or %s is shown as "%s" and "%s"', (lastName, firstName, email, name, initials) => {
  expect(toPerson({ lastName, firstName, email })).toMatchObject({ name, initials });
});
