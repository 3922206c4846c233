/*
 * Renders the week's feed in its error state, once with the network up and once with it down, and
 * checks what the failure is blamed on. The root store is a small object whose `network` part is
 * shared with the test, which sets it before rendering.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { registerRootStoreFactory } from '#/root/getRootStore';
import type { EconomicCalendarScreenViewModel } from '../../view-models/EconomicCalendarScreenViewModel';
import { EconomicCalendarWeekFeedComponent } from './EconomicCalendarWeekFeedComponent';

const network = { isNetworkReachable: true };
/**
 * Holds the same `network` object that the test changes, so each run sees its own value without
 * registering the store again.
 */
const foregroundStore = { localeStore: new LocaleStore(), networkInfoStore: network };
registerRootStoreFactory(() => ({ foregroundStore }) as never);

vi.mock('./WeekEventsComponent', () => ({ WeekEventsComponent: () => null }));

afterEach(cleanup);

it.each([true, false])(
  'blames the connection for a failed week only while it is down: reachable %s',
  (isReachable) => {
    network.isNetworkReachable = isReachable;
    const vm = { feedContentState: 'error', onRetry: () => {} } as EconomicCalendarScreenViewModel;
    render(
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <EconomicCalendarWeekFeedComponent vm={vm} />
      </SafeAreaInsetsContext>,
    );
    // Throws if the button is missing, so a retry is required in both runs.
    screen.getByText('Try again');
    expect(screen.queryByText('You’re offline') === null).toBe(isReachable);
    expect(screen.queryByText(/your connection/) === null).toBe(isReachable);
  },
);
