import { AppState } from 'react-native';

import { DeviceUtils } from '@/services/DeviceUtils';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { I18nService, timeIntervals } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';

const REFRESH_SECONDS = 60;
const ownRoute = 'todo';

/** Loads the home tab again every minute while it shows, and when the staff member comes back to old lists. */
export class TodoRefresh {
  private lastUpdate = new Date();
  private timer?: ReturnType<typeof setInterval>;
  private appState = AppState.currentState;

  readonly markUpdated = (): void => {
    this.lastUpdate = new Date();
  };

  /** Gives the function that ends it. */
  readonly start = (): (() => void) => {
    const moves = EventAggregatorService.subscribeNavigateToView((_, route) => {
      if (route === ownRoute) this.comeBack();
      else this.stopTimer();
    });
    const appStates = AppState.addEventListener('change', (state) => {
      if (state === 'background') this.stopTimer();
      if (DeviceUtils.isResuming(this.appState, state)) this.comeBack();
      this.appState = state;
    });
    this.startTimer();
    return () => {
      EventAggregatorService.unsubscribe(moves);
      appStates.remove();
      this.stopTimer();
    };
  };

  private comeBack(): void {
    this.startTimer();
    const age = I18nService.dateDiff(new Date(), this.lastUpdate, timeIntervals.seconds);
    if (age > REFRESH_SECONDS) this.refresh();
  }

  private startTimer(): void {
    this.stopTimer();
    this.timer = setInterval(() => {
      if (NavigationService.isCurrentView(ownRoute)) this.refresh();
      else this.stopTimer();
    }, REFRESH_SECONDS * 1000);
  }

  private stopTimer(): void {
    clearInterval(this.timer);
  }

  private refresh(): void {
    this.markUpdated();
    EventAggregatorService.publishRefreshTodo();
  }
}
