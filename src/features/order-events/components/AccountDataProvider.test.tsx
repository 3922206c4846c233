/*
 * Checks how the account provider opens and closes the connector socket as the app changes state,
 * and what it tells analytics of a user. The fake network store writes each connect and disconnect
 * into steps, so the tests compare order as well as number. The user profile store is shared by
 * the tests and not reset between them, unlike steps.
 */
import { act, cleanup, render } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import { appState } from '#/platform/lifecycle/appState';
import { isSuspendedInBackground } from '#/platform/lifecycle/isSuspendedInBackground';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { createFakeConnectorWebSocketClient } from '../../../../test/doubles/createFakeConnectorWebSocketClient';
import { AccountDataProvider } from './AccountDataProvider';

// The real function stays in place behind the spy, so a test overrides it only where it says so.
vi.mock('#/platform/lifecycle/isSuspendedInBackground', { spy: true });

let steps: string[];
let changeAppState: (status: string) => void;

const userProfileStore = observable<{ userProfile: object | undefined }>({ userProfile: undefined });
const networkStore = {
  reconnectWebsocket: () => steps.push('connect'),
  connectorWebSocketClient: createFakeConnectorWebSocketClient({
    disconnect: vi.fn(() => void steps.push('disconnect')),
  }),
};
registerRootStoreFactory(
  () => ({ foregroundStore: { authStore: {}, userProfileStore, networkStore } }) as unknown as RootStore,
);

beforeEach(() => {
  steps = [];
  // Captures the provider's listener, so that a test can send app states by hand.
  vi.spyOn(appState, 'subscribe').mockImplementation((listener) => {
    changeAppState = listener;
    return () => {};
  });
});

afterEach(cleanup);

const leaveAndReturn = () => {
  render(<AccountDataProvider />);
  act(() => {
    // The second 'background' must add no step of its own.
    for (const status of ['inactive', 'background', 'background', 'active']) changeAppState(status);
  });
};

it('keeps the socket of a hidden tab', () => {
  leaveAndReturn();
  // One connect comes from the first render, the other from the return to 'active'.
  expect(steps).toEqual(['connect', 'connect']);
});

it("closes a phone's socket in the background, and opens it on the return", () => {
  vi.mocked(isSuspendedInBackground).mockReturnValueOnce(true);
  leaveAndReturn();
  expect(steps).toEqual(['connect', 'disconnect', 'connect']);
});

it('tells analytics of a user once, without name or address', () => {
  const identify = vi.spyOn(segmentClient, 'identify').mockResolvedValue();
  const traits = { city: 'Leeds', licence: 'fca', is2FAEnabled: false };
  render(<AccountDataProvider />);
  // The second pass replaces the whole profile with a new locale but the same id, which must not
  // identify the user again.
  for (const locale of ['en', 'de']) {
    act(() =>
      runInAction(() => {
        userProfileStore.userProfile = {
          ...traits,
          id: 7,
          country: 'GB',
          email: 'a@b.test',
          firstName: 'Ann',
          locale,
        };
      }),
    );
  }
  // The number 7 is sent as text and country under another key; an email, first name or locale
  // among the traits would fail the match.
  expect(identify).toHaveBeenCalledExactlyOnceWith('7', { ...traits, countryOfOrigin: 'GB' });
});
