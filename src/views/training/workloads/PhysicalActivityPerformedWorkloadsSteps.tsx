import { Dimensions, ScrollView, View } from 'react-native';

import type { PerformedStep, PhysicalActivityConstraint } from '@/services/domain/workloads';
import { mapWorkoutItemsHeaderProperties } from '@/services/training/workloadColumns';

import { EditPhysicalActivityPropertiesHeader } from './EditPhysicalActivityPropertiesHeader';
import { PhysicalActivityPerformedPropertiesRow } from './PhysicalActivityPerformedPropertiesRow';

/** Four columns fill the screen; more of them scroll sideways. */
const MOST_COLUMNS = 4;
const columnWidth = Dimensions.get('window').width / MOST_COLUMNS;

export interface PhysicalActivityPerformedWorkloadsStepsProps {
  steps: PerformedStep[];
  constraints: PhysicalActivityConstraint[];
  isCardio?: boolean;
}

/** The table of the sets that were performed. */
export function PhysicalActivityPerformedWorkloadsSteps({
  steps,
  constraints,
  isCardio,
}: PhysicalActivityPerformedWorkloadsStepsProps) {
  const columns = steps[0]?.properties ?? [];
  const table = (
    <View>
      <EditPhysicalActivityPropertiesHeader
        items={mapWorkoutItemsHeaderProperties(columns, constraints)}
        itemWidth={columnWidth}
        showActionPlaceholder
      />
      {steps.map((step) => (
        <PhysicalActivityPerformedPropertiesRow
          key={step.id}
          properties={step.properties}
          done={step.done}
          isCardio={isCardio}
          itemWidth={columnWidth}
        />
      ))}
    </View>
  );
  return columns.length > MOST_COLUMNS ? <ScrollView horizontal>{table}</ScrollView> : table;
}
