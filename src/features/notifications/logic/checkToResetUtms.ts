import { trackingActions, trackingState } from '#/features/client-area/stores/trackingState';

/** Forgets the campaign that brought the user once its time is over. */
export const checkToResetUtms = (): void => {
  const { expiration } = trackingState;
  if (expiration !== 0 && expiration < Date.now()) trackingActions.reset();
};
