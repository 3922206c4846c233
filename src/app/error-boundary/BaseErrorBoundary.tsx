import { Component, type ErrorInfo, type PropsWithChildren, type ReactNode } from 'react';
import { logger } from '#/logging/logger';
import { booleanEnv } from '#/network/config/booleanEnv';
import { setUncaughtErrorHandler } from '#/platform/lifecycle/uncaughtErrors';
import { BaseErrorBoundaryView } from './BaseErrorBoundaryView';
import { reportDrawingFailure, reportFailure } from './reportFailure';

type State = { error?: unknown };

/** Reports what goes wrong anywhere in the app, and keeps a screen that cannot be drawn from leaving a blank one. */
export class BaseErrorBoundary extends Component<PropsWithChildren, State> {
  override state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { error: error ?? new Error('Nothing was thrown') };
  }

  override componentDidMount(): void {
    setUncaughtErrorHandler((error) => {
      logger.warn('[BaseErrorBoundary] JS Error:', error);
      reportFailure(error);
    });
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    if (booleanEnv.errorBoundaryEnabled) reportDrawingFailure(error, componentStack);
  }

  override render(): ReactNode {
    // Without the switch the children fail once more, and the failure travels on.
    const isReplaced = this.state.error !== undefined && booleanEnv.errorBoundaryEnabled;
    return isReplaced ? <BaseErrorBoundaryView /> : this.props.children;
  }
}
