import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import Square from 'lucide-react-native/icons/square';
import Timer from 'lucide-react-native/icons/timer';
import X from 'lucide-react-native/icons/x';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { Tag } from '@/components/status/Tag';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { I18nService, t } from '@/services/I18nService';
import { useStore } from '@/services/Store';

import { getElapsed, getRestTimer, type RestTimer } from './RestTimer';
import { TimerSheet } from './TimerSheet';

export interface WorkoutTimerProps {
  /** Of the running workout: all its screens show one timer. */
  workoutSessionId: string;
  /** In seconds: what the exercise on screen says. */
  defaultDuration?: number;
}

/** The timer for rests and timed exercises. To be put into a screen's `BottomActions`, above which its panel rises. */
export function WorkoutTimer({ workoutSessionId, defaultDuration = 30 }: WorkoutTimerProps) {
  const timer = getRestTimer(workoutSessionId);
  const { run, hasEnded } = useStore(timer);
  const [isPanelOpen, setIsPanelOpen] = useState(true);
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const elapsed = useSeconds(timer);

  useEffect(() => void timer.takeUp(), [timer]);

  const isPaused = run?.isPausedAtSeconds != null;
  const left = run && I18nService.formatDuration(run.duration - elapsed);
  return (
    <>
      <IconButton
        Icon={Timer}
        accessibilityLabel={t(texts.timer)}
        size="m"
        color="secondary"
        onPress={() => (run ? setIsPanelOpen(!isPanelOpen) : setIsSheetOpen(true))}
        Content={
          run &&
          !isPanelOpen && (
            <Tag
              text={left}
              Icon={isPaused ? Pause : undefined}
              size="xs"
              color="primary"
              style={styles.tag}
            />
          )
        }
      />
      {hasEnded && (
        <View style={styles.panel}>
          <Typography variant="titleblacks">{t(texts.timesUp)}</Typography>
          <IconButton
            Icon={X}
            accessibilityLabel={t(texts.close)}
            size="xs"
            round
            onPress={() => timer.stop()}
          />
        </View>
      )}
      {run && isPanelOpen && (
        <View style={styles.panel}>
          <Typography variant="datasmall">{left}</Typography>
          <IconButton Icon={Square} accessibilityLabel={t(texts.stop)} round onPress={() => timer.stop()} />
          <IconButton
            Icon={isPaused ? Play : Pause}
            accessibilityLabel={t(isPaused ? texts.play : texts.pause)}
            round
            onPress={() => (isPaused ? timer.resume() : timer.pause())}
          />
        </View>
      )}
      <TimerSheet
        open={isSheetOpen}
        defaultDuration={defaultDuration}
        onClose={() => setIsSheetOpen(false)}
        onStart={(duration) => {
          setIsSheetOpen(false);
          setIsPanelOpen(true);
          timer.start(duration);
        }}
      />
    </>
  );
}

/** How much of the run has passed, drawn anew with every second of it. */
function useSeconds(timer: RestTimer): number {
  const { run } = useStore(timer);
  const [, setNow] = useState(0);
  const elapsed = run ? getElapsed(run) : 0;
  useEffect(() => {
    if (!run || run.isPausedAtSeconds !== null) return;
    const toNextSecond = run.startTime.getTime() + (elapsed + 1) * 1000 - Date.now();
    const tick = setTimeout(() => {
      timer.tick();
      setNow(Date.now());
    }, toNextSecond);
    return () => clearTimeout(tick);
  });
  return elapsed;
}

const styles = StyleSheet.create({
  tag: { position: 'absolute', bottom: 2 },
  panel: {
    position: 'absolute',
    bottom: '100%',
    left: 16,
    right: 16,
    minHeight: 60,
    marginBottom: 24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.default,
  },
});
