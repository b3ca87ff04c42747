/*
 * Builds the list of exercise categories offered as filters and turns chosen ones into search
 * text. The categories come from the keys of one constant, which also give the translation keys
 * once lowercased. The search functions take the text typed so far and put missing tags before it,
 * so applying the same filter again does not repeat its tag.
 */
import { BodyMapMuscleGroup } from '@/services/domain/bodyMap';
import { ExerciseLibraryQuickFilter, QuickFilterTag, workoutItemTypes } from '@/services/domain/training';
import type { ValueOf } from '@/services/domain/tables';
import { t } from '@/services/I18nService';

type Category = keyof typeof ExerciseLibraryQuickFilter;

/** A category of exercises that one tap finds. */
export interface QuickFilterOption {
  value: Category;
  text: string;
  itemType: ValueOf<typeof workoutItemTypes>;
  /** The category can be narrowed down to one group of muscles. */
  hasBodyPartsSelector: boolean;
  /** Those groups, by name. */
  bodyMuscles: { type: BodyMapMuscleGroup; name: string; selected: boolean }[];
}

const withoutBodyParts: Category[] = ['Cardio', 'ClassAndSport', 'PhysicalActivityGroups'];

/**
 * Options follow the key order of the constant. `Class` is left out always, the groups only on
 * request.
 */
export function getExerciseLibraryQuickFilters(includeGroups = true): QuickFilterOption[] {
  // Built once and shared by the options that have a selector, so changing an entry's `selected`
  // in place would show in all of them.
  const muscles = Object.values(BodyMapMuscleGroup).map((type) => ({
    type,
    name: t(`muscle_${type.toLowerCase()}`),
    selected: false,
  }));
  return (Object.keys(ExerciseLibraryQuickFilter) as Category[])
    .filter((value) => value !== 'Class' && (includeGroups || value !== 'PhysicalActivityGroups'))
    .map((value) => {
      const hasBodyPartsSelector = !withoutBodyParts.includes(value);
      return {
        value,
        text: t(`training_exerciselibrary_filter_${value.toLowerCase()}`),
        itemType:
          value === 'PhysicalActivityGroups'
            ? workoutItemTypes.physicalActivityGroup
            : workoutItemTypes.physicalActivity,
        hasBodyPartsSelector,
        bodyMuscles: hasBodyPartsSelector ? muscles : [],
      };
    });
}

/** The platform finds a category by its tag in the search text: "#freeweight curl". */
export function getQuickFilterSearchText(text = '', category?: string): string {
  if (!category) return text;
  // A plain substring check, so "cardio bike" stays as it is for `cardio`. Trimming removes the
  // space left when the text is empty.
  return (text.includes(category) ? text : `#${category} ${text}`).trim();
}

export function getQuickFiltersSearchText(text = '', names: (keyof typeof QuickFilterTag)[] = []): string {
  if (!names.length) return text;
  // These tags carry their "#", so a bare word does not count: "#class run" with Cardio and Class
  // gains only "#cardio".
  const tags = names.map((name) => QuickFilterTag[name]).filter((tag) => !text.includes(tag));
  return [...tags, text].join(' ').trim();
}
