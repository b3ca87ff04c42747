/*
 * Shows the rest timer of a workout as a button, a panel with the time left and a notice when the
 * time is up. The run itself lives in a store found by the session id, so the component keeps no
 * more than what is open. Without a run the button opens the sheet that starts one; with a run it
 * folds the panel into a small tag and back. While a run is going, a timeout chain ticks the store
 * and redraws once a second, and the time shown is computed from the clock rather than counted.
 */
import Timer from 'lucide-react-native/icons/timer';
import X from 'lucide-react-native/icons/x';
import { useEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PauseIcon, PlayIcon, StopIcon } from '@/assets/icons/player';
import { IconButton } from '@/components/buttons/IconButton';
import { Tag } from '@/components/status/Tag';
import { AnimatedView, createAnimatedStyles } from '@/components/theme/animation';
import { color } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { I18nService, t } from '@/services/I18nService';
import { useStore } from '@/services/Store';

import { getElapsed, getRestTimer, type RestTimer } from './RestTimer';
import { TimerSheet } from './TimerSheet';

const PANEL_HEIGHT = 64;
const PANEL_GAP = 8;
/**
 * Part of the panel's margin, 8 + 16 = 24, but not of the exported height, which is 64 + 8 = 72.
 */
const BAR_PADDING = 16;
/** What the panel covers of the page above the buttons. */
export const TIMER_PANEL_HEIGHT = PANEL_HEIGHT + PANEL_GAP;

export interface WorkoutTimerProps {
  /** Of the running workout: all its screens show one timer. */
  workoutSessionId: string;
  /** In seconds: what the exercise on screen says. */
  defaultDuration?: number;
}

/** The timer for rests and timed exercises. To be put into a screen's `BottomActions`, above which its panel rises. */
export function WorkoutTimer({ workoutSessionId, defaultDuration = 30 }: WorkoutTimerProps) {
  // The effects below depend on this object, so the lookup has to give the same one for the same
  // id, or they would run again after each render.
  const timer = getRestTimer(workoutSessionId);
  const { run, hasEnded } = useStore(timer);
  const elapsed = useSeconds(timer);
  const [isPanelOpen, setIsPanelOpen] = useState(true);
  const [isSheetOpen, setIsSheetOpen] = useState(false);

  // `void` drops the promise, since an effect may return nothing but a cleanup function.
  useEffect(() => void timer.takeUp(), [timer]);

  // Compared with null because a run paused at 0 seconds is paused, too. The loose comparison also
  // covers the missing run, which gives undefined.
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
          !isPanelOpen &&
          run && (
            <Tag
              text={left}
              Icon={isPaused ? PauseIcon : undefined}
              size="xs"
              color="primary"
              style={styles.tag}
            />
          )
        }
      />
      {run && isPanelOpen && (
        <View style={styles.panel}>
          <AnimatedView
            style={[animated.passed, { width: `${Math.min((100 * elapsed) / run.duration, 100)}%` }]}
          />
          <Typography variant="datasmall" style={styles.time}>
            {left}
          </Typography>
          <IconButton
            Icon={StopIcon}
            accessibilityLabel={t(texts.stop)}
            color="secondary"
            round
            onPress={() => timer.stop()}
          />
          <IconButton
            Icon={isPaused ? PlayIcon : PauseIcon}
            accessibilityLabel={t(isPaused ? texts.play : texts.pause)}
            round
            onPress={() => (isPaused ? timer.resume() : timer.pause())}
          />
        </View>
      )}
      {hasEnded && (
        <View role="alert" style={[styles.panel, styles.ended]}>
          <Typography variant="titleblacks" color="contrast" style={styles.time}>
            {t(texts.timesUp)}
          </Typography>
          <IconButton
            Icon={X}
            accessibilityLabel={t(texts.close)}
            color="transparentContrast"
            round
            onPress={() => timer.stop()}
          />
        </View>
      )}
      <TimerSheet
        open={isSheetOpen}
        defaultDuration={defaultDuration}
        onClose={() => setIsSheetOpen(false)}
        onStart={(duration) => {
          setIsSheetOpen(false);
          // The panel may still be folded from an earlier run; a new one starts in full view.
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
  const [, drawAnew] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    // A paused run needs no timeout. Resuming has to put a new `run` object into the store, as
    // that is what starts this effect again.
    if (!run || run.isPausedAtSeconds !== null) return;
    let next: ReturnType<typeof setTimeout>;
    const waitForNextSecond = () => {
      // Aims at the next full second since the start instead of waiting a flat 1000 ms, so delays
      // don't add up. At 2450 ms into the run the wait is 1000 - 450 = 550 ms.
      next = setTimeout(
        () => {
          // Comes before the tick: if the tick ends the run and the effect is cleaned up, `next`
          // already holds the newest timeout and it gets cleared. The other way round, one could
          // be set after the cleanup.
          waitForNextSecond();
          timer.tick();
          // The passed time isn't state, so nothing else would make React draw the new second.
          drawAnew();
        },
        1000 - ((Date.now() - run.startTime.getTime()) % 1000),
      );
    };
    waitForNextSecond();
    return () => clearTimeout(next);
  }, [run, timer]);
  return run ? getElapsed(run) : 0;
}

const styles = StyleSheet.create({
  tag: { position: 'absolute', bottom: 2 },
  panel: {
    position: 'absolute',
    bottom: '100%',
    left: 16,
    right: 16,
    height: PANEL_HEIGHT,
    marginBottom: PANEL_GAP + BAR_PADDING,
    padding: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    overflow: 'hidden',
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.default,
    boxShadow: `0 2px 12px ${color(Theme.text.primary, 0.2)}`,
  },
  ended: { backgroundColor: Theme.text.primary },
  time: { flex: 1, paddingLeft: 8 },
});

/**
 * The width changes once a second and takes a second to get there, at an even pace, so the bar
 * glides instead of jumping.
 */
const animated = createAnimatedStyles({
  passed: {
    position: 'absolute',
    top: 0,
    left: 0,
    bottom: 0,
    backgroundColor: color(Theme.primary.main, 0.25),
    transitionProperty: 'width',
    transitionDuration: '1000ms',
    transitionTimingFunction: 'linear',
  },
});
