/*
 * Draws one field for each value that holds for the exercise as a whole, or for the current round
 * where all rounds are alike. The values come from the prescription, and each is matched with its
 * constraint, which decides how it is entered. A change goes up as a function made by
 * changeRoundValue or changeExerciseValue, so nothing is kept here.
 */
import { startTransition } from 'react';
import { StyleSheet, View } from 'react-native';

import { ProfileImages } from '@/assets/trainingPictures';
import { Picture } from '@/components/pictures/Picture';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityProperty } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';

import { changeExerciseValue, changeRoundValue, type ExerciseChange } from './changeWorkloads';
import { PhysicalPropertyControl } from './PhysicalPropertyControl';
import { findConstraint } from './properties';

interface ExerciseValuesProps {
  physicalActivity: PhysicalActivity;
  /** The round that is done now, from 0. */
  roundIndex?: number;
  editable: boolean;
  onChange: (change: ExerciseChange) => void;
}

/** The values of the exercise as a whole. Where all rounds are alike, they are those of a round. */
export function ExerciseValues({
  physicalActivity,
  roundIndex = 0,
  editable,
  onChange,
}: ExerciseValuesProps) {
  const { prescribed, equalRoundsWorkloads, equipmentType } = physicalActivity;
  if (!prescribed) return null;
  const round = equalRoundsWorkloads ? prescribed.rounds?.[roundIndex] : undefined;
  // Rounds that differ leave this list empty instead of falling back to the exercise's own
  // properties. The same happens when roundIndex points past the last round.
  const properties = round?.properties ?? (prescribed.rounds ? [] : prescribed.properties);

  // The picture's name is put together from the value: 3 on a treadmill looks up
  // "ProfileTreadmill3", elsewhere "Profile3". A name without a picture gives undefined, and then
  // only the field is drawn.
  const getProfile = ({ physicalProperty, displayValue }: PhysicalActivityProperty) =>
    physicalProperty === PhysicalProperty.Profile
      ? ProfileImages[`Profile${equipmentType === 'Treadmill' ? 'Treadmill' : ''}${displayValue}`]
      : undefined;

  return properties.map((property) => {
    // A value without a constraint can't be entered, so it is left out altogether.
    const constraint = findConstraint(prescribed.constraints, property.physicalProperty);
    if (!constraint) return null;
    const profile = getProfile(property);
    return (
      <View key={property.id} style={styles.value}>
        <PhysicalPropertyControl
          property={property}
          constraint={constraint}
          editable={editable}
          // As in the rows of the table, the next key must not wait for the screen
          onChange={(value) =>
            startTransition(() =>
              onChange(
                round
                  ? changeRoundValue(round.id, property.id, { value })
                  : changeExerciseValue(property.id, { value }),
              ),
            )
          }
        />
        {profile && <Picture source={profile as number} fit="contain" style={styles.profile} />}
      </View>
    );
  });
}

const styles = StyleSheet.create({
  value: { gap: 16 },
  profile: { width: '100%', height: 96 },
});
