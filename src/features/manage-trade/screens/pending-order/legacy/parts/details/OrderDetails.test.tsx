/*
 * Checks which text the details show for the lifetime of an order. The lifetime view model is the
 * real one, built from the params of each case, while the rest of the model is cut down to plain
 * values.
 */
import { PortalProvider } from '@gorhom/portal';
import { cleanup, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import {
  type OrderLifetimeParams,
  OrderLifetimeViewModel,
} from '#/features/trading/view-models/OrderLifetimeViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { detailsTestIds } from './detailsTestIds';
import { OrderDetails } from './OrderDetails';

const localeStore = new LocaleStore();
const featureFlagsStore = { get: () => undefined };
// Two stores are enough for this render, and the cast to `never` lets so small a root pass the
// type check. Each feature flag reads as undefined.
registerRootStoreFactory(() => ({ foregroundStore: { localeStore, featureFlagsStore } }) as never);

afterEach(cleanup);

const { TIME_IN_FORCE_DAY, TIME_IN_FORCE_GTC, TIME_IN_FORCE_GTD } = ProtoOrvoTimeInForce;

it.each<[string, OrderLifetimeParams]>([
  ['Good till cancelled', { initialTif: TIME_IN_FORCE_GTC }],
  // When the broker's day ends, the device does not know.
  ['Good for the day', { initialTif: TIME_IN_FORCE_DAY }],
  ['20-03-2026 10:00 AM', { initialTif: TIME_IN_FORCE_GTD, initialExpireDate: '2026-03-20T10:00:00Z' }],
])('says "%s" of an order with %j', (text, params) => {
  // The key `shownOrder` must be present even with the value undefined: `OrderDetails` looks for
  // the key and would otherwise draw the rows of a new ticket. `isMarketOrderDisplayed` must be
  // false, or the lifetime row is left out.
  const model = {
    shownOrder: undefined,
    isMarketOrderDisplayed: false,
    isRTL: false,
    dateLocale: localeStore.dateLocale,
    orderDetails: undefined,
    orderLifetimeViewModel: new OrderLifetimeViewModel({ localeStore }, params),
  };
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <PortalProvider>
        <OrderDetails model={model} onTooltipPress={() => {}} />
      </PortalProvider>
    </SafeAreaInsetsContext>,
  );
  expect(screen.getByTestId(`${detailsTestIds.orderLifetime}.value`).textContent).toBe(text);
});
