import { getOtaMetaData } from '#/features/diagnostics/logic/getOtaMetaData';
import { logger } from '#/logging/logger';
import { monitoring } from '#/platform/services/monitoring';

/** Tells monitoring of a failure in the app's own code. */
export const reportFailure = (error: unknown): void => {
  const { message, stack = '' } = error instanceof Error ? error : { message: String(error) };
  monitoring.addError({
    message: `[BaseErrorBoundary] onError: ${message}`,
    source: 'source',
    stack,
    attributes: getOtaMetaData(),
    timestampMs: Date.now(),
  });
};

/** Of a failure while something was drawn. */
export const reportDrawingFailure = (error: unknown, componentStack: string | null | undefined): void => {
  logger.warn('[BaseErrorBoundary] Error caught by boundary:', error, componentStack);
  reportFailure(error);
};
