/*
 * Draws an exercise's picture under a dark overlay, with the equipment and exercise names near its
 * lower edge. The parent has to give the height, as the content is laid over it and takes up no
 * room.
 */
import { StyleSheet, View } from 'react-native';

import { ImageWithOverlay } from '@/components/pictures/ImageWithOverlay';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import type { PhysicalActivityHistory } from '@/services/domain/trainingHistory';

/** Fills its place, with the names of the equipment and the exercise on it. */
export function ExercisePicture({ exercise }: { exercise?: PhysicalActivityHistory }) {
  // Without an exercise only the ground shows. The double negation keeps an empty equipment name
  // from being rendered as bare text, which React Native doesn't allow outside a text element.
  return (
    <>
      <ImageWithOverlay
        source={exercise?.pictureUrl}
        overlayColor={color('#000000', 0.3)}
        style={[LayoutStyles.absoluteFull, styles.ground]}
      />
      <View style={styles.names}>
        {!!exercise?.equipmentName && (
          <Typography variant="subtitlem" color="contrast" style={styles.name}>
            {exercise.equipmentName}
          </Typography>
        )}
        <Typography variant="titleblackm" color="contrast" numberOfLines={3} style={styles.name}>
          {exercise?.name}
        </Typography>
      </View>
    </>
  );
}

/**
 * The names end 64 above the lower edge: HistoryPortrait covers the lowest 48, which leaves 16
 * free.
 */
const styles = StyleSheet.create({
  /** Until the picture has come: the names on it are white. */
  ground: { backgroundColor: Theme.dark[3] },
  names: { position: 'absolute', left: 32, right: 32, bottom: 64, gap: 4 },
  name: { textShadowColor: '#000000', textShadowOffset: { width: 0, height: 0 }, textShadowRadius: 8 },
});
