/*
 * Turns a session as the platform sends it into a `WorkoutSession`. The platform keeps lone and
 * grouped exercises in one flat list, and its groups name their members by position; here both end
 * up in one ordered list of items. The response mappers at the end share the same session mapper
 * and differ in the envelope they take or return.
 */
import type { IdCr, WorkoutSessionType } from '@/services/domain/training';
import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { dateFormats } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';

import { mapPhysicalActivityToWorkoutItem } from './activity';
import { getGroupPositions, mapGroupToWorkoutItem, type PlatformActivityGroup } from './groupItem';
import type { PlatformActivity } from './records';

export interface PlatformSession {
  id: string;
  position?: number;
  sessionType?: WorkoutSessionType;
  displayName: string;
  /** Display texts: "45 min". */
  displayDurationShort?: string;
  displayDuration?: string;
  displayCaloriesShort?: string;
  displayCalories?: string;
  displayMoveShort?: string;
  displayMove?: string;
  displayDurationDoneShort?: string;
  displayCaloriesDoneShort?: string;
  displayMoveDoneShort?: string;
  /**
   * Goes first unless it is missing or 0; then `physicalActivitiesCounter` gives the count.
   */
  physicalActivitiesGroupedCounter?: number;
  physicalActivitiesCounter?: number;
  physicalActivities?: PlatformActivity[];
  physicalActivitiesGroups?: PlatformActivityGroup[];
  extData?: Record<string, string>;
  isAvailable?: boolean;
  workoutSessionStatus?: string;
  idCr?: IdCr;
  startedOn?: string;
  closedOn?: string;
}

/** "45" of "45 min". */
const numberIn = (text: string | undefined) => text?.trim().split(' ')[0];

/**
 * Sorts a copy, since `sort` would reorder the caller's own array; a missing list gives an empty
 * one.
 */
const byPosition = <Placed extends { position: number }>(list: Placed[] | undefined): Placed[] =>
  [...(list ?? [])].sort((a, b) => a.position - b.position);

/** The exercises in their order, with every group at its place among them. */
function mapWorkoutItems(session: PlatformSession): WorkoutItem[] {
  const activities = byPosition(session.physicalActivities);
  const groups = byPosition(session.physicalActivitiesGroups);
  // Without this set, the exercises of a group would show up a second time as lone items.
  const grouped = new Set(groups.flatMap(getGroupPositions).flat());
  const items = activities
    .filter(({ position }) => !grouped.has(position))
    .map((activity) => mapPhysicalActivityToWorkoutItem(activity));
  // Groups go in by rising position, so the index already allows for the groups before it. With
  // lone exercises at 1 and 8 and a group at position 2, two lone items are left and the group
  // lands at index 1, between them.
  for (const group of groups) items.splice(group.position - 1, 0, mapGroupToWorkoutItem(group, activities));
  return items;
}

/**
 * `||` rather than `??` lets an empty short text fall back to the long one. The numbers stay
 * strings, and the `done` values have no long text to turn to.
 */
export const mapTrainingProgramWorkoutSession = (session: PlatformSession): WorkoutSession => ({
  id: session.id,
  position: session.position,
  type: session.sessionType,
  name: session.displayName,
  duration: numberIn(session.displayDurationShort || session.displayDuration),
  calories: numberIn(session.displayCaloriesShort || session.displayCalories),
  glims: numberIn(session.displayMoveShort || session.displayMove),
  doneDuration: numberIn(session.displayDurationDoneShort),
  doneCalories: numberIn(session.displayCaloriesDoneShort),
  doneGlims: numberIn(session.displayMoveDoneShort),
  physicalActivitiesCount: session.physicalActivitiesGroupedCounter || session.physicalActivitiesCounter,
  workoutItems: mapWorkoutItems(session),
  extData: session.extData,
  isAvailable: session.isAvailable,
  inProgress: session.workoutSessionStatus === 'Current',
  idCr: session.idCr,
  startedOn: readApiDate(session.startedOn, dateFormats.apiDateTimeOffset),
  closedOn: readApiDate(session.closedOn, dateFormats.apiDate),
});

/**
 * An answer without a session gives undefined instead of an empty session.
 */
export const mapGetUserWorkoutSessionResponse = (answer: {
  workoutSession?: PlatformSession;
}): WorkoutSession | undefined =>
  answer.workoutSession && mapTrainingProgramWorkoutSession(answer.workoutSession);

export const mapGetPerformedWorkoutSessionByIdCrResponse = (
  session: PlatformSession,
): { workoutSession: WorkoutSession } => ({ workoutSession: mapTrainingProgramWorkoutSession(session) });
