/*
 * Shows the phases of an exercise as an accordion, with name, number and total duration in each
 * header and a table of sets inside. Every phase is a range within the one list of prescribed
 * steps, so both the duration and the table are worked out from a slice of it. The remaining props
 * pass through to the tables unchanged.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Timer from 'lucide-react-native/icons/timer';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Accordion } from '@/components/lists/Accordion';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityStepGroup } from '@/services/domain/workloads';
import { I18nService, t } from '@/services/I18nService';
import { getStepGroupsTargetTotal } from '@/services/training/workloadTotals';

import { StepsTable, type WorkloadsTableProps } from './StepsTable';

interface EditPhysicalActivityStepGroupsProps extends WorkloadsTableProps {
  stepGroups: PhysicalActivityStepGroup[];
}

/** The phases of an exercise, each with its sets. */
export function EditPhysicalActivityStepGroups({
  stepGroups,
  ...tableProps
}: EditPhysicalActivityStepGroupsProps) {
  // Starts empty, so all phases are closed at first.
  const [open, setOpen] = useState<number[]>([]);
  const { prescribed } = tableProps.physicalActivity;
  // Start and end count from 1 and both belong to the phase: 3 to 4 becomes slice(2, 4), the third
  // and fourth step. Without a prescription there are no steps.
  const stepsOf = ({ start, end }: PhysicalActivityStepGroup) =>
    prescribed?.steps.slice(start - 1, end) ?? [];
  // Adds up the target property over the steps of this phase only: sets of 4 and 4.5 minutes give
  // 8:30.
  const getDuration = (group: PhysicalActivityStepGroup) =>
    I18nService.formatDuration(
      getStepGroupsTargetTotal(prescribed?.target as PhysicalProperty, stepsOf(group)),
    );

  // The header counts phases from 1, but the table gets the index from 0. Its steps stand after
  // the spread props, so the slice is what counts.
  return (
    <Accordion
      sections={stepGroups}
      open={open}
      onChange={setOpen}
      framed
      renderHeader={(group, isOpen, index) => (
        <View style={styles.header}>
          {isOpen ? <ChevronUp size={24} /> : <ChevronDown size={24} />}
          <Typography variant="subtitlem" numberOfLines={2} style={[severalLines, styles.name]}>
            {t(texts.labelled, t(texts.phaseNumber, index + 1), group.name)}
          </Typography>
          <Timer size={20} />
          <Typography variant="subtitles">
            {getDuration(group)} {t(texts.min)}
          </Typography>
        </View>
      )}
      renderContent={(group, index) => (
        <View style={styles.content}>
          <StepsTable {...tableProps} steps={stepsOf(group)} stepGroupIndex={index} />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  name: { flex: 1 },
  content: { padding: 8 },
});
