/*
 * Hands the work to NetInfo; without an address `configure` changes nothing, and the library's
 * settings stay.
 */
import { addEventListener, configure, refresh } from '@react-native-community/netinfo';
import type { ReachabilityService } from './ReachabilityService';

export const reachability: ReachabilityService = {
  configure: (url) => {
    if (url) configure({ reachabilityUrl: url });
  },
  subscribe: addEventListener,
  refresh,
};
