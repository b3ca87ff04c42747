import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { ImageWithOverlay } from '@/components/pictures/ImageWithOverlay';
import { ProgrammeExpiry } from '@/components/status/ProgrammeExpiry';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';

/** What lies over its lower edge. */
export const OVERLAP = 48;

export const usePictureHeight = () => useWindowDimensions().width * 0.75;

/** The programme's picture, with its name and how long it lasts. */
export function ProgrammePicture({ programme }: { programme?: TrainingProgram }) {
  return (
    <View style={{ height: usePictureHeight() }}>
      <ImageWithOverlay
        source={programme?.pictureUrl}
        overlayColor={color('#000000', 0.3)}
        style={[LayoutStyles.absoluteFull, styles.ground]}
      />
      {programme && (
        <View style={styles.texts}>
          <Typography variant="titleblackm" role="heading" color="contrast" numberOfLines={3}>
            {programme.name}
          </Typography>
          <ProgrammeExpiry {...programme} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  /** Until the picture has come, or where there is none: the texts on it are white. */
  ground: { backgroundColor: Theme.dark[3] },
  texts: { position: 'absolute', left: 16, right: 16, bottom: OVERLAP + 16, gap: 8 },
});
