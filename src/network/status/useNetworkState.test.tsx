/*
 * Runs the hook against the module's shared network state, with only the error reader replaced, to
 * show that a simulated outage outlasts a real reconnection.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { networkActions, setMockNetworkErrorReader } from './networkState';
import { useNetworkState } from './useNetworkState';

afterEach(() => {
  // Both values live outside the hook, so they would leak into the next test.
  setMockNetworkErrorReader(() => false);
  networkActions.setNetworkStatus(true);
});

it('keeps asking for the sheet while a developer plays offline, also when the network comes back', () => {
  setMockNetworkErrorReader(() => true);
  const { result } = renderHook(useNetworkState);
  expect(result.current).toEqual({ isConnected: false, shouldModalShow: true });
  for (const isConnected of [false, true]) {
    act(() => networkActions.setNetworkStatus(isConnected));
    expect(result.current).toEqual({ isConnected: false, shouldModalShow: true });
  }
});
