/*
 * Draws a row of values for each round of an exercise, or for a single round picked by its index.
 * The first shown round decides the column titles and whether the heart rate limit is passed on,
 * and the rows share both. Nothing is changed here: each row is handed `changeRoundValue` to build
 * a change and `onChange` to report it.
 */
import { StyleSheet, View } from 'react-native';

import { isPhysicalActivityDoneAtRound } from '@/services/training/rounds';
import { mapWorkoutItemsHeaderProperties } from '@/services/training/workloadColumns';

import { changeRoundValue } from './changeWorkloads';
import { EditPhysicalActivityPropertiesHeader } from './EditPhysicalActivityPropertiesHeader';
import { EditPhysicalActivityPropertiesRow } from './EditPhysicalActivityPropertiesRow';
import { RoundBand } from './RoundBand';
import { getMaxHrOfColumn, type WorkloadsTableProps } from './StepsTable';

interface RoundsTableProps extends WorkloadsTableProps {
  /** Only this one, from 0; without it all. */
  roundIndex?: number;
}

/** What an exercise of a group is to be in each round. */
export function RoundsTable({
  physicalActivity,
  roundIndex,
  inProgress,
  editable,
  maxHr,
  onChange,
}: RoundsTableProps) {
  const { prescribed, performed } = physicalActivity;
  const rounds = prescribed?.rounds ?? [];
  // An index past the end gives an empty list rather than an error, and the check on `first` below
  // then draws nothing. With 3 rounds, index 2 gives the last one and index 3 none.
  const shown = roundIndex === undefined ? rounds : rounds.slice(roundIndex, roundIndex + 1);
  const [first] = shown;
  if (!prescribed || !first) return null;

  const maxHrOfColumn = getMaxHrOfColumn(physicalActivity, shown, maxHr);
  const header = (
    <EditPhysicalActivityPropertiesHeader
      items={mapWorkoutItemsHeaderProperties(first.properties, prescribed.constraints)}
      maxHr={maxHrOfColumn}
    />
  );
  // A single round is locked as soon as that round is done; the whole table only once the exercise
  // has been performed.
  const isDone =
    roundIndex === undefined ? !!performed : isPhysicalActivityDoneAtRound(physicalActivity, roundIndex);
  // While the workout runs, the header stands once above the rows and there are no bands.
  // Otherwise each round repeats the header beneath its own band.
  return (
    <View style={inProgress ? styles.column : styles.rounds}>
      {inProgress && header}
      {shown.map((round, position) => (
        <View key={round.id} style={styles.column}>
          {!inProgress && (
            <>
              <RoundBand index={position} />
              {header}
            </>
          )}
          <EditPhysicalActivityPropertiesRow
            row={round}
            position={position}
            table={{
              constraints: prescribed.constraints,
              strategy: prescribed.strategy,
              length: shown.length,
              editable: editable && !isDone,
              maxHr: maxHrOfColumn,
              changeValue: changeRoundValue,
              onChange,
            }}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rounds: { gap: 24 },
  column: { gap: 8 },
});
