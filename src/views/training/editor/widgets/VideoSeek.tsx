/*
 * Draws the progress bar of a video and turns touches on it into positions in seconds. It keeps no
 * position itself: the owner passes the current time in and gets the wanted one through onSeek. A
 * touch holds the pager, pauses and seeks at once, moving seeks on, and letting go frees the pager
 * and resumes if the video was playing before.
 */
import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { useHoldPager } from '@/components/page/Pager';
import { color } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import { I18nService, t } from '@/services/I18nService';

import { Adjustable } from './Adjustable';

export interface VideoSeekProps {
  /** In seconds, as the others. */
  currentTime: number;
  /**
   * May be 0 while the length is unknown; the bar is then empty and touches do not seek.
   */
  totalTime: number;
  /** How far the video has been loaded. */
  playableDuration?: number;
  playing: boolean;
  onSeek: (seconds: number) => void;
  onPause: () => void;
  onResume: () => void;
}

/**
 * Seconds that one accessibility move goes forward or back.
 */
const STEP = 5;

/** Where a video stands, and how much of it is loaded. It can be taken anywhere. */
export function VideoSeek({
  currentTime,
  totalTime,
  playableDuration = 0,
  playing,
  onSeek,
  onPause,
  onResume,
}: VideoSeekProps) {
  // Stays 0 until the first layout, and follow ignores touches until then, as it would divide by
  // it.
  const [width, setWidth] = useState(0);
  // Pausing makes the playing prop false for the rest of the touch, so the state from before has
  // to be remembered.
  const wasPlaying = useRef(false);
  const holdPager = useHoldPager();

  // 30 of 60 seconds gives 50%. Without a length it is 0%, not a division by zero.
  const shareOf = (seconds: number) => `${totalTime > 0 ? (100 * seconds) / totalTime : 0}%` as const;
  // Rounds to whole seconds before clamping, so the end itself can be reached even when it is a
  // fraction: 70 in a video of 62.4 seconds gives 62.4.
  const seek = (seconds: number) => onSeek(Math.min(Math.max(Math.round(seconds), 0), totalTime));
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    // On a bar 200 wide, a touch at 150 in a video of 60 seconds gives 45. A finger that slides
    // past an end is caught by the clamping in seek.
    if (width && totalTime) seek((nativeEvent.locationX / width) * totalTime);
  };
  // Serves release and termination both, so the pager is not left held when the system takes the
  // touch away.
  const letGo = () => {
    holdPager(false);
    if (wasPlaying.current) onResume();
  };

  return (
    <Adjustable
      onMove={(direction) => seek(currentTime + direction * STEP)}
      accessibilityLabel={t(texts.playbackPosition)}
      aria-valuemin={0}
      aria-valuemax={Math.round(totalTime)}
      aria-valuenow={Math.round(currentTime)}
      aria-valuetext={I18nService.formatDuration(currentTime)}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        holdPager(true);
        wasPlaying.current = playing;
        onPause();
        // Seeks on the touch itself, so a tap without any movement works too.
        follow(event);
      }}
      onResponderMove={follow}
      onResponderRelease={letGo}
      onResponderTerminate={letGo}
      style={styles.area}
    >
      <View style={styles.track}>
        <View style={[styles.part, styles.loaded, { width: shareOf(playableDuration) }]} />
        <View style={[styles.part, styles.played, { width: shareOf(currentTime) }]} />
        <View style={[styles.thumb, { left: shareOf(currentTime) }]} />
      </View>
    </Adjustable>
  );
}

/**
 * On a track 4 high its top is at -4, which centres it; the negative margin of 6 puts its middle,
 * not its edge, on the position.
 */
const THUMB = 12;

const styles = StyleSheet.create({
  area: { flex: 1, height: 48, marginHorizontal: 16, justifyContent: 'center' },
  track: {
    height: 4,
    borderRadius: 2,
    backgroundColor: color(Theme.background.default, 0.1),
    // Touches are measured from the left of the whole area
    pointerEvents: 'none',
  },
  part: { position: 'absolute', left: 0, height: 4, borderRadius: 2 },
  loaded: { backgroundColor: color(Theme.background.default, 0.4) },
  played: { backgroundColor: Theme.primary.main },
  thumb: {
    position: 'absolute',
    top: (4 - THUMB) / 2,
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    backgroundColor: Theme.background.default,
  },
});
