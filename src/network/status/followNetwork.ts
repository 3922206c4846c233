import { logger } from '#/logging/logger';
import type { ReachabilityInfo } from '#/platform/connection/ReachabilityService';
import { reachability } from '#/platform/connection/reachability';
import { appState } from '#/platform/lifecycle/appState';
import type { Disposer } from '#/state/InitializerStore';
import { networkActions } from './networkState';

/** Keeps the network status current while people see the app, and looks afresh each time they come back. */
export const followNetwork = (): Disposer => {
  let isForeground = false;
  let isLooking = false;

  const take = ({ isConnected, isInternetReachable }: ReachabilityInfo): void => {
    if (!isForeground || typeof isConnected !== 'boolean' || typeof isInternetReachable !== 'boolean') return;
    networkActions.setNetworkStatus(isConnected && isInternetReachable);
  };

  const lookAfresh = async (): Promise<void> => {
    if (isLooking) return;
    isLooking = true;
    try {
      take(await reachability.refresh());
    } catch (error) {
      logger.warn('[followNetwork] The state of the network is not known', error);
    } finally {
      isLooking = false;
    }
  };

  const onAppState = (status: string): void => {
    isForeground = status === 'active';
    if (isForeground) lookAfresh();
  };

  const disposers = [appState.subscribe(onAppState), reachability.subscribe(take)];
  onAppState(appState.current);
  return () => {
    isForeground = false;
    for (const dispose of disposers) dispose();
  };
};
