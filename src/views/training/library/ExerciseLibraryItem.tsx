/*
 * Fills the shared library card with an exercise: its picture and heart, the equipment line if
 * there is one, and the title. Taps on the card and on the heart go to separate callbacks, both
 * with the whole item.
 */
import { StyleSheet } from 'react-native';

import { LibraryCard } from '@/components/lists/LibraryCard';
import { color } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';

interface ExerciseLibraryItemProps {
  item: TrainingLibraryItem;
  onSelected: (item: TrainingLibraryItem) => void;
  /**
   * Just reports the tap. The heart is drawn from `item.isFavorite`, so it changes when the parent
   * passes a changed item.
   */
  onToggleFavourite: (item: TrainingLibraryItem) => void;
}

/** An exercise of the library, on its equipment. */
export function ExerciseLibraryItem({ item, onSelected, onToggleFavourite }: ExerciseLibraryItemProps) {
  // The subtitle may be missing. `!!` below turns it into a boolean, as React Native can't draw a
  // bare string outside a text element.
  const { title, subtitle, pictureUrl, isFavorite } = item;
  return (
    <LibraryCard
      name={title}
      pictureUrl={pictureUrl}
      isFavorite={isFavorite}
      onPress={() => onSelected(item)}
      onToggleFavourite={() => onToggleFavourite(item)}
    >
      {!!subtitle && (
        <Typography variant="subtitles" numberOfLines={1} style={styles.equipment}>
          {subtitle}
        </Typography>
      )}
      <Typography variant="titleblackxs" numberOfLines={3}>
        {title}
      </Typography>
    </LibraryCard>
  );
}

const styles = StyleSheet.create({ equipment: { color: color(Theme.text.primary, 0.6) } });
