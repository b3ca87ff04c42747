/*
 * Supplies an icon for a kind of exercise group, and library entries for groups that have no
 * exercises yet. One factory is called three times while the module loads, and each getter it
 * returns builds a fresh entry at every call, with the icon from the same lookup that other
 * callers use.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import ListOrdered from 'lucide-react-native/icons/list-ordered';
import Repeat from 'lucide-react-native/icons/repeat';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import { CustomGroupId, TrainingLibraryItemType, WorkoutGroupType } from '@/services/domain/training';
import { t } from '@/services/I18nService';

/**
 * Keyed by plain strings and partial, so a lookup may give undefined and the fallback to Repeat
 * stays necessary.
 */
const images: Partial<Record<string, IconDrawing>> = {
  [WorkoutGroupType.Circuit]: Repeat,
  [WorkoutGroupType.Superset]: ArrowLeftRight,
  [WorkoutGroupType.Sequence]: ListOrdered,
};

/** The platform has other kinds too: they look like circuits. */
export const getWorkoutItemGroupImage = (type: string): IconDrawing => images[type] ?? Repeat;

/** A group that is yet to be filled, among the entries of the exercise library. */
const makeCustomGroup = (id: string, type: TrainingLibraryItemType, group: WorkoutGroupType) => {
  // Ends both text keys: "Circuit" gives training_physicalactivitygroup_customname_circuit, so a
  // further kind needs both texts.
  const name = group.toLowerCase();
  // Texts are looked up when the getter runs, not at import.
  return (): TrainingLibraryItem => ({
    id,
    type,
    title: t(`training_physicalactivitygroup_customname_${name}`),
    subtitle: t(`training_physicalactivitygroup_name_${name}`),
    isCardio: false,
    isClass: false,
    isActivity: false,
    isAvailable: true,
    ImageComponent: getWorkoutItemGroupImage(group),
  });
};

export const getCustomCircuit = makeCustomGroup(
  CustomGroupId.Circuit,
  TrainingLibraryItemType.Circuit,
  WorkoutGroupType.Circuit,
);
export const getCustomSuperSet = makeCustomGroup(
  CustomGroupId.SuperSet,
  TrainingLibraryItemType.Superset,
  WorkoutGroupType.Superset,
);
export const getCustomSequence = makeCustomGroup(
  CustomGroupId.Sequence,
  TrainingLibraryItemType.Sequence,
  WorkoutGroupType.Sequence,
);
