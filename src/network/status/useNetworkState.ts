import { compareShallow, reaction } from 'mobx';
import { useEffect } from 'react';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import { networkActions, networkState } from './networkState';

const getShouldModalShow = (): boolean => networkState.shouldModalShow;

/** Also runs when the network comes back, which closes the sheet, while the app only plays offline. */
const askForSheetWhileOffline = () =>
  reaction(
    () => [networkState.isNetworkConnected, networkActions.getNetworkStatus()],
    () => networkActions.setShouldModalShow(!networkActions.getNetworkStatus()),
    { equals: compareShallow, fireImmediately: true },
  );

/** For views that have something to say when the app is offline. They ask for the no-connection sheet, too. */
export const useNetworkState = () => {
  const isConnected = useSnapshot(networkActions.getNetworkStatus);
  const shouldModalShow = useSnapshot(getShouldModalShow);
  useEffect(askForSheetWhileOffline, []);
  return { isConnected, shouldModalShow };
};
