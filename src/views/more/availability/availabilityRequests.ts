import { texts } from '@/i18n/texts';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import type { StaffAvailability } from '@/services/domain/calendar';
import { apiErrorTypes } from '@/services/domain/platform';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { PlatformError, RecordGone } from '@/services/PlatformError';
import { rebase } from '@/services/rebase';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { beforeSaving } from '@/services/repository/beforeSaving';
import { changeRecord } from '@/services/repository/changeRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';
import { whenSaved } from '@/services/repository/whenSaved';

import { loadStaffRoles } from '../staffRoles';
import {
  type AvailabilityForm,
  getRoleChoices,
  type OpenAvailability,
  openForm,
  saysTheSame,
  writeForm,
} from './availabilityForm';

const tellOthers = () => EventAggregatorService.publishStaffAvailabilitiesChanged();

/** The user reads the same words for all refusals but one. An answer that says nothing is none. */
async function answerTo<Data>(request: Promise<ApiResponse<Data>>): Promise<Data> {
  const response = await request;
  if (response.errors?.some(({ type }) => type === apiErrorTypes.notFound)) {
    tellOthers();
    throw new RecordGone(t(texts.noLongerExists));
  }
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
    RepositoryService.requireFacilitySettings(),
  ]);
  const roleChoices = getRoleChoices(roles, saved);
  return {
    initialForm: openForm(roleChoices, saved),
    roleChoices,
    canChoosePlace: booksServices && !isUsingOnlyOrvantaApp(),
  };
}

const readStaffId = () => RepositoryService.getLoggedStaff().staff?.staffId ?? '';

const loadOwn = async () =>
  dataOf(await RepositoryService.getStaffAvailabilityScheduling(readStaffId()))?.availabilities ?? [];

const send = async (availability: StaffAvailability) =>
  answerTo(RepositoryService.saveStaffAvailability(availability));

const findNew = async (availability: StaffAvailability) =>
  (await loadOwn()).find((one) => saysTheSame(one, availability));

/**
 * Saves the availability of one form, which may be sent again and again. Where nobody knows what became of a new one, the
 * next try looks for it first, so that it is not there twice.
 */
export function availabilitySaver() {
  let unanswered: StaffAvailability | undefined;

  async function add(form: AvailabilityForm): Promise<void> {
    const earlier = unanswered && (await beforeSaving(findNew(unanswered)));
    const availability = writeForm(form, earlier?.id ?? null, readStaffId());
    await sendSurely(
      () => send(availability),
      async () => {
        unanswered = availability;
        return !!(await findNew(availability));
      },
    );
  }

  /** `before` is what the form was opened with; without an id, it is a new one. */
  return async (typed: AvailabilityForm, before: AvailabilityForm, id: string | null): Promise<void> => {
    if (!typed.role || !typed.whoCanBook) throw new PlatformError();
    const read = async () => (await loadAvailability(id)).initialForm;
    const write = (form: AvailabilityForm) => writeForm(form, id, readStaffId());
    const save = id
      ? changeRecord({ read, write, send }, (latest) => rebase(typed, before, latest))
      : add(typed);
    await whenSaved<unknown>(save, tellOthers);
  };
}

export const deleteAvailability = (id: string): Promise<void> =>
  whenSaved(
    sendSurely(
      () => answerTo(RepositoryService.deleteStaffAvailability(id)),
      async () => !(await loadOwn()).some((one) => one.id === id),
    ),
    tellOthers,
  );
