/*
 * Serves the exercise library of the training area: a search, the choices its filters offer, and
 * the marking of favourites. A search narrows the shared exercise list by the query, sorts what is
 * left and cuts a page from it, and then adds what depends on the caller, namely availability in
 * the facility and the account's favourites. The filter choices come partly from the exercises
 * themselves and partly from the fixed tables below. Usage counts are worked out anew from the
 * members' current programmes on each search.
 */
import type { Call } from '../../http/Call';
import { page } from '../../http/page';
import { refuse } from '../../http/Refusal';
import type { Area } from '../../http/Router';
import { exercises, findExercise, type Exercise } from '../../world/training/exercises';
import { expertiseLevels } from '../../world/training/goals';
import { fold } from '../contacts';
import { isAvailableIn } from './records';

/**
 * The keys are what a search compares with an exercise's creator; the values are for display.
 */
const creators: Record<string, string> = { Platform: 'Kelvora', Facility: 'My facility' };

const bodyParts: Record<string, string[]> = {
  Chest: ['Pectorals'],
  Back: ['LateralsBack', 'LowerBack', 'Paravertebrals', 'Trapezius'],
  Arms: ['Biceps', 'Triceps', 'Forearms'],
  Shoulders: ['Deltoids', 'RotatorCuff'],
  Core: ['Abdominals', 'Oblique'],
  Legs: ['Quadriceps', 'Hamstrings', 'Gluteus', 'Adductors', 'Calves', 'IleoPsoas'],
};

/**
 * A muscle without an entry here is shown by its type: "Biceps" stays "Biceps", while "IleoPsoas"
 * becomes "Hip flexors".
 */
const muscleNames: Record<string, string> = {
  LateralsBack: 'Upper back',
  LowerBack: 'Lower back',
  RotatorCuff: 'Rotator cuff',
  IleoPsoas: 'Hip flexors',
};

/**
 * Keeps the order of first appearance. Objects count as equal only when they are the same object,
 * not when their contents match.
 */
const distinct = <Value>(values: Value[]) => [...new Set(values)];

/** Circuits of a room are found by their type only. */
const isSingle = ({ kind }: Exercise) => kind !== 'roomCircuit';

function searchFilters() {
  // This relies on exercises sharing one equipment object: two equal copies would be listed twice
  // under their group. Room circuits are left out here, so equipment that only they use is not
  // offered as a filter.
  const equipment = distinct(exercises.filter(isSingle).map((one) => one.equipment));
  return {
    equipmentGroupFilter: {
      equipmentGroupItems: distinct(equipment.map(({ group }) => group)).map((group) => ({
        equipmentGroupName: group,
        equipmentTypeList: equipment
          .filter((one) => one.group === group)
          .map(({ type, name }) => ({ equipmentType: type, equipmentTypeName: name })),
      })),
    },
    physicalActivityQualityFilter: distinct(exercises.map(({ quality }) => quality)).map((quality) => ({
      physicalActivityQualityType: quality,
      physicalActivityQualityName: quality,
    })),
    physicalActivityEndUserBodyPartFilter: Object.entries(bodyParts).map(
      ([endUserBodyPartName, muscles]) => ({
        endUserBodyPartName,
        muscles: muscles.map((muscleType) => ({
          muscleType,
          muscleName: muscleNames[muscleType] ?? muscleType,
        })),
      }),
    ),
    physicalActivityMovementTypeFilter: distinct(exercises.map(({ movement }) => movement)).map(
      (movement) => ({
        movementType: movement,
        movementTypeName: movement,
      }),
    ),
    physicalActivityDifficultyLevelFilter: expertiseLevels.map((level) => ({
      physicalActivityDifficultyLevelType: level,
      physicalActivityDifficultyLevelName: level,
    })),
    physicalActivityCreators: Object.entries(creators).map(([physicalActivityCreatorType, name]) => ({
      physicalActivityCreatorType,
      name,
    })),
  };
}

/** A word behind "#" names a category, or a type of equipment: "#classandsport" has both "#class" and "#sport". */
function hasText({ shortName, equipment }: Exercise, text: string): boolean {
  const name = fold(`${shortName} ${equipment.name}`);
  const tags = [equipment.category, equipment.type.toLowerCase()].map((tag) => `#${tag}`);
  // Every word has to match, in whatever order. An empty text splits into one empty word, which
  // each name includes, so it filters nothing out.
  return fold(text)
    .split(/\s+/)
    .every((word) => (word.startsWith('#') ? tags.includes(word) : name.includes(word)));
}

/** How many members have it in their programmes. */
function countUses({ world }: Call): Map<string, number> {
  const uses = new Map<string, number>();
  for (const { sessions } of world.training.programmes.values()) {
    // The set makes an exercise count once per member, however many sessions repeat it. An
    // exercise in three sessions of one member and one session of another has 2 uses, not 4.
    const ids = sessions.flatMap((session) => session.exercises.map((one) => one.physicalActivityId));
    for (const id of new Set(ids)) uses.set(id, (uses.get(id) ?? 0) + 1);
  }
  return uses;
}

function searchExercises(call: Call) {
  const { query, facility, account, world } = call;
  // A filter that is missing or empty lets every exercise through. Otherwise one shared value is
  // enough, so the choices within a filter widen the result while separate filters narrow it.
  const matches = (name: string, values: string[]) => {
    const wanted = query.texts(name);
    return wanted.length === 0 || values.some((value) => wanted.includes(value));
  };
  const text = (query.optionalText('searchFilterText') ?? '').trim();
  // Room circuits stay hidden unless the query has physicalActivityTypes. Difficulty counts from 1
  // while the list of levels counts from 0: difficulty 2 gives slice(1, 2), the second level. A
  // difficulty beyond the list gives an empty slice, which matches no level asked for.
  const found = exercises.filter(
    (one) =>
      (query.has('physicalActivityTypes') || isSingle(one)) &&
      matches('physicalActivityTypes', [one.physicalActivityType]) &&
      hasText(one, text) &&
      matches('muscles', one.muscles) &&
      matches('equipmentTypes', [one.equipment.type]) &&
      matches('physicalActivityQualities', [one.quality]) &&
      matches('physicalActivityMovementTypes', [one.movement]) &&
      matches('difficultyLevels', expertiseLevels.slice(one.difficulty - 1, one.difficulty)) &&
      matches('physicalActivityCreators', [one.creator]) &&
      matches('physicalActivityType', [one.physicalActivityType]) &&
      (!query.flag('onlyAvailableInMyClub') || isAvailableIn(one, facility.url)),
  );
  const uses = countUses(call);
  const direction = query.optionalText('sortOrder') === 'desc' ? -1 : 1;
  const byUse = query.optionalText('sortField') === 'sortByMostUsed';
  const compareNames = (a: Exercise, b: Exercise) =>
    a.shortName.localeCompare(b.shortName) || a.equipment.name.localeCompare(b.equipment.name);
  // The filter has made a new array, so sorting in place leaves the shared list in its order. With
  // equal uses the difference is 0 and the names decide, from A to Z even when the uses run
  // downwards.
  found.sort((a, b) =>
    byUse
      ? direction * ((uses.get(a.id) ?? 0) - (uses.get(b.id) ?? 0)) || compareNames(a, b)
      : direction * compareNames(a, b),
  );
  // Paging comes after sorting, or each page would be ordered only within itself.
  const { items, totalCount } = page(found, query);
  return {
    items: items.map((one) => ({
      id: one.id,
      shortName: one.shortName,
      equipmentName: one.equipment.name,
      pictureUrl: one.pictureUrl,
      videoUrl: one.videoUrl,
      isCardio: one.isCardio,
      isAvailableInFacility: isAvailableIn(one, facility.url),
      isFavorite: world.training.isFavourite(account.id, one.id),
      extData: one.extData,
    })),
    totalCount,
  };
}

export const exerciseLibraryArea: Area = {
  'GET workout/v2/pro/facility/SearchPhysicalActivities': searchExercises,
  'POST general/{fu}/Training/Application/{app}/GetPhysicalActivitiesSearchFilters': searchFilters,
  'POST general/{fu}/Training/User/{userId}/MarkPhysicalActivityAsFavorite': ({ world, account, body }) => {
    // The lookup comes first so that an unknown id is refused and never stored as a favourite.
    const exercise = findExercise(body.text('physicalActivityId'));
    if (!exercise) throw refuse.notFound('Exercise');
    world.training.markFavourite(account.id, exercise.id, body.flag('makeFavorite'));
  },
};
