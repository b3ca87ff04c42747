/*
 * Checks how addresses, the app's version and capitals are written for the screen. The version
 * comes from the shared `deviceInfo` and the culture from the shared `I18nService`, so the tests
 * set these first.
 */
import { deviceInfo } from '@/device/deviceInfo';

import { I18nService } from './I18nService';
import { TextUtils } from './TextUtils';

test('an address holds what is known, a province only behind its city', () => {
  expect(TextUtils.getFullAddress('Via Roma 1', '47521', 'Cesena', 'FC')).toBe(
    'Via Roma 1, 47521, Cesena (FC)',
  );
  expect(TextUtils.getFullAddress('Via Roma 1', '', '', 'FC')).toBe('Via Roma 1');
  // Without a street nothing is shown, even when the city is known.
  expect(TextUtils.getFullAddress('', '47521', 'Cesena', 'FC')).toBe('');
});

// Up to three pieces stay whole and the last is repeated as the build; a fourth is taken off the
// version.
test.each([
  ['3.12.1.845', '3.12.1 (845)'],
  ['2.0.1', '2.0.1 (1)'],
  ['', ''],
])('version "%s" is shown as "%s"', (appVersion, shown) => {
  jest.replaceProperty(deviceInfo, 'appVersion', appVersion);
  expect(TextUtils.getDisplayAppVersion()).toBe(shown);
});

test('capitals follow the language of the text, not that of the app', async () => {
  const capitals = (...texts: string[]) => texts.map(TextUtils.toUpperCase);
  await I18nService.init({ supportedCultures: ['tr-TR'], currentCulture: 'tr-TR' });
  expect(capitals('Nisan 2027', 'Filtreler', 'Kişi listesi', 'Induction', 'Circuit fans')).toEqual([
    'NİSAN 2027',
    'FİLTRELER',
    'KİŞİ LİSTESİ',
    'INDUCTION',
    'CIRCUIT FANS',
  ]);
  // Without options the culture goes back to en-GB.
  await I18nService.init();
  expect(capitals('Filters')).toEqual(['FILTERS']);
});
