/*
 * Shows one performance as a heading that folds its workloads in and out. Whether it is open is
 * decided by the parent: a tap only reports the performance, and the new state comes back through
 * isOpen. That is how the list can keep a single section open.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { Pressable, StyleSheet, View } from 'react-native';

import { Divider } from '@/components/page/Divider';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import type { PhysicalActivityHistoryItem } from '@/services/domain/trainingHistory';
import { PhysicalActivityPerformedWorkloads } from '@/views/training/workloads/PhysicalActivityPerformedWorkloads';
import { RPENotesTag } from '@/views/training/workloads/RPENotesTag';

import { PerformanceHeading } from './PerformanceHeading';

interface PerformanceSectionProps {
  performance: PhysicalActivityHistoryItem;
  isCardio?: boolean;
  isOpen: boolean;
  /**
   * Gets the performance, so that one function serves all sections.
   */
  onToggle: (performance: PhysicalActivityHistoryItem) => void;
  onOpenNotes: (notes: string) => void;
}

/** One time that the exercise was done: a tap on its heading shows what exactly. */
export function PerformanceSection(props: PerformanceSectionProps) {
  const { performance, isCardio, isOpen, onToggle, onOpenNotes } = props;
  const { performed } = performance;
  // The tag stands outside the pressable heading, so its own tap doesn't fold the section, and it
  // shows in both states. The workloads are mounted only while open, which keeps a long list
  // light.
  return (
    <View style={LayoutStyles.horizontalSpacing}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => onToggle(performance)}
        style={styles.heading}
      >
        <View style={LayoutStyles.fullflex}>
          <PerformanceHeading performance={performance} />
        </View>
        <View collapsable={false} style={isOpen && LayoutStyles.rotate180}>
          <ChevronDown size={24} color={Theme.text.primary} />
        </View>
      </Pressable>
      <RPENotesTag RPE={performed?.RPE} notes={performed?.notes} style={styles.tag} onPress={onOpenNotes} />
      {isOpen && (
        <View style={styles.content}>
          <PhysicalActivityPerformedWorkloads performed={performed} isCardio={isCardio} />
        </View>
      )}
      <Divider />
    </View>
  );
}

/**
 * The minimum height keeps the heading easy to hit even when it has no date line.
 */
const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 64, paddingVertical: 12 },
  tag: { alignSelf: 'flex-start', marginBottom: 16 },
  content: { paddingBottom: 16 },
});
