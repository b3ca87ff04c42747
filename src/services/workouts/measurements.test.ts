/*
 * Puts saveMeasurement through a save that fails and then through one whose answer is lost, and
 * checks by the requests sent and the value read back that nothing is taken for stored wrongly or
 * sent twice.
 */
import { openPlatform } from '../../../sandbox/openPlatform';

import { biometricTypes } from '@/services/domain/biometrics';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { askForLastMeasurement, findMeasurables, saveMeasurement, valueOf } from './measurements';

const app = openPlatform();

test('after a lost answer a value counts as stored if it is there from today; another one is sent', async () => {
  const userId = await findUserId('Noor Haddad');
  const { userWeight } = biometricTypes;
  const descriptors = requireData(await RepositoryService.getMeasurementsDescriptorList(userId));
  const weight = findMeasurables(descriptors, userWeight)[0]!;
  const before = valueOf(await askForLastMeasurement(userId, userWeight))!;
  const repair = app.network.cut('SaveBiometricMeasurement');
  // Saves the value that the member already had. If an equal value were enough, whatever its day,
  // this failed save would pass for a success.
  await expect(saveMeasurement(userId, weight, before)).rejects.toThrow();
  repair();

  app.network.lose('SaveBiometricMeasurement');
  await saveMeasurement(userId, weight, 71);
  await saveMeasurement(userId, weight, 72);
  // Three saves were asked for, so three requests mean that none was repeated.
  expect(app.network.sentTo('SaveBiometricMeasurement')).toHaveLength(3);
  expect(valueOf(await askForLastMeasurement(userId, userWeight))).toBe(72);
});
