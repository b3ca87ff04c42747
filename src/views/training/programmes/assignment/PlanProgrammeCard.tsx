/*
 * Draws one programme of a plan as a card with its level's picture, its name, its place in the
 * plan and the number of workouts. Whether it can be assigned by itself is up to the caller: the
 * button appears only when there is a handler, and the two flags control how it looks meanwhile.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { Picture } from '@/components/pictures/Picture';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { LibraryTrainingProgram } from '@/services/domain/trainingPrograms';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';
import { getExpertiseValue } from '@/services/training/expertise';

import { expertiseIconsDark } from '../levels/expertiseIcons';

/**
 * The three props about assigning matter only when onAssign is given, apart from isPhase, which
 * also words the place.
 */
interface PlanProgrammeCardProps {
  programme: LibraryTrainingProgram;
  /** One phase of a plan that is only assigned as a whole. */
  isPhase: boolean;
  /**
   * This card's own assignment is under way, which its button shows as submitting.
   */
  isAssigned: boolean;
  /** Another one is being assigned. */
  isBlocked: boolean;
  /**
   * Left out for a phase, as the plan is then assigned as a whole.
   */
  onAssign?: () => void;
}

/** One way through a plan: for members of one level, or one of its phases. */
export function PlanProgrammeCard({
  programme: { expertise, level = '', workoutSessions },
  isPhase,
  isAssigned,
  isBlocked,
  onAssign,
}: PlanProgrammeCardProps) {
  // Only exactly 1 takes the singular text; 0 goes with the plural one.
  const count = workoutSessions.length;
  // The same number is read as a phase or as a level; it stands in the subtitle and in the
  // button's spoken label, which tells the cards' buttons apart.
  const place = t(isPhase ? texts.phaseNumber : texts.levelNumber, level);
  return (
    <View style={[LayoutStyles.backgroundDefault, LayoutStyles.roundedLarge, styles.card]}>
      <View style={[LayoutStyles.inline, styles.top]}>
        <Picture
          source={expertiseIconsDark[getExpertiseValue(expertise?.expertiseLevelType)]}
          fit="contain"
          style={styles.picture}
        />
        <View style={styles.texts}>
          <Typography variant="titleblacks">{expertise?.name}</Typography>
          <Typography variant="subtitlem" style={severalLines}>
            {[place, t(count === 1 ? texts.oneWorkout : texts.workoutCount, count)]
              .map(TextUtils.joinNumbers)
              .join(' • ')}
          </Typography>
        </View>
      </View>
      {onAssign && (
        <Button
          text={t(texts.assign)}
          accessibilityLabel={`${[expertise?.name, place].filter(Boolean).join(', ')}: ${t(texts.assign)}`}
          size="s"
          submitting={isAssigned}
          disabled={isBlocked}
          onPress={onAssign}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16, padding: 16 },
  top: { gap: 12 },
  picture: { width: 80, height: 50 },
  texts: { flex: 1, gap: 8 },
});
