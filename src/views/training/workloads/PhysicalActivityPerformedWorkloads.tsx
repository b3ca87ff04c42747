/*
 * Shows the result of one exercise in one of several forms, depending on its data. With rounds it
 * lists them all, or only the one asked for; without rounds it shows a table of the sets, or the
 * first set alone during a round. Values of the whole exercise and the way it was done stand
 * above. The tags of effort and notes share one sheet, which opens with the text of the tag that
 * was pressed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { BottomModalText } from '@/components/sheets/BottomModalText';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { PhysicalActivityStatus } from '@/services/domain/training';
import type { PerformedProperty, PerformedWorkloads } from '@/services/domain/workloads';
import { t } from '@/services/I18nService';

import { LabelledText } from './LabelledText';
import { PhysicalActivityPerformedProperty } from './PhysicalActivityPerformedProperty';
import { PhysicalActivityPerformedWorkloadsSteps } from './PhysicalActivityPerformedWorkloadsSteps';
import { RoundBand } from './RoundBand';
import { RPENotesTag } from './RPENotesTag';

export interface PhysicalActivityPerformedWorkloadsProps {
  performed?: PerformedWorkloads;
  /** All rounds were prescribed alike. */
  equalRoundsWorkloads?: boolean;
  /** Only this round, from 0. */
  inProgressRoundIndex?: number;
  /** How hard the exercise was, and its notes, stand on top. */
  showRPE?: boolean;
  isCardio?: boolean;
  /** On a card of a screen that lies on its side. */
  horizontal?: boolean;
}

/** What a member did in one exercise, beside what was prescribed. */
export function PhysicalActivityPerformedWorkloads({
  performed,
  equalRoundsWorkloads = false,
  inProgressRoundIndex,
  showRPE = false,
  isCardio,
  horizontal = false,
}: PhysicalActivityPerformedWorkloadsProps) {
  // Holds the text of the notes that are open; undefined means that the sheet is closed. The hook
  // has to stay above the early return, since React needs the same hooks at every drawing.
  const [openNotes, setOpenNotes] = useState<string>();
  if (!performed) return <NotPerformed />;

  const { rounds = [], steps, strategy, executionMode } = performed;
  // Takes the exercise or a single round, as both carry RPE and notes. The tag hands its notes
  // straight to setOpenNotes.
  const renderTag = ({ RPE, notes }: Pick<PerformedWorkloads, 'RPE' | 'notes'>) => (
    <RPENotesTag RPE={RPE} notes={notes} style={LayoutStyles.alignSelfStart} onPress={setOpenNotes} />
  );
  const renderValues = (properties: PerformedProperty[]) => (
    <View style={styles.grid}>
      {properties.map((property) => (
        <PhysicalActivityPerformedProperty
          key={property.id}
          property={property}
          variant="full"
          isCardio={isCardio}
          style={styles.third}
        />
      ))}
    </View>
  );

  // Without rounds these are the exercise's own values. With rounds that were prescribed alike,
  // the first one speaks for all; with other rounds, or an empty list of them, nothing is shown
  // here.
  const overall = !performed.rounds
    ? performed.properties
    : (equalRoundsWorkloads && rounds[0]?.properties) || [];

  // The tag of the whole exercise appears only without rounds, as each listed round has its own. A
  // round that was added counts as performed even when it is not done. A single round is drawn
  // without asking whether it is done, and an index without a round draws nothing. The double
  // negation before the first set's length matters: a bare 0 outside a text makes React Native
  // fail.
  return (
    <View style={styles.column}>
      {showRPE && !rounds.length && renderTag(performed)}
      {(!!strategy || !!executionMode) && (
        <View style={[styles.lines, horizontal && LayoutStyles.horizontalSpacing]}>
          {!!strategy && <LabelledText label={t(texts.executionMode)} value={performed.strategyName} />}
          {!!executionMode && (
            <LabelledText label={t(texts.resistance)} value={performed.executionModeName} />
          )}
        </View>
      )}
      {!!overall.length && renderValues(overall)}
      {rounds.length
        ? inProgressRoundIndex === undefined
          ? rounds.map((round, index) => (
              <View key={round.id} style={styles.column}>
                <RoundBand index={index} />
                {renderTag(round)}
                {round.done || round.status === PhysicalActivityStatus.Added ? (
                  renderValues(round.properties.filter(({ isExerciseProperty }) => !isExerciseProperty))
                ) : (
                  <NotPerformed />
                )}
              </View>
            ))
          : rounds[inProgressRoundIndex] && renderValues(rounds[inProgressRoundIndex].properties)
        : !!steps[0]?.properties.length &&
          (inProgressRoundIndex === undefined ? (
            <PhysicalActivityPerformedWorkloadsSteps steps={steps} isCardio={isCardio} />
          ) : (
            renderValues(steps[0].properties)
          ))}
      <BottomModalText
        title={t(texts.notes)}
        open={openNotes !== undefined}
        value={openNotes}
        onClose={() => setOpenNotes(undefined)}
      />
    </View>
  );
}

/**
 * Used for the whole exercise as well as for a single round that was left out.
 */
const NotPerformed = () => (
  <Typography color="textSecondary" center style={severalLines}>
    {t(texts.notPerformed)}
  </Typography>
);

/**
 * Three cells of 33.3% stay just under the full width, so a fourth value starts the next line.
 */
const styles = StyleSheet.create({
  column: { gap: 16 },
  lines: { gap: 4 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
  third: { width: '33.3%' },
});
