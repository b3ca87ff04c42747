import { useEffect, useState } from 'react';

import type { LandscapeOrientation } from '@/components/theme/metrics';
import {
  type DeviceOrientation,
  followOrientation,
  getOrientation,
  lockLandscape,
  lockPortrait,
  unlockOrientation,
} from '@/device/orientation';
import { useIsScreenShown } from '@/services/navigation/useIsScreenShown';

export interface TurningScreen {
  /** None while the phone is upright. */
  landscape?: LandscapeOrientation;
  /** Turns the screen on its side, where it stays however the phone is held. */
  layDown: () => void;
  /** Stands it up again, however the phone is held. */
  standUp: () => void;
}

/** For a screen that turns with the phone, unlike the others: while one of them lies over it, it stands upright. */
export function useTurningScreen(): TurningScreen {
  const isShown = useIsScreenShown();
  const [orientation, setOrientation] = useState<DeviceOrientation>('PORTRAIT');
  const [isLaidDown, setIsLaidDown] = useState(false);

  useEffect(() => {
    if (!isShown) return;
    const release = followOrientation(setOrientation);
    void unlockOrientation().then(getOrientation).then(setOrientation);
    return () => {
      release();
      setIsLaidDown(false);
      void lockPortrait();
    };
  }, [isShown]);

  const isLying = isLaidDown || orientation.startsWith('LANDSCAPE');
  return {
    landscape: isLying ? { direction: orientation === 'LANDSCAPE-RIGHT' ? 'right' : 'left' } : undefined,
    layDown() {
      setIsLaidDown(true);
      void lockLandscape().then(getOrientation).then(setOrientation);
    },
    standUp() {
      setIsLaidDown(false);
      setOrientation('PORTRAIT');
      void lockPortrait();
    },
  };
}
