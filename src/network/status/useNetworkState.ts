import { useEffect } from 'react';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import { networkActions, networkState } from './networkState';

const getShouldModalShow = (): boolean => networkState.shouldModalShow;

/** For views that have something to say when the app is offline. They ask for the no-connection sheet, too. */
export const useNetworkState = () => {
  const isConnected = useSnapshot(networkActions.getNetworkStatus);
  const shouldModalShow = useSnapshot(getShouldModalShow);
  useEffect(() => networkActions.setShouldModalShow(!isConnected), [isConnected]);
  return { isConnected, shouldModalShow };
};
