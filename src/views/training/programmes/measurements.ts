/*
 * Finds what a member can be measured for, reads the latest value and saves a new one.
 * `findMeasurables` pairs each biometric with the id of its measurement, which `saveMeasurement`
 * needs for sending. Saving also hands over a check that reads the last value back through
 * `askForLastMeasurement`.
 */
import type {
  BiometricDescription,
  BiometricMeasurement,
  BiometricType,
  MeasurementDescriptorList,
} from '@/services/domain/biometrics';
import { dateFormats, I18nService } from '@/services/I18nService';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';

/** Something that members are measured for, and the measurement that it is taken in. */
export interface Measurable extends BiometricDescription {
  type: BiometricType;
  measureDescriptorId: string;
}

/** Wherever it is taken: some things belong to several measurements. */
export const findMeasurables = (
  { measurements }: MeasurementDescriptorList,
  wanted: BiometricType,
): Measurable[] =>
  measurements.flatMap(({ id, biometrics }) =>
    biometrics
      .filter(({ type }) => type === wanted)
      .map((biometric) => ({ ...biometric, type: wanted, measureDescriptorId: id })),
  );

/** None where the member was never measured for it. */
export async function askForLastMeasurement(
  userId: string,
  wanted: BiometricType,
): Promise<BiometricMeasurement | undefined> {
  const answer = requireData(await RepositoryService.getLastBiometricMeasurements(userId, [wanted]));
  // Should the answer hold several of the type, the one nearest its end is taken.
  return answer.lastMeasurements.findLast(({ type }) => type === wanted);
}

/** A new measurement, taken now. */
export async function saveMeasurement(
  userId: string,
  { type, measureDescriptorId, biometricDescriptorId, descriptor }: Measurable,
  value: number,
): Promise<void> {
  // Fixed before the sending, so that the same time goes out however often the send function runs.
  const now = I18nService.formatDate(new Date(), dateFormats.apiDateTimeOffset);
  const facilityId = RepositoryService.getLoggedStaff().staff?.facilityData?.id ?? '';
  // The check compares numbers: a last value of "82.5" matches 82.5, while a missing measurement
  // becomes NaN, which equals nothing, and so counts as not saved.
  await sendSurely(
    async () =>
      requireData(
        await RepositoryService.saveBiometricMeasurement(userId, measureDescriptorId, now, facilityId, [
          { biometricDescriptorId, value, measurementUnit: descriptor?.unitOfMeasure },
        ]),
      ),
    async () => Number((await askForLastMeasurement(userId, type))?.value) === value,
  );
}
