import { useEffect } from 'react';
import { setMockSubscriptionErrorReader } from '#/features/notifications/stores/mockSubscriptionError';
import { setMockNetworkErrorReader } from '#/network/status/networkState';
import { useNetworkState } from '#/network/status/useNetworkState';
import { mockState } from '../../stores/mockState';

const isOff = (): boolean => false;

/** The mock errors are in force while the menu is on. Without it nobody could switch them off. */
export const useMockSwitches = (): void => {
  useEffect(() => {
    setMockNetworkErrorReader(() => mockState.isMockNetworkErrorEnabled === true);
    setMockSubscriptionErrorReader(() => mockState.isMockSubscriptionError === true);
    return () => {
      setMockNetworkErrorReader(isOff);
      setMockSubscriptionErrorReader(isOff);
    };
  }, []);
  // Asks for the no-connection sheet, which most screens leave to the real network.
  useNetworkState();
};
