import { waitFor } from '@testing-library/react-native';

import { openPlatform } from '../../../sandbox/openPlatform';

import { biometricTypes } from '@/services/domain/biometrics';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { askForLastMeasurement, findMeasurables, saveMeasurement, valueOf } from './measurements';

const app = openPlatform();

test('a value is stored once, also when the line was dead after the first try; another one is sent', async () => {
  const userId = await findUserId('Noor Haddad');
  const { userWeight } = biometricTypes;
  const descriptors = requireData(await RepositoryService.getMeasurementsDescriptorList(userId));
  const weight = findMeasurables(descriptors, userWeight)[0]!;
  const sent = () => app.network.sentTo('SaveBiometricMeasurement');

  app.network.lose('SaveBiometricMeasurement');
  const answer = app.network.hold('SaveBiometricMeasurement');
  const saving = expect(saveMeasurement(userId, weight, 71)).rejects.toThrow();
  await waitFor(() => expect(sent()).toHaveLength(1));
  const repair = app.network.cut('LastBiometricsMeasurements');
  answer();
  await saving;
  repair();

  await saveMeasurement(userId, weight, 71);
  expect(sent()).toHaveLength(1);
  await saveMeasurement(userId, weight, 72);
  expect(sent()).toHaveLength(2);
  expect(valueOf(await askForLastMeasurement(userId, userWeight))).toBe(72);
});
