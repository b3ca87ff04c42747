/*
 * Checks, table by table, how a phone number is split from its country's prefix and joined to it
 * again, and which kind a group gets when its flag and its type disagree.
 */
import { ContactUtils, mapGroupType } from './ContactUtils';

/**
 * US stands before CA with the same +1, so +15550100 gives US even for a contact in CA. The empty
 * prefix of XX comes first and must not match, though any number starts with an empty text.
 */
const countries = [
  { countryId: 'XX', phonePrefix: '' },
  { countryId: 'IT', phonePrefix: '+39' },
  { countryId: 'US', phonePrefix: '+1' },
  { countryId: 'CA', phonePrefix: '+1' },
];

describe('phone numbers', () => {
  test.each([
    ['+393331234', undefined, '3331234', 'IT'],
    ['+15550100', 'CA', '5550100', 'US'],
    ['3331234', 'IT', '3331234', undefined],
    ['', 'IT', '', 'IT'],
    [undefined, 'ZZ', undefined, undefined],
  ])('%s of a contact in %s', (number, countryId, phoneNumber, prefixCountryId) => {
    expect(ContactUtils.getContactParsedPhoneNumber(number, countries, countryId)).toEqual({
      phoneNumber,
      prefixCountryId,
    });
  });

  test.each([
    ['3331234', 'IT', '+393331234'],
    ['3331234', 'ZZ', '3331234'],
    ['', 'IT', ''],
  ])('%s with the prefix of %s', (number, countryId, saved) => {
    expect(ContactUtils.stringifyContactPhoneNumber(number, countryId, countries)).toBe(saved);
  });
});

// AiBased goes before isAutomatic, and isAutomatic before Pay; what is left is Manual.
test.each([
  [true, 'Pay', 'Automatic'],
  [true, 'AiBased', 'AI'],
  [false, 'AiBased', 'AI'],
  [false, 'Pay', 'Pay'],
  [false, 'Other', 'Manual'],
  [undefined, undefined, 'Manual'],
])('a group with isAutomatic %s and groupType %s is %s', (isAutomatic, groupType, type) => {
  expect(mapGroupType({ isAutomatic, groupType })).toBe(type);
});
