/*
 * Checks against the sandbox platform which request a search sends, and that paging stays complete
 * when a row stops matching while it is on display.
 */
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { everything, type PlanCriteria } from './planFilters';
import { favouritePlans, searchPlans } from './plans';

const platform = openPlatform();

test('the platform is asked for what is chosen, and for nothing where nothing is', async () => {
  const rows = searchPlans();
  const search = async (criteria: PlanCriteria) => {
    await rows.search(criteria);
    return platform.network.sentTo('SearchLibraryTrainingPlans').at(-1);
  };
  // What the requests here share: the first page of 20, limited to what the club has the equipment
  // for.
  const page = { from: 1, to: 20, onlyAvailableInMyClub: true };
  expect(await search(everything)).toEqual({ ...page, searchFilterText: '', onlyFavorites: false });
  // Chosen options are lists here, but duration and times per week go out as single values; the
  // goal stays a list.
  const chosen = {
    goal: ['Running'],
    trainingDuration: ['MoreThan60minutes'],
    timesPerWeek: ['FourPerWeek'],
  };
  expect(await search({ textFilter: 'half', onlyFavorites: false, chosen })).toEqual({
    ...page,
    searchFilterText: 'half',
    onlyFavorites: false,
    specificGoals: ['Running'],
    timeForWorkout: 'MoreThan60minutes',
    timesForWeek: 'FourPerWeek',
  });
  expect(rows.getCurrent().rows.map(({ displayName }) => displayName)).toEqual(['Half marathon']);
});

test('a favourite that is none any more stays in sight, and the next page misses none for it', async () => {
  const all = searchPlans();
  await all.search(everything);
  await all.fetchMore();
  // Two more than a page holds, so that the favourites need a second page.
  const ids = all
    .getCurrent()
    .rows.slice(0, 22)
    .map(({ id }) => id);
  await Promise.all(ids.map((id) => RepositoryService.markTrainingPlanAsFavorite(id, true)));

  const favourites = searchPlans();
  await favourites.search({ ...everything, onlyFavorites: true });
  const first = favourites.getCurrent().rows[0]!;
  favouritePlans.toggle(first);
  // The toggle isn't awaited, so this asks until the platform no longer has the plan as a
  // favourite.
  while (
    (await RepositoryService.getLibraryTrainingPlan(first.id, false, false)).data?.trainingPlan.isFavorite
  );
  // The platform now finds 21, and each has moved up by one. Asking from 21 on would skip the plan
  // that has moved to place 20.
  await favourites.fetchMore();
  expect(favourites.getCurrent().rows.map(({ id }) => id)).toEqual(ids);
});
