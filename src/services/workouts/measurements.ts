import type {
  BiometricDescription,
  BiometricMeasurement,
  BiometricType,
  MeasurementDescriptorList,
} from '@/services/domain/biometrics';
import { dateFormats, I18nService } from '@/services/I18nService';
import { isOutcomeUnknown } from '@/services/PlatformError';
import { attemptOn, type RecordView } from '@/services/records/OpenRecord';
import { useUserRecord } from '@/services/records/useUserRecord';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';

/** Something that members are measured for, and the measurement that it is taken in. */
export interface Measurable extends Pick<BiometricDescription, 'biometricDescriptorId' | 'descriptor'> {
  type: BiometricType;
  name?: string;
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
  return answer.lastMeasurements.findLast(({ type }) => type === wanted);
}

/** A platform that keeps a 0 has measured nothing. */
export const valueOf = (measurement: BiometricMeasurement | undefined): number | undefined =>
  Number(measurement?.value) || undefined;

interface LastValue {
  value?: number;
}

const recordOf = (measured: BiometricType) => `last ${measured} of`;

/** What a member was last measured, while a screen shows it: a new measurement shows there at once. */
export const useLastMeasurement = (
  userId: string | undefined,
  measured: BiometricType,
): RecordView<LastValue> =>
  useUserRecord<LastValue>(recordOf(measured), userId, async (id) => ({
    value: valueOf(await askForLastMeasurement(id, measured)),
  }));

/** Values that were sent without anybody knowing whether they arrived, by the names of their records. */
const uncertain = new Map<string, number>();

/** A new measurement, taken now. Where nobody knows whether a try has worked, the next one of the same value finds out. */
export async function saveMeasurement(
  userId: string,
  { type, measureDescriptorId, biometricDescriptorId, descriptor }: Measurable,
  value: number,
  dateFormat: string = dateFormats.apiDateTimeOffset,
): Promise<void> {
  const name = `${recordOf(type)} ${userId}`;
  const now = I18nService.formatDate(new Date(), dateFormat);
  const facilityId = RepositoryService.getLoggedStaff().staff?.facilityData?.id ?? '';
  const send = async () =>
    requireData(
      await RepositoryService.saveBiometricMeasurement(userId, measureDescriptorId, now, facilityId, [
        { biometricDescriptorId, value, measurementUnit: descriptor?.unitOfMeasure },
      ]),
    );
  const isSaved = async () => valueOf(await askForLastMeasurement(userId, type)) === value;
  const save = async () => {
    const isThere = uncertain.get(name) === value && (await isSaved());
    uncertain.delete(name);
    if (isThere) return;
    try {
      await sendSurely(send, isSaved);
    } catch (error) {
      if (isOutcomeUnknown(error)) uncertain.set(name, value);
      throw error;
    }
  };
  await attemptOn<LastValue>(name, () => ({ value }), save);
}
