import { texts } from '@/i18n/texts';
import {
  type StaffAvailability,
  type StaffAvailabilityWhoCanBook,
  staffAvailabilityWhoCanBookTypes,
} from '@/services/domain/calendar';
import { roles } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { InfrastructureUtils, type LocalizedItem } from '@/services/InfrastructureUtils';
import { isEqual } from '@/services/isEqual';

import type { StaffRoles } from '../staffRoles';
import { type AvailabilityTimes, readTimes, suggestTimes, writeTimes } from './availabilityTimes';

/** A role in which the staff member can be booked. */
export interface RoleChoice {
  /** Null: all of one's roles. */
  roleId: string | null;
  name: string;
}

export interface AvailabilityForm extends AvailabilityTimes {
  /** None where the record names a role that nobody knows. */
  role?: RoleChoice;
  whoCanBook?: WhoCanBookChoice;
  inFacility: boolean;
  live: boolean;
}

/** What the editor opens with. */
export interface OpenAvailability {
  initialForm: AvailabilityForm;
  roleChoices: RoleChoice[];
  canChoosePlace: boolean;
}

export type WhoCanBookChoice = LocalizedItem<StaffAvailabilityWhoCanBook>;

export const getWhoCanBookChoices = () =>
  InfrastructureUtils.getLocalizedItemListFromEnum(
    staffAvailabilityWhoCanBookTypes,
    'staffAvailabilityWhoCanBookType',
  );

/** Whoever has several roles may offer all of them. A role that the record names is offered too. */
export function getRoleChoices({ all, own }: StaffRoles, saved?: StaffAvailability): RoleChoice[] {
  const choices: RoleChoice[] = own.map(({ id, name }) => ({ roleId: id, name }));
  if (own.length > 1) choices.unshift({ roleId: null, name: t(texts.allRoles) });

  const roleId = saved?.roleId;
  if (!roleId || choices.some((choice) => choice.roleId === roleId)) return choices;
  const name =
    all.find(({ id }) => id === roleId)?.name ??
    (roleId === roles.orvantaStaff ? 'Orvanta Staff' : undefined);
  return name === undefined ? choices : [...choices, { roleId, name }];
}

/** What the form starts with: the saved availability, or a suggestion for a new one. */
export function openForm(roleChoices: RoleChoice[], saved?: StaffAvailability): AvailabilityForm {
  const [firstRole] = roleChoices;
  // Whoever has one role only reads its name where the record says all
  const anyRole = firstRole && saved ? { ...firstRole, roleId: null } : firstRole;
  const whoCanBook = saved ? saved.whoCanBook : staffAvailabilityWhoCanBookTypes.allTrainersAndMembers;
  return {
    ...(saved ? readTimes(saved.recurrence) : suggestTimes()),
    role: saved?.roleId ? roleChoices.find(({ roleId }) => roleId === saved.roleId) : anyRole,
    whoCanBook: getWhoCanBookChoices().find(({ id }) => id === whoCanBook),
    inFacility: saved?.inFacility ?? true,
    live: saved?.live ?? false,
  };
}

/** What the platform is sent. */
export const writeForm = (form: AvailabilityForm, id: string | null, staffId: string): StaffAvailability => ({
  id,
  staffId,
  roleId: form.role?.roleId,
  whoCanBook: form.whoCanBook?.id,
  live: form.live,
  // Two devices may each have dropped the place that the other one has kept
  inFacility: form.inFacility || !form.live,
  recurrence: writeTimes(form),
});

/** Whether two records make the same offer, whatever their ids. */
export function saysTheSame(one: StaffAvailability, other: StaffAvailability): boolean {
  const [offer, otherOffer] = [one, other].map(
    ({ roleId, whoCanBook, live = false, inFacility = true, recurrence }) => [
      roleId || null,
      whoCanBook,
      live,
      inFacility,
      readTimes(recurrence),
    ],
  );
  return isEqual(offer, otherOffer);
}
