/*
 * Turns the screen to landscape, shows the video once it lies that way, and turns back to portrait
 * on leaving. The address, the repeat setting and the position to go on from come with the route,
 * and the player's close button leads back.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { useGoBack } from '@/components/touch/useGoBack';
import { followOrientation, getOrientation, lockLandscape, lockPortrait } from '@/device/orientation';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';

import { VideoWithControls } from './VideoWithControls';

/** A video over the whole screen, which lies on its side meanwhile. */
export function VideoFullScreen({ route }: ScreenProps<MainRoutes, 'videoFullScreen'>) {
  const { url, repeat, seekPosition } = route.params;
  // Begins as true so that the player is not mounted, and does not start, before the screen is
  // known to have turned.
  const [isUpright, setIsUpright] = useState(true);
  const goBack = useGoBack();

  // Follows changes and also asks once after locking, so a screen that already lay on its side,
  // with no change to report, is noticed too.
  useEffect(() => {
    const release = followOrientation((orientation) => setIsUpright(orientation === 'PORTRAIT'));
    void lockLandscape()
      .then(getOrientation)
      .then((orientation) => setIsUpright(orientation === 'PORTRAIT'));
    // Stops following first, so the turn back to portrait no longer reaches a component that is
    // going away.
    return () => {
      release();
      void lockPortrait();
    };
  }, []);

  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.contentCenter, styles.ground]}>
      {!isUpright && (
        <VideoWithControls
          source={url}
          repeat={repeat}
          isFullScreen
          initialSeek={seekPosition}
          style={styles.video}
          onClose={goBack}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: '#000000' },
  video: { height: '100%', maxWidth: '100%', aspectRatio: 16 / 9 },
});
