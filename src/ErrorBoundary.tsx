/*
 * React hands an error thrown while drawing the children to getDerivedStateFromError, whose state
 * makes render() choose the fallback, and then to componentDidCatch, which records it.
 */
import { Component, type ComponentType, type ReactNode } from 'react';

import { recordError } from '@/device/crashReports';

export interface ErrorBoundaryProps {
  fallback: ComponentType;
  children: ReactNode;
}

/** Draws the fallback for good once a screen below could not be drawn. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { error?: Error }> {
  override state: { error?: Error } = {};

  static getDerivedStateFromError(error: Error) {
    return { error };
  }

  /**
   * Runs after the fallback is committed, where side effects are allowed.
   */
  override componentDidCatch(error: Error): void {
    recordError(error);
  }

  override render(): ReactNode {
    const Fallback = this.props.fallback;
    return this.state.error ? <Fallback /> : this.props.children;
  }
}
