/*
 * Shows an exercise's picture, with a play button over it if there is a film. A tap puts the film
 * in the picture's place, until it is closed or the page is no longer the one on screen.
 */
import Play from 'lucide-react-native/icons/play';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { Picture } from '@/components/pictures/Picture';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { VideoWithControls } from '../widgets/VideoWithControls';

export interface WorkoutItemMediaProps {
  pictureUrl?: string;
  videoUrl?: string;
  /** The page is the one on screen: on any other nothing plays. */
  focused: boolean;
}

/** How an exercise is done: a picture, and a film in its place. */
export const WorkoutItemMedia = memo(function WorkoutItemMedia({
  pictureUrl,
  videoUrl,
  focused,
}: WorkoutItemMediaProps) {
  const [playing, setPlaying] = useState(false);
  // Set while rendering rather than in an effect: React then renders again before it goes on to
  // the children, so the film isn't drawn once more on a page that was left. The check of
  // `playing` ends the loop, as the second pass finds it false. Whoever comes back sees the
  // picture and has to tap again.
  if (playing && !focused) setPlaying(false);

  return (
    <View style={[LayoutStyles.contentCenter, LayoutStyles.overflowHidden, styles.box]}>
      {playing && videoUrl ? (
        <VideoWithControls
          source={videoUrl.replace('.f4v', '.mp4')}
          repeat
          resizeMode="cover"
          style={LayoutStyles.absoluteFull}
          onClose={() => setPlaying(false)}
        />
      ) : (
        <>
          <Picture source={pictureUrl} style={LayoutStyles.absoluteFull} />
          {!!videoUrl && (
            <IconButton
              Icon={Play}
              accessibilityLabel={t(texts.play)}
              color="primary"
              size="m"
              round
              shadow
              onPress={() => setPlaying(true)}
            />
          )}
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    aspectRatio: 16 / 9,
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.paper,
  },
});
