/*
 * Draws the two faces of the programme area: a card with picture, texts and an optional progress
 * tag, or a placeholder for a contact without a programme. Both share the card style and so the
 * same height. Neither navigates by itself: the caller passes what a press does, and the
 * placeholder has a button only if it is given a handler.
 */
import TimerIcon from 'lucide-react-native/icons/timer';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { ButtonBase } from '@/components/buttons/ButtonBase';
import { Gradient } from '@/components/pictures/Gradient';
import { ImageWithOverlay } from '@/components/pictures/ImageWithOverlay';
import { ProgrammeExpiry } from '@/components/status/ProgrammeExpiry';
import { Tag } from '@/components/status/Tag';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { TrainingProgramSummary } from '@/services/domain/trainingPrograms';
import { t } from '@/services/I18nService';

/**
 * Exported for the skeleton in TrainingProgramSection, so that the page does not jump when the
 * card takes its place.
 */
export const CARD_HEIGHT = 208;

interface TrainingProgramCardProps {
  program: TrainingProgramSummary;
  /** A workout is running. */
  isInProgress: boolean;
  onPress: () => void;
}

export function TrainingProgramCard({ program, isInProgress, onPress }: TrainingProgramCardProps) {
  // Figures that are missing read as 0: with 2 done and no target the line starts "2 / 0".
  const { name, pictureUrl, weeklyCompliance = 0, targetWorkouts = 0 } = program;
  // The view at the top is drawn even without a tag. With space-between it holds the texts at the
  // bottom, where a single child would move to the top.
  return (
    <ButtonBase onPress={onPress} style={[LayoutStyles.roundedLarge, styles.card]}>
      <ImageWithOverlay
        source={pictureUrl}
        overlayColor={color('#000000', 0.3)}
        style={[LayoutStyles.absoluteFull, LayoutStyles.roundedLarge, styles.picture]}
      />
      <View style={styles.top}>
        {isInProgress && <Tag text={t(texts.inProgress)} Icon={TimerIcon} color="backgroundDefault" />}
      </View>
      <View style={styles.bottom}>
        <ProgrammeExpiry {...program} />
        <Typography variant="titleblacks" color="contrast" numberOfLines={3}>
          {name}
        </Typography>
        <Typography variant="subtitles" color="contrast">
          {`${weeklyCompliance} / ${targetWorkouts} ${t(texts.workoutsPerWeek)}`}
        </Typography>
      </View>
    </ButtonBase>
  );
}

/** `onAdd` is there for those who may create a programme. */
export function NoTrainingProgram({ onAdd }: { onAdd?: () => void }) {
  // The styles apply from left to right, so noProgram has to follow card for its centring to
  // replace space-between.
  return (
    <View style={[LayoutStyles.roundedLarge, LayoutStyles.contentCenter, styles.card, styles.noProgram]}>
      <Gradient start={Theme.background.paper} end={Theme.gray[3]} />
      <Typography center style={severalLines}>
        {t(texts.noTrainingProgramme)}
      </Typography>
      {onAdd && <Button text={t(texts.newProgramme)} size="xs" horizontalPaddingLarge onPress={onAdd} />}
    </View>
  );
}

/**
 * The hidden overflow cuts what lies inside the card to its rounded corners.
 */
const styles = StyleSheet.create({
  card: { height: CARD_HEIGHT, padding: 16, justifyContent: 'space-between', overflow: 'hidden' },
  /** Until it has come, or where there is none: the texts on it are white. */
  picture: { backgroundColor: Theme.dark[3] },
  top: { alignItems: 'flex-end', minHeight: 24 },
  bottom: { gap: 8 },
  noProgram: { justifyContent: 'center', gap: 16 },
});
