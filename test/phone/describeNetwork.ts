import type { Device } from './Device.ts';

/** What the phone says of its network, by itself and when it is asked. */
export const describeNetwork = ({ isOnline }: Device): object => ({
  type: isOnline ? 'wifi' : 'none',
  isConnected: isOnline,
  isInternetReachable: isOnline,
  details: isOnline ? { isConnectionExpensive: false } : null,
});
