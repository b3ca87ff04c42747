import {
  type BiometricMeasurement,
  type BiometricType,
  biometricTypes,
  type MeasurementDescriptorList,
} from '@/services/domain/biometrics';
import type { ContactSummary } from '@/services/domain/contacts';
import { PlatformError } from '@/services/PlatformError';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findMeasurables, type Measurable, valueOf } from '@/services/workouts/measurements';

/** What training needs to know of a member, as far as it is known. */
export interface TrainingData {
  firstName: string;
  lastName: string;
  gender?: string;
  birthDate?: Date;
  expertise?: number;
  weight?: number;
}

export interface LoadedTrainingData {
  contact: ContactSummary;
  data: TrainingData;
  /** None where the facility doesn't measure it. */
  expertise?: Measurable;
  weight?: Measurable;
}

const { trainingExpertise, userWeight } = biometricTypes;

export async function loadTrainingData(contactId: string | undefined): Promise<LoadedTrainingData> {
  if (!contactId) throw new PlatformError();
  const contact = requireData(await RepositoryService.getContactSummaryMapped(contactId));
  const [measured, list] = await Promise.all([
    RepositoryService.getLastBiometricMeasurements(contact.userId, [trainingExpertise, userWeight]),
    RepositoryService.getMeasurementsDescriptorList(contact.userId),
  ]);
  const { lastMeasurements } = requireData(measured);
  const descriptors = requireData(list);
  return {
    contact,
    data: {
      ...readPerson(contact),
      expertise: lastValueOf(lastMeasurements, trainingExpertise),
      weight: lastValueOf(lastMeasurements, userWeight),
    },
    expertise: findMeasurables(descriptors, trainingExpertise).at(-1),
    weight: findMeasurables(takenAlone(descriptors), userWeight).at(-1),
  };
}

/** What the platform takes only together. */
export const readPerson = ({ firstName = '', lastName = '', gender, birthDate }: Partial<TrainingData>) => ({
  firstName,
  lastName,
  gender,
  birthDate,
});

const lastValueOf = (measurements: BiometricMeasurement[], wanted: BiometricType) =>
  valueOf(measurements.findLast(({ type }) => type === wanted));

/** What belongs to a larger measurement can't be entered without the rest of it. */
const takenAlone = ({ measurements }: MeasurementDescriptorList): MeasurementDescriptorList => ({
  measurements: measurements.filter(({ biometrics }) => biometrics.length === 1),
});

/** A day that has begun, whatever the time that comes with it. */
export const isBirthDate = (date: Date | undefined): boolean =>
  !!date && new Date(date).setHours(0, 0, 0, 0) <= Date.now();

/** The gender may stay open. */
export const isComplete = ({ firstName, lastName, birthDate, expertise, weight }: TrainingData): boolean =>
  !!firstName.trim() && !!lastName.trim() && isBirthDate(birthDate) && !!expertise && !!weight;
