/*
 * Types for asking after a member's training history and for two views of it: dated workouts, and
 * one exercise with its prescribed and performed workloads.
 */
import type { ActivityHistoryArea, IdCr } from './training';
import type { PerformedWorkloads, PrescribedWorkloads } from './workloads';
import type { PhysicalActivity } from './workouts';

export interface ActivityHistorySearch {
  userId: string;
  activityType: ActivityHistoryArea;
  /** 20 unless given. */
  limit?: number;
  pager?: number;
}

/** One performed workout of a member. */
export interface ActivityHistoryItem {
  id: string;
  /**
   * Can be a number as well as text, unlike `id`.
   */
  idCr?: IdCr;
  name?: string;
  date: Date;
}

/** What a member has done of one exercise. */
export interface PhysicalActivityHistory extends Pick<
  PhysicalActivity,
  'id' | 'name' | 'equipmentName' | 'pictureUrl' | 'videoUrl' | 'isCardio'
> {
  items: PhysicalActivityHistoryItem[];
}

export interface PhysicalActivityHistoryItem {
  /**
   * Optional like `performed`, so readers must handle an entry with one or neither.
   */
  prescribed?: PrescribedWorkloads;
  performed?: PerformedWorkloads;
  doneDifferently: boolean;
  added: boolean;
}
