/*
 * Gives each staff member who can be assigned the same four availabilities: weekday mornings,
 * weekday afternoons, weekends and one that has already ended. Each starts from common defaults
 * and names just what differs. Days count from the `today` passed in.
 */
import { addDays, type Day } from '../days';
import { stableId } from './random';
import { roles } from './roles';
import type { StaffMember } from './staff';

/**
 * In the order of `Date.getDay()`, where 0 is Sunday, so that number can serve as the index.
 */
export const weekDays = [
  'sunday',
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
] as const;
export type WeekDay = (typeof weekDays)[number];

/** When a staff member can be booked: every week on the days named, from the first day to the last. */
export interface Availability {
  id: string;
  staffId: string;
  roleId: string | null;
  whoCanBook: string;
  live: boolean;
  inFacility: boolean;
  firstDay: Day;
  lastDay: Day;
  /**
   * Minutes since midnight: 8 * 60 = 480 is eight in the morning.
   */
  start: number;
  end: number;
  onDays: WeekDay[];
}

/**
 * One array shared by all availabilities that don't name their own days, so it must not be changed
 * in place.
 */
const workDays: WeekDay[] = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'];

export function createAvailabilities(staff: StaffMember[], today: Day): Availability[] {
  return staff.flatMap(({ staffId, isAssignable }) => {
    if (!isAssignable) return [];
    // The key keeps the four ids of one person apart. `rest` is spread last so that it wins over
    // the defaults: the weekend keeps 8:00 to 13:00 but has other days.
    const availability = (key: string, rest: Partial<Availability>): Availability => ({
      id: stableId(`availability ${staffId} ${key}`),
      staffId,
      roleId: null,
      whoCanBook: 'AllTrainerAndMember',
      live: false,
      inFacility: true,
      firstDay: addDays(today, -120),
      lastDay: addDays(today, 240),
      start: 8 * 60,
      end: 13 * 60,
      onDays: workDays,
      ...rest,
    });
    return [
      availability('mornings', {}),
      availability('afternoons', { start: 14 * 60, end: 20 * 60, live: true }),
      availability('weekend', {
        onDays: ['saturday', 'sunday'],
        live: true,
        roleId: roles.coach.id,
        whoCanBook: 'AllTrainer',
      }),
      availability('last season', { lastDay: addDays(today, -30), start: 6 * 60, end: 8 * 60 }),
    ];
  });
}
