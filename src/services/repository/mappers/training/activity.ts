/*
 * Turns a platform activity into the app's exercise, and such an exercise into an entry of the
 * session's list. mapPhysicalActivity maps the prescription first and hands it to the performance
 * mapper, which needs it for comparison. mapPhysicalActivityToWorkoutItem then wraps the result
 * and judges from both whether the exercise was done differently.
 */
import { PhysicalActivityStatus, WorkoutItemKind } from '@/services/domain/training';
import type { PhysicalActivity, WorkoutItem } from '@/services/domain/workouts';
import { isDone, isPerformedPhysicalActivityDoneDifferently } from '@/services/training/performedResults';
import { getPhysicalActivityDefaultRepsDuration } from '@/services/training/timers';

import { mapPerformedPhysicalActivity } from './performance';
import { mapPrescribedPhysicalActivity } from './prescription';
import type { PlatformActivity } from './records';

/** "Interval run" of "Treadmill: Interval run": the equipment is shown beside it. */
export function getPhysicalActivityShortName(name?: string, equipmentName?: string): string {
  // Without equipment this would read "undefined: ", which is why the next line tests
  // equipmentName before using it.
  const prefix = `${equipmentName}: `;
  // For "Treadmill: Interval run" the prefix has 11 characters, and "Interval run" remains. A name
  // without the prefix stays whole, and a missing one becomes empty text.
  return equipmentName && name?.startsWith(prefix) ? name.slice(prefix.length) : (name ?? '');
}

/** One exercise at one position of a session. */
export function mapPhysicalActivity(activity: PlatformActivity): PhysicalActivity {
  const { isCardio, equipmentName } = activity;
  const prescription = activity.displayPrescibedPhysicalActivity;
  // Must come before the performance, which is read against it. Its target wins over the
  // activity's targetType, which steps in when the prescription is missing or names no target.
  const prescribed = mapPrescribedPhysicalActivity(prescription, activity.physicalActivityType);
  // Mind the two kinds of notes: those of the activity become the instructions, those of the
  // performance become the notes.
  return {
    id: activity.physicalActivityId,
    name: getPhysicalActivityShortName(
      activity.physicalActivityShortName || activity.physicalActivityName,
      equipmentName,
    ),
    equipmentName,
    equipmentType: activity.equipmentType,
    pictureUrl: activity.pictureUrl?.replace('_large_big', '_large'),
    videoUrl: activity.videoUrl?.replace('.f4v', '.mp4'),
    isCardio,
    type: activity.physicalActivityType,
    notes: activity.performedPhysicalActivity?.notes,
    instructions: activity.notes,
    status: activity.status,
    prescribed,
    performed: mapPerformedPhysicalActivity(activity.performedPhysicalActivity, {
      prescribed,
      isCardio,
      target: prescribed?.target || activity.targetType,
      strategy: activity.strategy,
      executionMode: activity.executionMode,
    }),
    maxSteps: activity.maxStep,
    minSteps: activity.minStep,
    equalRoundsWorkloads: activity.equalRoundsWorkloads,
    extData: activity.extData,
    defaultRepsDuration: getPhysicalActivityDefaultRepsDuration(activity.extData),
    isAvailable: activity.isAvailable,
    analytics: activity.analitics,
    position: activity.position,
    stepPropertyName: prescription?.stepPropertyName,
  };
}

/** An entry of the session for an exercise that belongs to no group; `exercise` is how it was mapped. */
export function mapPhysicalActivityToWorkoutItem(
  activity: PlatformActivity,
  exercise = mapPhysicalActivity(activity),
): WorkoutItem {
  // The default exercise is mapped only when the caller passes none. Whoever has mapped the
  // activity already should hand over that result, so that both share one object.
  const { extData, status } = activity;
  const { performed, prescribed, isCardio } = exercise;
  // Both the room's id and its name are needed; with one of them the entry stays an ordinary
  // exercise.
  const isTarvix = extData?.tarvixRoomId && extData.tarvixRoomName;
  // The position serves as the id, as text: position 3 gives "3".
  return {
    id: String(activity.position),
    title: getPhysicalActivityShortName(activity.physicalActivityShortName, activity.equipmentName),
    subtitle: activity.equipmentName,
    pictureUrl: activity.pictureUrl,
    type: isTarvix ? WorkoutItemKind.Tarvix : WorkoutItemKind.PhysicalActivity,
    physicalActivities: [exercise],
    done: isDone(status),
    doneDifferently: isPerformedPhysicalActivityDoneDifferently(performed, prescribed, undefined, isCardio),
    added: status === PhysicalActivityStatus.Added,
    isAvailable: activity.isAvailable,
  };
}
