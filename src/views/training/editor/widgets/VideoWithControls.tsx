/*
 * Plays a video and lays its own controls over it: close, play or pause, the seek bar and full
 * screen. State here says whether it should play and effects pass that on to the player, while the
 * player's events bring back position, length and failures. The controls hide after a time without
 * use, and a press on the picture shows or hides them. The full screen is a separate screen with a
 * player of its own, which starts from the position handed over.
 */
import { useEventListener } from 'expo';
import { useVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';
import Maximize from 'lucide-react-native/icons/maximize';
import Minimize from 'lucide-react-native/icons/minimize';
import X from 'lucide-react-native/icons/x';
import { useEffect, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { PauseIcon, PlayIcon } from '@/assets/icons/player';
import { IconButton } from '@/components/buttons/IconButton';
import { Gradient } from '@/components/pictures/Gradient';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { useIsScreenShown } from '@/services/navigation/useIsScreenShown';
import { NotificationService } from '@/services/notifications/NotificationService';

import { VideoSeek } from './VideoSeek';

function seekTo(player: VideoPlayer, seconds: number) {
  player.currentTime = seconds;
}
function mute(player: VideoPlayer, muted: boolean) {
  player.muted = muted;
}

/** How long the controls stay when nobody touches them. */
const CONTROLS_SHOWN = 6000;

export interface VideoWithControlsProps {
  /** The address of the video, or one that comes with the app. */
  source: string | number;
  repeat?: boolean;
  resizeMode?: 'cover' | 'contain';
  /**
   * Decides what the last button does: in full screen it closes, elsewhere it opens the full
   * screen.
   */
  isFullScreen?: boolean;
  /** In seconds. */
  initialSeek?: number;
  style?: StyleProp<ViewStyle>;
  onClose: () => void;
}

/** A video that starts at once, with controls that hide by themselves. */
export function VideoWithControls({
  source,
  repeat = false,
  resizeMode = 'contain',
  isFullScreen = false,
  initialSeek,
  style,
  onClose,
}: VideoWithControlsProps) {
  // What is wanted of the player, not what it reports; true from the start makes it play at once.
  const [playing, setPlaying] = useState(true);
  // In seconds. All are 0 until the first time update, during which the seek bar stays empty.
  const [progress, setProgress] = useState({ position: 0, total: 0, playable: 0 });
  /** When the controls have last been used or called up; none while they are hidden. */
  const [lastUse, setLastUse] = useState<number | undefined>(Date.now);
  const areControlsShown = lastUse !== undefined;
  const isScreenShown = useIsScreenShown();

  // Runs when the player is created, so a later change of repeat is not taken over here. Four time
  // updates a second keep the bar moving evenly.
  const player = useVideoPlayer(source, (created) => {
    created.loop = repeat;
    created.timeUpdateEventInterval = 0.25;
  });

  // A length that is not yet a number becomes 0, and so does a negative buffered position, so the
  // bar gets no impossible widths.
  useEventListener(player, 'timeUpdate', ({ currentTime, bufferedPosition }) =>
    setProgress({
      position: currentTime,
      total: player.duration || 0,
      playable: Math.max(bufferedPosition, 0),
    }),
  );
  useEventListener(player, 'statusChange', ({ status, error }) => {
    if (status !== 'error') return;
    // Under the full screen the same video may fail twice. Just the player on the shown screen
    // tells the user, but both close.
    if (isScreenShown) NotificationService.showGeneralFailure(error);
    // Its owner has the picture again, and with it the way to another try
    onClose();
  });

  // A missing position and 0 both mean the beginning. Standing before the effect that plays, it
  // sets the position first.
  useEffect(() => {
    if (initialSeek) seekTo(player, initialSeek);
  }, [player, initialSeek]);

  useEffect(() => {
    if (playing) player.play();
    else player.pause();
  }, [player, playing]);

  // Under the full screen, which plays the same, it goes on without a sound
  useEffect(() => {
    mute(player, !isScreenShown);
  }, [player, isScreenShown]);

  useEffect(() => {
    // Each use stores a new time, which runs this again: the clean-up drops the old timer and a
    // full six seconds begin.
    if (lastUse === undefined) return;
    const hiding = setTimeout(() => setLastUse(undefined), CONTROLS_SHOWN);
    return () => clearTimeout(hiding);
  }, [lastUse]);

  const openFullScreen = () => {
    // A video that comes with the app is given as a number, and the full screen route is opened
    // with an address only.
    if (typeof source !== 'string') return;
    NavigationService.goToVideoFullScreen({ url: source, repeat, seekPosition: player.currentTime });
  };

  return (
    <Pressable
      // Screen readers would take the buttons in it for a part of it
      accessible={!areControlsShown}
      accessibilityLabel={t(texts.video)}
      onPress={() => setLastUse(areControlsShown ? undefined : Date.now())}
      style={[LayoutStyles.overflowHidden, !isFullScreen && LayoutStyles.rounded, style]}
    >
      <VideoView player={player} nativeControls={false} contentFit={resizeMode} style={styles.video} />
      {areControlsShown && (
        <View style={[LayoutStyles.absoluteFull, styles.controls]}>
          <View style={styles.band}>
            <Gradient start={dark} end={clear} />
            <IconButton
              Icon={X}
              accessibilityLabel={t(texts.close)}
              color="transparentContrast"
              onPress={onClose}
            />
          </View>
          <View style={styles.band}>
            <Gradient start={clear} end={dark} />
            <IconButton
              Icon={playing ? PauseIcon : PlayIcon}
              accessibilityLabel={t(playing ? texts.pause : texts.play)}
              color="transparentContrast"
              onPress={() => {
                setPlaying(!playing);
                // Counts as a use, so the controls stay for another six seconds.
                setLastUse(Date.now());
              }}
            />
            <VideoSeek
              currentTime={progress.position}
              totalTime={progress.total}
              playableDuration={progress.playable}
              playing={playing}
              onSeek={(seconds) => {
                // The position is also shown at once, without waiting for the player's next time
                // update, so the thumb stays under the finger.
                seekTo(player, seconds);
                setProgress({ ...progress, position: seconds });
              }}
              onPause={() => setPlaying(false)}
              onResume={() => setPlaying(true)}
            />
            <IconButton
              Icon={isFullScreen ? Minimize : Maximize}
              accessibilityLabel={t(isFullScreen ? texts.exitFullScreen : texts.fullScreen)}
              color="transparentContrast"
              onPress={isFullScreen ? onClose : openFullScreen}
            />
          </View>
        </View>
      )}
    </Pressable>
  );
}

/**
 * The same colour at two opacities, so the bands fade out without changing their tint.
 */
const dark = color(Theme.text.primary, 0.5);
const clear = color(Theme.text.primary, 0);

/**
 * The controls cover the whole picture but are no touch target themselves, so a press beside the
 * buttons still reaches the Pressable and hides them.
 */
const styles = StyleSheet.create({
  /** Browsers would show it at its own size. */
  video: { width: '100%', height: '100%' },
  controls: { justifyContent: 'space-between', pointerEvents: 'box-none' },
  band: { height: 64, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
});
