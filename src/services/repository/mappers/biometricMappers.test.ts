/*
 * Feeds hand-written answers of the platform to the biometric mappers and compares the results.
 * One test covers the last measurements, the other the list of what can be measured; both end with
 * an empty answer, which has to give an empty list.
 */
import { knownRows } from '@/services/domain/testing/knownRows';
import {
  mapGetLastBiometricsMeasurementsResponse,
  mapGetMeasurementDescriptorListResponse,
} from './biometricMappers';

/**
 * The platform's form of a choice; the constant below is the same choice as the mappers have to
 * return it.
 */
const finiteSetValues = [{ displayValue: 'Beginner', valueId: 1 }];
const choices = [{ label: 'Beginner', value: 1 }];

test('last measurements: dates read, choices named, related ones only when they are there', () => {
  // Has no measuredOn, so the third row, built from it, falls back to the current time; that date
  // is not checked.
  const weight = { type: 'UserWeight', biometricDescriptorId: 'weight', value: 70 };
  const { lastMeasurements } = mapGetLastBiometricsMeasurementsResponse({
    lastMeasurements: [
      { ...weight, measuredOn: '2030-01-02 08:00:00', relatedPercBiometricDescriptorId: 'level' },
      {
        type: 'TrainingExpertise',
        biometricDescriptorId: 'level',
        value: 1,
        extData: { by: 'coach' },
        descriptor: { unitOfMeasure: 'Number', finiteSetValues },
        relatedPercBiometricDescriptorId: 'fat',
      },
      { ...weight, extData: {}, descriptor: {} },
    ],
  });
  const [first, second, third] = knownRows(lastMeasurements);
  // Months count from 0 in a Date: 2030-01-02 08:00 is (2030, 0, 2, 8), in local time. The link to
  // 'level' stays because the second row measures it.
  expect(first).toMatchObject({
    measuredOn: new Date(2030, 0, 2, 8),
    relatedPercBiometricDescriptorId: 'level',
  });
  expect(second.extData).toEqual(new Map([['by', 'coach']]));
  expect(second.descriptor).toEqual({ unitOfMeasure: 'Number', finiteSetValues: choices });
  // 'fat' is named as related, but no row has that id, so the link is dropped.
  expect(second.relatedPercBiometricDescriptorId).toBeUndefined();
  // An empty extData becomes undefined instead of an empty Map, while an empty descriptor remains
  // an object without choices.
  expect(third.extData).toBeUndefined();
  expect(third.descriptor?.finiteSetValues).toBeUndefined();
  expect(mapGetLastBiometricsMeasurementsResponse({}).lastMeasurements).toEqual([]);
});

test('what can be measured, with its choices', () => {
  const level = { type: 'TrainingExpertise', biometricDescriptorId: 'level' };
  const answer = {
    measurements: [{ id: 'm', biometrics: [{ ...level, descriptor: { finiteSetValues } }, level] }],
  };
  // The second biometric has no descriptor. The mapper sets the key to undefined, which toEqual
  // treats like a missing one.
  expect(mapGetMeasurementDescriptorListResponse(answer).measurements).toEqual([
    { id: 'm', biometrics: [{ ...level, descriptor: { finiteSetValues: choices } }, level] },
  ]);
  expect(mapGetMeasurementDescriptorListResponse({})).toEqual({ measurements: [] });
});
