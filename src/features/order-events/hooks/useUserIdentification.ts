import { useEffect } from 'react';
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import { logger } from '#/logging/logger';
import { useStores } from '#/root/useStores';

/** Tells analytics who the user is, and again when the profile changes. For observers. */
export const useUserIdentification = () => {
  const { authStore, userProfileStore } = useStores();
  const { isAuthorized } = authStore;
  const { id, country, city, licence, is2FAEnabled, email, firstName } = userProfileStore.userProfile ?? {};
  const { anonymousId } = segmentClient;
  const userId = id ? String(id) : undefined;

  // biome-ignore lint/correctness/useExhaustiveDependencies: name and address are not sent, but tell of a change
  useEffect(() => {
    if (!userId) return;
    segmentClient
      .identify(userId, { city, countryOfOrigin: country, licence, is2FAEnabled })
      .catch((error) => logger.error('[useUserIdentification] Failed to set user in SegmentClient:', error));
  }, [anonymousId, isAuthorized, userId, country, city, licence, is2FAEnabled, email, firstName]);

  return { anonymousId, userId };
};
