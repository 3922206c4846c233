import { fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { Text } from '#/platform/text/Text';
import { openLink } from '#/platform/web-pages/openLink';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { ForceUpdateGateComponent } from './ForceUpdateGateComponent';

vi.mock('#/platform/web-pages/openLink', () => ({ openLink: vi.fn(async () => {}) }));
vi.mock('#/platform/lifecycle/appVersionProvider', () => ({
  appVersionProvider: { nativeBuildNumber: '120' },
}));
vi.mock('#/network/config/env', () => ({ env: { GOOGLE_PLAY_ADDRESS: 'https://store.test/app' } }));

it('leaves a retired build nothing but the way to the store', async () => {
  const answer = Promise.withResolvers<{ minVersionCode: number }>();
  const bffHttpClient = { getMinAppVersion: () => answer.promise };
  const foregroundStore = { networkStore: { bffHttpClient }, localeStore: new LocaleStore() };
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
  expect(openLink).toHaveBeenCalledWith('https://store.test/app');
  expect(screen.queryByText('Prices')).toBeNull();
});
