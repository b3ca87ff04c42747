/*
 * Checks the data, then saves the person and after that the two measurements side by side. The
 * person is merged with the latest state on the platform, so that only fields changed in the form
 * replace what is there.
 */
import { texts } from '@/i18n/texts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { rebase } from '@/services/rebase';
import { changeRecord } from '@/services/repository/changeRecord';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { measurementSaver } from '@/services/workouts/measurements';

import { isComplete, type LoadedTrainingData, readPerson, type TrainingData } from './trainingData';

const toUpdate = ({ firstName, lastName, gender, birthDate }: ReturnType<typeof readPerson>) => ({
  gender: gender ?? null,
  firstName,
  lastName,
  birthDate: I18nService.formatDate(birthDate, dateFormats.apiDate),
});

async function savePerson(id: string, data: TrainingData, before: TrainingData) {
  await changeRecord(
    {
      // Read anew at saving: if only the gender was changed since `before`, the names and birth
      // date come from this answer.
      read: async () => readPerson(requireData(await RepositoryService.getContactSummaryMapped(id))),
      write: toUpdate,
      send: async (update) => dataOf(await RepositoryService.updateContact(id, update)),
    },
    (latest) => rebase(readPerson(data), readPerson(before), latest),
  );
  // Reached only when the change went through; an error above skips it.
  EventAggregatorService.publishContactDataUpdated(id);
}

/** Saves what was filled in for one member: the person, then both measurements. What has worked is not done again. */
export function trainingDataSaver(loaded: LoadedTrainingData) {
  const { contact, expertise, weight } = loaded;
  // Both savers outlive a single try, so a repeated save knows what was already done.
  const saveExpertise = measurementSaver(contact.userId, expertise);
  const saveWeight = measurementSaver(contact.userId, weight);

  return async (data: TrainingData, _changes: unknown, before: TrainingData): Promise<void> => {
    if (!isComplete(data)) throw new PlatformError(t(texts.mandatoryDataMissing));
    // Stands before the first request, so that the person isn't saved without the measurements.
    if (!expertise || !weight) throw new PlatformError();
    await savePerson(contact.id, data, before);
    // Waits for both even if one fails, so no saving is still running when the error is shown. If
    // both fail, the level's error is the one thrown.
    const measurements = await Promise.allSettled([saveExpertise(data.expertise), saveWeight(data.weight)]);
    for (const result of measurements) if (result.status === 'rejected') throw result.reason;
  };
}
