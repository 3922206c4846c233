import { useEffect } from 'react';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import { followNetwork } from './followNetwork';
import { networkActions } from './networkState';

/** Whether the app is online. The root component uses it, and so keeps the status current. */
export const useNetworkStatus = (): boolean => {
  useEffect(followNetwork, []);
  return useSnapshot(networkActions.getNetworkStatus);
};
