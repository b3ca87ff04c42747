/*
 * Draws the top of an exercise page: a caption with the round and subtitle, the title as a
 * heading, and an info button when there are instructions. The button only sets a local flag; the
 * sheet is mounted in any case and opens and closes by that flag. The props are plain strings and
 * numbers, so `memo` can skip a parent's render that brings equal values.
 */
import Info from 'lucide-react-native/icons/info';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { BottomModalText } from '@/components/sheets/BottomModalText';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

interface ExerciseHeadingProps {
  title: string;
  subtitle?: string;
  instructions?: string;
  /** The one that the page stands for, from 0, and how many there are. */
  round?: number;
  rounds?: number;
}

/** "Round 2/3 • Cable machine", the name below it, and the instructions behind a button. */
export const ExerciseHeading = memo(function ExerciseHeading({
  title,
  subtitle,
  instructions,
  round,
  rounds,
}: ExerciseHeadingProps) {
  const [areInstructionsOpen, setAreInstructionsOpen] = useState(false);
  // Compared with undefined because 0 is a valid round: `round` 1 of `rounds` 3 gives "2/3". With
  // `rounds` missing or 0 the total falls back to 1. Without a round this is false, which the
  // filter below drops like an empty subtitle, so no stray bullet is left.
  const place = round !== undefined && t(texts.roundNumber, `${round + 1}/${rounds || 1}`);

  return (
    <View style={styles.row}>
      <View style={[LayoutStyles.fullflex, styles.texts]}>
        <Typography variant="caption" color="textSecondary" style={severalLines}>
          {[place, subtitle].filter(Boolean).join(' • ')}
        </Typography>
        <Typography variant="titlesemibolds" role="heading">
          {title}
        </Typography>
      </View>
      {!!instructions && (
        <IconButton
          Icon={Info}
          accessibilityLabel={t(texts.instructions)}
          size="xs"
          color="secondary"
          round
          onPress={() => setAreInstructionsOpen(true)}
        />
      )}
      <BottomModalText
        title={t(texts.instructions)}
        open={areInstructionsOpen}
        value={instructions}
        onClose={() => setAreInstructionsOpen(false)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  texts: { gap: 4 },
});
