import { Component, type ReactNode } from 'react';

import { recordError } from '@/device/crashReports';

export interface ErrorBoundaryProps {
  /** What can't be drawn is left out, unless there is something to say in its place. */
  renderFallback?: (tryAgain: () => void) => ReactNode;
  /** The record that is drawn: another one gets a new chance. */
  record?: unknown;
  children: ReactNode;
}

interface State {
  failed: boolean;
  record: unknown;
}

/** Keeps what can't be drawn to itself: what stands around it stays. The error is reported. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, State> {
  override state: State = { failed: false, record: this.props.record };

  static getDerivedStateFromError(): Partial<State> {
    return { failed: true };
  }

  static getDerivedStateFromProps({ record }: ErrorBoundaryProps, state: State): State | null {
    return record === state.record ? null : { failed: false, record };
  }

  override componentDidCatch(error: Error): void {
    recordError(error);
  }

  private readonly tryAgain = () => this.setState({ failed: false });

  override render(): ReactNode {
    if (!this.state.failed) return this.props.children;
    return this.props.renderFallback?.(this.tryAgain) ?? null;
  }
}
