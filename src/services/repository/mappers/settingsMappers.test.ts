/*
 * Checks how older and newer settings merge: a text value gains quotes, and an answer with neither
 * kind gives an empty record.
 */
import { mapGetFacilityExtendedSettingsResponse } from './settingsMappers';

test('newer settings win, as their JSON text', () => {
  const oldExtendedSettings = { old: 'true', both: 'false' };
  const extendedSettings = { both: true, text: 'true', count: 5 };
  expect(mapGetFacilityExtendedSettingsResponse({ oldExtendedSettings, extendedSettings })).toEqual({
    old: 'true',
    both: 'true',
    text: '"true"',
    count: '5',
  });
  expect(mapGetFacilityExtendedSettingsResponse({})).toEqual({});
});
