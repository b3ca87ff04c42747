import { createElement } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { Gradient } from '@/components/pictures/Gradient';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { WorkoutGroupType } from '@/services/domain/training';
import { getWorkoutItemGroupImage } from '@/services/training/customGroups';

export interface WorkoutItemGroupImageProps {
  type: WorkoutGroupType;
  /** Size and corners. */
  style?: StyleProp<ViewStyle>;
}

const known: string[] = Object.values(WorkoutGroupType);

/** The picture of a circuit, a super set or a sequence. */
export function WorkoutItemGroupImage({ type, style }: WorkoutItemGroupImageProps) {
  const { start, end } = Theme.primary.gradient;
  return (
    <View style={[LayoutStyles.contentCenter, LayoutStyles.overflowHidden, style]}>
      <Gradient start={start} end={end} angle={45} />
      {known.includes(type) && (
        // A browser draws a bare icon below the gradient
        <View>{createElement(getWorkoutItemGroupImage(type), { size: 40, color: Theme.text.contrast })}</View>
      )}
    </View>
  );
}
