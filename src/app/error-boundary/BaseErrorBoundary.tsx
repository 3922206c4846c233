import { Component, type ErrorInfo, type PropsWithChildren, type ReactNode } from 'react';
import { getOtaMetaData } from '#/features/diagnostics/logic/getOtaMetaData';
import { logger } from '#/logging/logger';
import { booleanEnv } from '#/network/config/booleanEnv';
import { setUncaughtErrorHandler } from '#/platform/lifecycle/uncaughtErrors';
import { monitoring } from '#/platform/services/monitoring';
import { BaseErrorBoundaryView } from './BaseErrorBoundaryView';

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
      this.onError(error);
    });
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    if (!booleanEnv.errorBoundaryEnabled) return;
    logger.warn('[BaseErrorBoundary] Error caught by boundary:', error, componentStack);
    this.onError(error);
  }

  private readonly onError = (error: unknown): void => {
    const { message, stack = '' } = error instanceof Error ? error : { message: String(error) };
    monitoring.addError({
      message: `[BaseErrorBoundary] onError: ${message}`,
      source: 'source',
      stack,
      attributes: getOtaMetaData(),
      timestampMs: Date.now(),
    });
  };

  override render(): ReactNode {
    // Without the switch the children fail once more, and the failure travels on.
    const isReplaced = this.state.error !== undefined && booleanEnv.errorBoundaryEnabled;
    return isReplaced ? <BaseErrorBoundaryView /> : this.props.children;
  }
}
