import { texts } from '@/i18n/texts';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import type { StaffAvailability } from '@/services/domain/calendar';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { loadStaffRoles } from '../staffRoles';
import {
  type AvailabilityForm,
  getRoleChoices,
  type OpenAvailability,
  openForm,
  saysTheSame,
  writeForm,
} from './availabilityForm';

/** The user reads the same words for all refusals. An answer that says nothing is none. */
async function answerTo<Data>(request: Promise<ApiResponse<Data>>): Promise<Data> {
  const response = await request;
  if (response.hasErrors()) throw new PlatformError('', response);
  if (!response.data) throw new PlatformError('', { isOutcomeUnknown: true });
  return response.data;
}

/** What the editor starts with; without an id, for a new availability. */
export async function loadAvailability(id: string | null): Promise<OpenAvailability> {
  const [booksServices, roles, saved] = await Promise.all([
    TaskUtils.isFacilityEnabledForServicesBooking(),
    loadStaffRoles(),
    id ? answerTo(RepositoryService.getStaffAvailabilityDetails(id)) : undefined,
  ]);
  const roleChoices = getRoleChoices(roles, saved);
  return {
    initialForm: openForm(roleChoices, saved),
    roleChoices,
    canChoosePlace: booksServices && !isUsingOnlyOrvantaApp(),
  };
}

const readStaffId = () => RepositoryService.getLoggedStaff().staff?.staffId ?? '';

/** Where the answer gets lost, the staff member's own list says whether the platform `hasDone` what it was asked to. */
async function send(
  request: Promise<ApiResponse>,
  hasDone: (own: StaffAvailability[]) => boolean,
): Promise<void> {
  try {
    await answerTo(request);
  } catch (error) {
    if (!isOutcomeUnknown(error)) throw error;
    const list = await RepositoryService.getStaffAvailabilityScheduling(readStaffId());
    if (list.hasErrors()) {
      EventAggregatorService.publishStaffAvailabilitiesChanged();
      throw new PlatformError(t(texts.outcomeUnknown), { isOutcomeUnknown: true });
    }
    if (!hasDone(list.data?.availabilities ?? [])) throw new PlatformError();
  }
  EventAggregatorService.publishStaffAvailabilitiesChanged();
}

export async function saveAvailability(form: AvailabilityForm, id: string | null): Promise<void> {
  const availability = writeForm(form, id, readStaffId());
  await send(RepositoryService.saveStaffAvailability(availability), (own) =>
    own.some((one) => (!id || one.id === id) && saysTheSame(one, availability)),
  );
}

export const deleteAvailability = (id: string): Promise<void> =>
  send(RepositoryService.deleteStaffAvailability(id), (own) => !own.some((one) => one.id === id));
