/*
 * Turns an HttpError with status 502 or 503 into a BadGatewayException, and returns normally for
 * anything else, so the caller still has to deal with that error.
 */
import { HttpError } from '../http/HttpError';
import { BadGatewayException } from './BadGatewayException';

export const MAINTENANCE_STATUSES = [502, 503];

export const rethrowIfMaintenanceHttpError = (error: unknown): void => {
  if (error instanceof HttpError && MAINTENANCE_STATUSES.includes(error.status)) {
    throw new BadGatewayException(error.endpoint);
  }
};
