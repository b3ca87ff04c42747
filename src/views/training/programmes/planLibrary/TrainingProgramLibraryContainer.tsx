import { useMemo, useState } from 'react';
import { View } from 'react-native';

import { LibraryList } from '@/components/lists/LibraryList';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import type { FoundTrainingPlan } from '@/services/domain/trainingPrograms';
import { usePagedRows } from '@/services/lists/usePagedRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { useRecord } from '@/services/records/useRecord';

import { everything, loadFilterOptions, type PlanCriteria } from './planFilters';
import { searchPlans } from './plans';
import { TrainingProgramLibraryHeader } from './TrainingProgramLibraryHeader';
import { TrainingProgramListItem } from './TrainingProgramListItem';

/** The training plans of the facility, one of which is looked for to be given to a member. */
export function TrainingProgramLibraryContainer({
  route,
}: ScreenProps<MainRoutes, 'trainingprogramlibrary'>) {
  const { userId, showOverwriteWarning } = route.params;
  const [criteria, setCriteria] = useState(everything);
  const [rows] = useState(searchPlans);
  const view = usePagedRows(rows, () => void rows.search(criteria));
  const options = useRecord('filters of the training plans', loadFilterOptions);

  const look = (search: (criteria: PlanCriteria) => unknown) => (changed: PlanCriteria) => {
    setCriteria(changed);
    void search(changed);
  };

  const renderItem = useMemo(() => {
    const open = ({ id }: FoundTrainingPlan) =>
      NavigationService.goToTrainingProgramAssign(id, userId, showOverwriteWarning);
    return ({ item }: { item: FoundTrainingPlan }) => (
      <TrainingProgramListItem plan={item} onSelected={open} />
    );
  }, [userId, showOverwriteWarning]);

  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundPaper]}>
      <TrainingProgramLibraryHeader
        criteria={criteria}
        options={options}
        onChange={look(rows.search)}
        onChangeSoon={look(rows.searchSoon)}
      />
      <LibraryList view={view} renderItem={renderItem} />
    </View>
  );
}
