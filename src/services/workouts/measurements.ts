import type {
  BiometricDescription,
  BiometricMeasurement,
  BiometricType,
  MeasurementDescriptorList,
} from '@/services/domain/biometrics';
import { dateFormats, I18nService } from '@/services/I18nService';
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

/**
 * Gives the function that saves a value where it differs from the one that is `known` of the member. What has worked is not
 * done again by the next try.
 */
export function measurementSaver(userId: string, measurable: Measurable | undefined) {
  let tried: LastValue | undefined;
  return async (value: number | undefined, known?: number): Promise<void> => {
    if (!measurable || value === undefined || value === (tried ? tried.value : known)) return;
    // Unless it works, nobody knows which one the member has
    tried = {};
    await saveMeasurement(userId, measurable, value);
    tried = { value };
  };
}

/** A new measurement, taken now. */
export function saveMeasurement(
  userId: string,
  { type, measureDescriptorId, biometricDescriptorId, descriptor }: Measurable,
  value: number,
  dateFormat: string = dateFormats.apiDateTimeOffset,
): Promise<void> {
  const now = new Date();
  const facilityId = RepositoryService.getLoggedStaff().staff?.facilityData?.id ?? '';
  const send = async () =>
    requireData(
      await RepositoryService.saveBiometricMeasurement(
        userId,
        measureDescriptorId,
        I18nService.formatDate(now, dateFormat),
        facilityId,
        [{ biometricDescriptorId, value, measurementUnit: descriptor?.unitOfMeasure }],
      ),
    );
  const isSaved = async () => {
    const last = await askForLastMeasurement(userId, type);
    // The member may have had the same weight a month ago
    return valueOf(last) === value && I18nService.isSameTimeInterval(last!.measuredOn, now, 'day');
  };
  return attemptOn<LastValue>(
    `${recordOf(type)} ${userId}`,
    () => ({ value }),
    () => sendSurely(send, isSaved),
  );
}
