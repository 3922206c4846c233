/*
 * Recognises a maintenance failure, whether still an HttpError with status 502 or 503 or already a
 * BadGatewayException.
 */
import { HttpError } from '../http/HttpError';
import { BadGatewayException } from './BadGatewayException';
import { MAINTENANCE_STATUSES } from './rethrowIfMaintenanceHttpError';

export const isMaintenanceError = (error: unknown): boolean =>
  error instanceof BadGatewayException ||
  (error instanceof HttpError && MAINTENANCE_STATUSES.includes(error.status));
