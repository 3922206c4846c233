/*
 * Renders the gate for build 120 with a server answer that the test holds back, and looks at the
 * screen on both sides of that answer. Before it the children are shown; after a minimum of 121
 * only the update button is left, and a press on it reloads the app.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { reloadApp } from '#/platform/lifecycle/reloadApp';
import { Text } from '#/platform/text/Text';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { ForceUpdateGateComponent } from './ForceUpdateGateComponent';

vi.mock('#/platform/lifecycle/reloadApp', () => ({ reloadApp: vi.fn(async () => {}) }));
vi.mock('#/platform/lifecycle/appVersionProvider', () => ({
  appVersionProvider: { nativeBuildNumber: '120' },
}));

it('leaves a retired build nothing but the way to the new one', async () => {
  // Resolved by hand further down, so that the children can be seen first: an answer given at once
  // could replace them before the first look.
  const answer = Promise.withResolvers<{ minVersionCode: number }>();
  const bffHttpClient = { getMinAppVersion: () => answer.promise };
  const foregroundStore = { networkStore: { bffHttpClient }, localeStore: new LocaleStore() };
  // The root has only the network and locale stores, and the cast lets so small a one pass the
  // type check.
  registerRootStoreFactory(() => ({ foregroundStore }) as never);
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <ForceUpdateGateComponent>
        <Text>Prices</Text>
      </ForceUpdateGateComponent>
    </SafeAreaInsetsContext>,
  );
  await screen.findByText('Prices');
  answer.resolve({ minVersionCode: 121 });
  fireEvent.click(await screen.findByRole('button', { name: 'Update now' }));
  expect(reloadApp).toHaveBeenCalledOnce();
  expect(screen.queryByText('Prices')).toBeNull();
});
