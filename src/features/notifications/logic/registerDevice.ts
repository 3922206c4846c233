/*
 * Asks the system for permission to show notifications and posts the device's token to the
 * notification API. Control runs from requestNotificationPermission through registerDevice to
 * postRegistration, which throws when it cannot send. registerDevice turns both the answer and
 * such an error into a log entry, so its callers learn nothing of the outcome.
 */
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import { getPreferredLocale } from '#/localisation/getPreferredLocale';
import { readLocalisationFlags } from '#/localisation/readLocalisationFlags';
import { logger } from '#/logging/logger';
import { env } from '#/network/config/env';
import { pushMessaging } from '#/platform/services/pushMessaging';

/**
 * Gives back the HTTP status whatever it is, as fetch rejects for a failed request but not for a
 * status such as 500. The address is checked first, so without one the token is not even asked
 * for.
 */
const postRegistration = async (): Promise<number> => {
  const { NOTIFICATION_API_ADDRESS: address } = env;
  if (!address) throw new Error('No address is set');
  const device_token = await pushMessaging.getSystemToken();
  if (!device_token) throw new Error('The device has no token');
  const { status } = await fetch(address, {
    method: 'POST',
    // Without a password: one that comes with the app would be known to everybody.
    headers: { 'Content-Type': 'application/json', 'Accept-Encoding': 'identity' },
    body: JSON.stringify({
      device_token,
      segment_id: segmentClient.anonymousId,
      platform: pushMessaging.platform,
      locale: getPreferredLocale(...readLocalisationFlags()).locale.languageTag,
    }),
  });
  return status;
};

/** Registers this device with the notification API itself. It never fails. */
export const registerDevice = async (): Promise<void> => {
  try {
    const status = await postRegistration();
    // Both 202 and 409 leave the device registered and are logged for debugging only. Another
    // status is an error, while a request that got no answer is a warning.
    if (status === 202) logger.debug('[registerDevice] Device registered successfully:', status);
    else if (status === 409) logger.debug('[registerDevice] Device already registered:', status);
    else logger.error('[registerDevice] Error registering device:', status);
  } catch (error) {
    logger.warn('[registerDevice] Error registering device:', error);
  }
};

/** Asks the system for notifications and, in beta builds, registers the device. */
export const requestNotificationPermission = async (): Promise<void> => {
  const permission = await pushMessaging.requestPermission();
  if (permission !== 'granted' && permission !== 'limited') {
    logger.debug('[requestNotificationPermission] Notification permission denied:', permission);
    return;
  }
  logger.debug(
    '[requestNotificationPermission] Notification permission granted, register device:',
    permission,
  );
  // In other builds the permission is still asked for, but nothing is posted from here.
  if (env.APP_ENV === 'beta') await registerDevice();
};
