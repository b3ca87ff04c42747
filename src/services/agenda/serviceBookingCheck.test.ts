/*
 * Feeds lists of rules to `readBookingCheck` and compares whether booking stays possible, whether
 * a product is lacking, and which sentences come out in which order.
 */
import { readBookingCheck } from './serviceBookingCheck';

test.each([
  [['NoUnitsWeek', 'NoPermissionsForUserException'], false, true, ['own', 'per week']],
  [['NoProductsCompatibleDate', 'UserNotHotOrMember'], false, false, ['not a member', 'expiration date']],
  [['BookingClosed', 'DailyBookingLimit', 'SomethingNew'], true, false, []],
  [undefined, true, false, []],
])('a check that names %j', (rules, canBook, productRequired, parts) => {
  const check = readBookingCheck(rules);
  expect(check).toMatchObject({ canBook, productRequired });
  // The lengths must match too, so one sentence too many fails the row.
  expect(check.statuses).toEqual(parts.map((part) => expect.stringContaining(part)));
});
