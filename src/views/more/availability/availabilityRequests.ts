import { TaskUtils } from '@/services/agenda/TaskUtils';
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { PlatformError } from '@/services/PlatformError';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { answerOf } from '../answerOf';
import { loadStaffRoles } from '../staffRoles';
import {
  type AvailabilityForm,
  getRoleChoices,
  type OpenAvailability,
  openForm,
  writeForm,
} from './availabilityForm';

/** An answer that says nothing counts as a refusal. */
async function answerTo<Data>(request: Promise<ApiResponse<Data>>): Promise<Data> {
  const answer = answerOf(await request);
  if (!answer) throw new PlatformError();
  return answer;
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

/** The lists of availabilities are read again, also when nobody knows whether the platform has done it. */
async function send(request: Promise<ApiResponse>): Promise<void> {
  try {
    await answerTo(request);
    EventAggregatorService.publishStaffAvailabilitiesChanged();
  } catch (error) {
    if (error instanceof PlatformError && error.isOutcomeUnknown)
      EventAggregatorService.publishStaffAvailabilitiesChanged();
    throw error;
  }
}

export async function saveAvailability(form: AvailabilityForm, id: string | null): Promise<void> {
  const staffId = RepositoryService.getLoggedStaff().staff?.staffId ?? '';
  await send(RepositoryService.saveStaffAvailability(writeForm(form, id, staffId)));
}

export const deleteAvailability = (id: string): Promise<void> =>
  send(RepositoryService.deleteStaffAvailability(id));
