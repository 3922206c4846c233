import type { ReachabilityInfo, ReachabilityService } from './ReachabilityService';

const listeners = new Set<(info: ReachabilityInfo) => void>();
let current: ReachabilityInfo = { isConnected: true, isInternetReachable: true };

export const reachability: ReachabilityService = {
  configure: () => {},
  subscribe: (listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  refresh: async () => current,
};

/** Changes the network. Without `isHeard` only a fresh look finds out. */
export const changeReachability = (info: ReachabilityInfo, { isHeard = true } = {}): void => {
  current = info;
  if (isHeard) for (const listener of listeners) listener(info);
};
