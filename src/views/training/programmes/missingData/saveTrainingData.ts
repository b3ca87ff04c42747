import { texts } from '@/i18n/texts';
import type { ContactSummary } from '@/services/domain/contacts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { isEqual } from '@/services/isEqual';
import { PlatformError } from '@/services/PlatformError';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';
import { type Measurable, saveMeasurement } from '@/services/workouts/measurements';

import { isComplete, type LoadedTrainingData, type TrainingData } from './trainingData';

const toUpdate = ({ firstName, lastName, gender, birthDate }: Partial<TrainingData>) => ({
  gender: gender ?? null,
  firstName,
  lastName,
  birthDate: I18nService.formatDate(birthDate, dateFormats.apiDate),
});

async function savePerson({ id }: ContactSummary, data: TrainingData): Promise<void> {
  const update = toUpdate(data);
  await sendSurely(
    async () => dataOf(await RepositoryService.updateContact(id, update)),
    async () => isEqual(toUpdate(requireData(await RepositoryService.getContactSummaryMapped(id))), update),
  );
  EventAggregatorService.publishContactDataUpdated({ contactId: id, ...update });
}

/**
 * Saves what was filled in for one member: the person, then both measurements. Of what has failed in part only the rest
 * is sent at the next try, and what was changed since.
 */
export function trainingDataSaver({ contact, expertise, weight }: LoadedTrainingData) {
  const saved = new Map<string, unknown>();
  const saveOnce = async (part: string, value: unknown, save: () => Promise<void>) => {
    if (isEqual(saved.get(part), value)) return;
    await save();
    saved.set(part, value);
  };
  const measure = (measurable: Measurable, value: number) =>
    saveOnce(measurable.type, value, () => saveMeasurement(contact.userId, measurable, value));

  return async (data: TrainingData): Promise<void> => {
    if (!isComplete(data)) throw new PlatformError(t(texts.mandatoryDataMissing));
    if (!expertise || !weight) throw new PlatformError();
    await saveOnce('person', toUpdate(data), () => savePerson(contact, data));
    const measurements = await Promise.allSettled([
      measure(expertise, data.expertise!),
      measure(weight, data.weight!),
    ]);
    for (const result of measurements) if (result.status === 'rejected') throw result.reason;
  };
}
