/*
 * Loads, saves and deletes availabilities for the editor, so that a lost answer or a second try
 * doesn't add a record twice. Requests for a single availability pass through one check that turns
 * refusals into errors. Changes to an existing record aren't sent as the form stands, but laid
 * over the record's latest state. Listeners are told after a save or a deletion, and also when a
 * record turns out to be gone.
 */
import { texts } from '@/i18n/texts';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import type { StaffAvailability } from '@/services/domain/calendar';
import { apiErrorTypes } from '@/services/domain/platform';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { PlatformError, RecordGone } from '@/services/PlatformError';
import { rebase } from '@/services/rebase';
import { addOnce } from '@/services/repository/addOnce';
import type { ApiResponse } from '@/services/repository/ApiResponse';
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
  // Neither refused nor confirmed: the request may have been carried out, so the outcome is marked
  // as unknown.
  if (!response.data) throw new PlatformError('', { isOutcomeUnknown: true });
  return response.data;
}

/** What the editor starts with; without an id, for a new availability. */
export async function loadAvailability(id: string | null): Promise<OpenAvailability> {
  // The facility settings are waited for but not read here; if any of these promises rejects, the
  // loading fails.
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

/**
 * Settles what a lost answer leaves open: whether a new availability is there already, and whether
 * a deleted one is gone.
 */
const loadOwn = async () =>
  dataOf(await RepositoryService.getStaffAvailabilityScheduling(RepositoryService.getLoggedStaffId()))
    ?.availabilities ?? [];

const send = async (availability: StaffAvailability) =>
  answerTo(RepositoryService.saveStaffAvailability(availability));

/** Saves the availability of one form, which may be sent again and again. */
export function availabilitySaver() {
  const write = (form: AvailabilityForm) => writeForm(form, null, RepositoryService.getLoggedStaffId());
  // Recognises an availability added by an earlier try by its content, since the form of a new one
  // has no id to look for.
  const add = addOnce(async (form: AvailabilityForm) =>
    (await loadOwn()).find((one) => saysTheSame(one, write(form))),
  );

  /** `before` is what the form was opened with; without an id, it is a new one. */
  return async (form: AvailabilityForm, before: AvailabilityForm, id: string | null): Promise<void> => {
    if (!form.role || !form.whoCanBook) throw new PlatformError();
    // For a new availability that an earlier try has added, the last function applies: it brings
    // that record up to date with what has changed since the first form, instead of adding
    // another.
    const save = id
      ? saveChanges(id, form, before)
      : add<unknown>(
          form,
          () => send(write(form)),
          (added, first) => saveChanges(added.id, form, first),
        );
    await whenSaved(save, tellOthers);
  };
}

/**
 * Merges three forms: the one first opened or sent, the user's, and the one the platform holds
 * now. Where the user drops live and another device drops the facility, both changes count.
 */
const saveChanges = (id: string | null, form: AvailabilityForm, before: AvailabilityForm) =>
  changeRecord(
    {
      read: async () => (await loadAvailability(id)).initialForm,
      write: (latest) => writeForm(latest, id, RepositoryService.getLoggedStaffId()),
      send,
    },
    (latest) => rebase(form, before, latest),
  );

/**
 * Without a clear answer, the deletion counts as done if one's own list no longer holds the id.
 */
export const deleteAvailability = (id: string): Promise<void> =>
  whenSaved(
    sendSurely(
      () => answerTo(RepositoryService.deleteStaffAvailability(id)),
      async () => !(await loadOwn()).some((one) => one.id === id),
    ),
    tellOthers,
  );
