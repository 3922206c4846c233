/*
 * Renders the modal with hand-made navigation contexts, presses its close button and checks the
 * analytics event and the way back. No navigator is needed, because the route and the navigation
 * object come from the two providers.
 */
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { TaxAndFeesModal } from './TaxAndFeesModal';

vi.mock('#/platform/animation/Beating', () => ({ Beating: () => null }));
// Nothing is loaded from the address in the params; only the frame around the page is under test.
vi.mock('#/platform/web-pages/WebPage', () => ({ WebPage: () => null }));

const track = vi.fn();
const goBack = vi.fn();
registerRootStoreFactory(
  () =>
    ({
      foregroundStore: {
        analyticsStore: { track },
        localeStore: new LocaleStore(),
        tradingAccountsStore: { tradingAccounts: [] },
      },
    }) as never,
);
afterEach(() => {
  cleanup();
  // Both cases share the two mocks. Without this, the second would count the first one's `goBack`
  // and fail on `toHaveBeenCalledOnce`.
  vi.clearAllMocks();
});

it.each([
  [undefined, []],
  ['Fees sheet', [['Button Clicked', { type: 'Click', link_text: 'Close', location: 'Fees sheet' }]]],
])('closes, and reports it for the location %s', (closeAnalyticsLocation, events) => {
  const params = { url: 'https://www.zelvarin.com/tax', closeAnalyticsLocation };
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <NavigationRouteContext value={{ key: 'a', name: 'TaxAndFeesModal', params }}>
        <NavigationContext value={{ goBack, addListener: () => () => {} } as never}>
          <TaxAndFeesModal />
        </NavigationContext>
      </NavigationRouteContext>
    </SafeAreaInsetsContext>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Close' }));
  expect(track.mock.calls).toEqual(events);
  // Going back is expected in both cases, whether or not an event was sent.
  expect(goBack).toHaveBeenCalledOnce();
});
