import type { IconDrawing } from '@/assets/icons/IconDrawing';

import type { ValueOf } from './tables';
import type { AdvancedFilterId, QuickFilterTag, TrainingLibraryItemType, workoutItemTypes } from './training';

/** An entry of the exercise library. */
export interface TrainingLibraryItem {
  id: string;
  type: TrainingLibraryItemType;
  title: string;
  subtitle?: string;
  pictureUrl?: string;
  videoUrl?: string;
  isCardio?: boolean;
  isClass?: boolean;
  isActivity?: boolean;
  /** In this facility. */
  isAvailable?: boolean;
  isFavorite?: boolean;
  extData?: Record<string, string>;
  /** In place of a picture, on groups that are yet to be filled. */
  ImageComponent?: IconDrawing;
}

export interface AdvancedFilter {
  /** The value that the search sends. */
  id: string;
  name: string;
  /** The section it belongs to. */
  parent: AdvancedFilterId;
}

export interface AdvancedFilterSection {
  id: AdvancedFilterId;
  name: string;
  filters: AdvancedFilter[];
}

export interface TrainingLibrarySearch {
  /** The search text. */
  name?: string;
  type: ValueOf<typeof workoutItemTypes>;
  /** Of the page, both included, from 1. */
  from: number;
  to: number;
  sortField?: string;
  sortOrder?: string;
  onlyAvailable?: boolean;
  physicalActivityFilters?: {
    quickFilters?: (keyof typeof QuickFilterTag)[];
    muscles?: string[];
    equipmentTypes?: string[];
    physicalActivityQualities?: string[];
    physicalActivityMovementTypes?: string[];
    difficultyLevels?: string[];
    physicalActivityCreators?: string[];
    type?: string;
  };
  circuitFilters?: { showSequences?: boolean };
}
