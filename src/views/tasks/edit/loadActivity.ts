/*
 * Loads what the activity form works with: the lists to choose from, the contact of a new
 * activity, or an activity that exists already. A saved activity comes back tagged as service or
 * task, and the two carry different data. Failures of the main requests reach the caller, while
 * the shop's end setting and the names of a measurement or test have fallbacks.
 */
import { whenActivitiesAreSaved } from '@/services/agenda/activityActions';
import { loadAppointment } from '@/services/agenda/appointments';
import { getServiceShop } from '@/services/agenda/serviceShops';
import { loadTask } from '@/services/agenda/tasks';
import type { NamedType } from '@/services/domain/biometrics';
import { appointmentTypes } from '@/services/domain/calendar';
import type { EditActivityParams } from '@/services/navigation/routes';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { listActivityTypes } from './form/activityTypes';
import type { ActivityContact, ActivityLists } from './form/ActivityForm';
import { toActivityContact } from './form/newForm';
import type { SavedActivity } from './form/savedForm';

const need = async <Data>(request: Promise<ApiResponse<Data>>) => requireData(await request);

export async function loadLists(): Promise<ActivityLists> {
  // One rejected request rejects the whole Promise.all, so only the shop, which has its own
  // fallback, may fail. An answer without services counts as an empty list.
  const [ofFacility, ofPlatform, { services = [] }, roles, staffs, keepsEnd] = await Promise.all([
    need(RepositoryService.getTaskTypes(true, false, false)),
    need(RepositoryService.getTaskTypes(true, false, true)),
    need(RepositoryService.getFacilityServices()),
    need(RepositoryService.getRoles()),
    need(RepositoryService.getStaffs()),
    // Without an answer the end can't be chosen, which is right in either shop
    getServiceShop().then(
      (shop) => shop.keepsEnd,
      () => false,
    ),
  ]);
  return { types: listActivityTypes(ofFacility, ofPlatform, services), roles, staffs, keepsEnd };
}

/** The contact that a new activity is for. */
export const loadContact = async (contactId: string): Promise<ActivityContact> =>
  toActivityContact(await need(RepositoryService.getContactSummary(contactId)));

/** What was ticked on the screen below a moment ago counts: a save of the form would undo it. */
export async function loadSavedActivity({
  id = '',
  appointmentType,
  partitionDate = '',
  bookingId,
  serviceId,
  userIds,
}: EditActivityParams): Promise<SavedActivity> {
  await whenActivitiesAreSaved(id);
  // An appointment is loaded by its whole address, not by id alone, and returns before the lookups
  // below, which only tasks need.
  if (appointmentType === appointmentTypes.service) {
    const address = { id, partitionDate, bookingId, serviceId, userIds };
    return { kind: 'service', appointment: await loadAppointment(address) };
  }
  const task = await loadTask(id);
  // The names come from separate lists that are searched by the ids in the task; both lookups run
  // side by side.
  const [measurementType, functionalTestType] = await Promise.all([
    findNamed(task.measurementDescriptorId, loadMeasurementTypes),
    findNamed(task.physicalActivitiesTestTypeId, loadFunctionalTestTypes),
  ]);
  return { kind: 'task', task, measurementType, functionalTestType };
}

/**
 * A missing list becomes an empty one, but a failed request still rejects; findNamed is what
 * catches that.
 */
export const loadMeasurementTypes = async (): Promise<NamedType[]> =>
  (await need(RepositoryService.getMeasurementTypes())).measurements ?? [];

export const loadFunctionalTestTypes = async (): Promise<NamedType[]> =>
  (await need(RepositoryService.getFunctionalTestTypes())).items ?? [];

/** Fails for nobody: without the name of a measurement or test the form still works. */
async function findNamed(
  id: string | undefined,
  load: () => Promise<NamedType[]>,
): Promise<NamedType | undefined> {
  if (!id) return undefined;
  // A failed load ends as undefined, the same as an id that isn't in the list.
  const types = await load().catch(() => []);
  return types.find((type) => type.id === id);
}
