/*
 * Lets the user search the library of plans and opens the chosen one for assignment to the member.
 * The criteria live here as state; a change from the filters updates them and starts a search on
 * the rows, which the list shows page by page. The filter options load separately, so the list
 * doesn't wait for them.
 */
import { useCallback, useState } from 'react';
import { View } from 'react-native';

import { LibraryList } from '@/components/lists/LibraryList';
import { Header } from '@/components/page/Header';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import type { FoundTrainingPlan } from '@/services/domain/trainingPrograms';
import { t } from '@/services/I18nService';
import { usePagedRows } from '@/services/lists/usePagedRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { usePart } from '@/services/records/useRecord';

import { everything, loadFilterOptions, type PlanCriteria } from './planFilters';
import { searchPlans } from './plans';
import { TrainingProgramLibraryFilters } from './TrainingProgramLibraryFilters';
import { TrainingProgramListItem } from './TrainingProgramListItem';

/** The training plans of the facility, one of which is looked for to be given to a member. */
export function TrainingProgramLibraryContainer({
  route,
}: ScreenProps<MainRoutes, 'trainingprogramlibrary'>) {
  const { userId, showOverwriteWarning } = route.params;
  const [criteria, setCriteria] = useState(everything);
  // The function itself is passed, so React calls it once at mounting and the screen keeps its own
  // rows.
  const [rows] = useState(searchPlans);
  // The callback searches with the criteria of the current render.
  const view = usePagedRows(rows, () => void rows.search(criteria));
  const { data: options } = usePart('filters of the training plans', loadFilterOptions);

  // The search gets the changed criteria directly, because the state in this closure still holds
  // the old ones until the next render. Serves both the immediate and the delayed search.
  const look = (search: (criteria: PlanCriteria) => unknown) => (changed: PlanCriteria) => {
    setCriteria(changed);
    void search(changed);
  };

  // Keeps its identity while the criteria change, and so does renderItem, which depends on it.
  const open = useCallback(
    ({ id }: FoundTrainingPlan) =>
      NavigationService.goToTrainingProgramAssign(id, userId, showOverwriteWarning),
    [userId, showOverwriteWarning],
  );
  const renderItem = useCallback(
    ({ item }: { item: FoundTrainingPlan }) => <TrainingProgramListItem plan={item} onSelected={open} />,
    [open],
  );

  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundPaper]}>
      <Header showBackButton title={t(texts.fromLibrary)} />
      <TrainingProgramLibraryFilters
        criteria={criteria}
        options={options}
        onChange={look(rows.search)}
        onChangeSoon={look(rows.searchSoon)}
      />
      <LibraryList view={view} renderItem={renderItem} />
    </View>
  );
}
