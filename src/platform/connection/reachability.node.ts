/*
 * Holds one network state in memory, which starts as connected and reachable. A change replaces
 * it, and `refresh` returns the state of the moment, while subscribers hear only of changes that
 * are reported.
 */
import { createEvent } from '#/platform/events/createEvent';
import type { ReachabilityInfo, ReachabilityService } from './ReachabilityService';

const change = createEvent<ReachabilityInfo>();
let current: ReachabilityInfo = { isConnected: true, isInternetReachable: true };

export const reachability: ReachabilityService = {
  configure: () => {},
  subscribe: change.subscribe,
  refresh: async () => current,
};

/** Changes the network. Without `isHeard` only a fresh look finds out. */
export const changeReachability = (info: ReachabilityInfo, { isHeard = true } = {}): void => {
  current = info;
  if (isHeard) change.report(info);
};
