import { AppState } from 'react-native';

import { DeviceUtils } from '@/services/DeviceUtils';
import { EventAggregatorService } from '@/services/EventAggregatorService';

const REFRESH_MS = 60_000;

/** Loads the home tab again every minute while it shows, and when the staff member comes back to old lists. */
export class TodoRefresh {
  private lastUpdate = Date.now();

  readonly markUpdated = (): void => {
    this.lastUpdate = Date.now();
  };

  /** The tab shows, until the function that this gives is called. */
  readonly start = (): (() => void) => {
    let timer: ReturnType<typeof setInterval>;
    let appState = AppState.currentState;
    const stopTimer = () => clearInterval(timer);
    const comeBack = () => {
      stopTimer();
      timer = setInterval(() => this.refresh(), REFRESH_MS);
      if (Date.now() - this.lastUpdate > REFRESH_MS) this.refresh();
    };

    const appStates = AppState.addEventListener('change', (state) => {
      if (state === 'background') stopTimer();
      if (DeviceUtils.isResuming(appState, state)) comeBack();
      appState = state;
    });
    comeBack();
    return () => {
      appStates.remove();
      stopTimer();
    };
  };

  private refresh(): void {
    this.markUpdated();
    EventAggregatorService.publishRefreshTodo();
  }
}
