import type { NavigationContainerRef } from '@react-navigation/native';

import { EventAggregatorService } from '@/services/EventAggregatorService';

import { historyAfterMove, historyAfterReset, type Move, type Navigator } from './moves';
import type { AllRoutes, RouteName } from './routes';

type ParamsOf<Name extends keyof AllRoutes> = AllRoutes[Name] | Record<string, never>;

/** What shows, and the general moves that lead from one screen to another. */
export class AppNavigator {
  /** Empty until the screens are drawn. Only types come from the navigation library: services load without it. */
  readonly navigationRef: { current: NavigationContainerRef<AllRoutes> | null } = { current: null };
  readonly isReadyRef = { current: false };

  /** The reset that was asked for before there was anything to reset. */
  private pendingReset?: () => void;
  private signingOut = false;

  /** The screens are there: moves are made from now on. */
  setReady(): void {
    this.isReadyRef.current = true;
    this.pendingReset?.();
    this.pendingReset = undefined;
  }

  isInitialized(): boolean {
    return this.isReadyRef.current;
  }

  getCurrentView(): RouteName | undefined {
    return this.navigationRef.current?.getCurrentRoute()?.name as RouteName | undefined;
  }

  isCurrentView(name: RouteName): boolean {
    return name === this.getCurrentView();
  }

  /** Whether the screen with that route key is the one that shows. */
  isOnTop(routeKey: string): boolean {
    return routeKey === this.navigationRef.current?.getCurrentRoute()?.key;
  }

  /**
   * Closes the screen on top. A screen that goes back after an answer of the platform gives its own route key:
   * when the staff member has moved on meanwhile, nothing closes.
   */
  goBack(fromRouteKey?: string): void {
    if (fromRouteKey !== undefined && !this.isOnTop(fromRouteKey)) return;
    const container = this.navigationRef.current;
    if (container?.canGoBack()) container.goBack();
  }

  setParams(params: object = {}): void {
    this.navigationRef.current?.dispatch({ type: 'SET_PARAMS', payload: { params } });
  }

  /** Goes back to the topmost open screen of that name, or opens it; `moves.ts` has the rules. */
  goToView<Name extends keyof AllRoutes>(
    name: Name,
    params?: ParamsOf<Name>,
    reset = false,
    merge = false,
  ): void {
    if (!this.canMove()) {
      if (reset) this.pendingReset = () => this.goToView(name, params, true);
      return;
    }
    publishMove({ name, params });
    if (reset) this.resetToView(name, params);
    else this.change(historyAfterMove, { name, params, merge });
  }

  /** Leaves nothing but that screen in the navigator that knows it. */
  resetToView<Name extends keyof AllRoutes>(name: Name, params?: ParamsOf<Name>): void {
    if (!this.canMove()) return;
    publishMove({ name, params });
    this.change(historyAfterReset, { name, params });
  }

  goToLogout(sessionExpired = false): void {
    this.signingOut = true;
    try {
      this.goToView('logout', { sessionExpired }, true);
    } finally {
      this.signingOut = false;
    }
  }

  /** True while a sign-out closes every screen: nothing that was typed may hold it. */
  isSigningOut(): boolean {
    return this.signingOut;
  }

  /** Android can close the app's window and open a new one: the flag stays set, the new screens come later. */
  private canMove(): boolean {
    return this.isInitialized() && Boolean(this.navigationRef.current?.isReady());
  }

  private change(rule: (root: Navigator, move: Move) => Navigator | undefined, move: Move): void {
    const root = this.navigationRef.current?.getRootState();
    const next = root && rule(root, move);
    if (next) this.navigationRef.current?.dispatch({ type: 'RESET', payload: next, target: root.key });
  }
}

/** Tells the tabs, by the name of the innermost screen, before anything moves. */
function publishMove({ name, params = {} }: Move): void {
  const { screen = name } = params as { screen?: string };
  EventAggregatorService.publishNavigateToView(screen);
}
