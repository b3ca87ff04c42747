/*
 * Takes the effort and the notes out of a performance and passes them to the tag, with a tap that
 * opens those notes.
 */
import type { StyleProp, ViewStyle } from 'react-native';

import type { PhysicalActivityHistoryItem } from '@/services/domain/trainingHistory';
import { RPENotesTag } from '@/views/training/workloads/RPENotesTag';

interface PerformanceTagProps {
  performance: PhysicalActivityHistoryItem;
  style?: StyleProp<ViewStyle>;
  onOpenNotes: (notes: string) => void;
}

/** How hard it was; a tap shows the notes, if there are any. */
export function PerformanceTag({ performance: { performed }, style, onOpenNotes }: PerformanceTagProps) {
  // Results may be absent; both values are then undefined.
  const { RPE, notes } = performed ?? {};
  // Empty notes count as none: no handler is passed.
  return (
    <RPENotesTag
      RPE={RPE}
      notes={notes}
      style={style}
      onPress={notes ? () => onOpenNotes(notes) : undefined}
    />
  );
}
