/*
 * Turns the text lists into the full library once, when the module loads, and offers two ways to
 * look an exercise up. Each line yields one exercise for every piece of equipment it names, and
 * ids are derived from equipment and name together. The two maps are built from the finished list
 * and hold the same objects as it does, so a change to an exercise shows everywhere. An unknown id
 * gives undefined, while an unknown key throws.
 */
import { knownRows } from '@/services/domain/testing/knownRows';

import { poseFor } from '../../pictures/exercises';
import { stableId } from '../random';
import { allEquipment, type Equipment, type EquipmentKey, type LoadKind } from './equipment';
import { activities, cardioExercises, heldExercises, roomCircuits, strengthExercises } from './exerciseNames';

/**
 * One movement on one piece of equipment: the bench press with a barbell and with dumbbells are
 * two exercises, each with its own id.
 */
export interface Exercise {
  /**
   * Made from the key alone, so changing the muscles or the difficulty keeps it, but renaming the
   * exercise does not.
   */
  id: string;
  /** "barbell/Bench press", by which plans name it. */
  key: string;
  shortName: string;
  /** Its equipment stands before it: "Barbell: Bench press". */
  name: string;
  equipment: Equipment;
  /**
   * Use this rather than the kind of the equipment, which the line may have overridden.
   */
  kind: LoadKind;
  /**
   * The order counts: the first muscle goes into the addresses of picture and video, and having
   * more than two can change the quality.
   */
  muscles: [main: string, ...others: string[]];
  movement: string;
  quality: string;
  /** From 1 to 3. */
  difficulty: number;
  creator: string;
  /**
   * True for classes and sport as well, but not for room circuits. Constraints use it to choose
   * between minutes and seconds for a duration.
   */
  isCardio: boolean;
  physicalActivityType: string;
  pictureUrl: string;
  /** Empty for classes and sport. */
  videoUrl: string;
  /** Names the room of a circuit. */
  extData: Record<string, string>;
}

/**
 * Kinds that are not listed, 'profile' among them, become 'Standard'.
 */
const types: Partial<Record<LoadKind, string>> = {
  phases: 'CardioAdvancedProfile',
  heartRate: 'CardioCPR',
  activity: 'Activity',
  roomCircuit: 'Tarvix',
};

const cardioKinds: LoadKind[] = ['cardio', 'profile', 'phases', 'heartRate', 'activity'];

/**
 * Both circuits refer to this one object, and so to the same room.
 */
const circuitRoom = { tarvixRoomId: stableId('circuit room'), tarvixRoomName: 'Circuit room' };

/**
 * The first rule that fits wins, so their order is part of the result. A bench press works three
 * muscles and is 'Power'; a chest press works two and is 'Strength'.
 */
function qualityOf(kind: LoadKind, movement: string, muscles: string[]): string {
  if (movement === 'Stretch') return 'Mobility';
  if (cardioKinds.includes(kind)) return 'Endurance';
  if (movement === 'Hold') return 'Stability';
  return movement === 'Locomotion' || muscles.length > 2 ? 'Power' : 'Strength';
}

/**
 * A line with four pieces of equipment, such as "Bench press", returns four exercises that share
 * one array of muscles.
 */
function readLine(line: string): Exercise[] {
  // Only some cardio lines have a sixth part; elsewhere kindText is undefined and the kind of the
  // equipment applies.
  const [shortName, muscleText, movement, difficulty, equipmentText, kindText] = knownRows(line.split(' | '));
  const muscles = knownRows(muscleText.split(' '));
  return (equipmentText.split(' ') as EquipmentKey[]).map((equipmentKey) => {
    const equipment = allEquipment[equipmentKey];
    const kind = (kindText as LoadKind | undefined) ?? equipment.kind;
    const key = `${equipmentKey}/${shortName}`;
    return {
      id: stableId(`exercise ${key}`),
      key,
      shortName,
      name: `${equipment.name}: ${shortName}`,
      equipment,
      kind,
      muscles,
      movement,
      quality: qualityOf(kind, movement, muscles),
      difficulty: Number(difficulty),
      creator: equipmentKey === 'rope' || equipmentKey === 'box' ? 'Facility' : 'Platform',
      isCardio: cardioKinds.includes(kind),
      physicalActivityType: types[kind] ?? 'Standard',
      videoUrl:
        kind === 'activity' ? '' : `/platform/videos/${poseFor(equipmentKey, movement, muscles[0])}.mp4`,
      pictureUrl: `/platform/pictures/exercise/${equipmentKey}-${movement}-${muscles[0]}-${shortName.replace(/[^a-z]+/gi, '-')}.png`,
      extData: kind === 'roomCircuit' ? circuitRoom : {},
    };
  });
}

/** The library and the circuits, the same for every facility. */
export const exercises: Exercise[] = [
  strengthExercises,
  heldExercises,
  cardioExercises,
  activities,
  roomCircuits,
]
  .flatMap((text) => text.trim().split('\n'))
  .flatMap(readLine);

/**
 * Should two lines ever give the same equipment and name, both would stay in the list, but the
 * maps would find only the later one.
 */
const byId = new Map(exercises.map((exercise) => [exercise.id, exercise]));
const byKey = new Map(exercises.map((exercise) => [exercise.key, exercise]));

export const findExercise = (id: string): Exercise | undefined => byId.get(id);

/**
 * For keys that are expected to exist: a wrong one stops with its name in the message instead of
 * passing undefined on. For ids that may be unknown there is findExercise.
 */
export function exerciseOf(key: string): Exercise {
  const exercise = byKey.get(key);
  if (!exercise) throw new Error(`No exercise ${key}`);
  return exercise;
}
