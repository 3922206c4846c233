/*
 * Renders the registration route with the feature flag off and checks which address the web page
 * is given. The mocked WebPage writes its address into a shared object, which the test then reads.
 */
import { render, waitFor } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { setRootStore } from '#/root/getRootStore';
import { RegisterRoute } from './RegisterRoute';

/**
 * Mock factories are moved above the imports, so what they share has to be hoisted with them.
 */
const page = vi.hoisted(() => ({ address: '' }));

vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  useRoute: () => ({ params: {} }),
}));
vi.mock('#/platform/animation/Beating', () => ({ Beating: () => null }));
vi.mock('#/platform/web-pages/WebPage', () => ({
  WebPage: ({ address }: { address: string }) => {
    page.address = address;
    return null;
  },
}));

it("the older way is the client area's own page, which learns nothing of the user", async () => {
  setRootStore({
    foregroundStore: {
      appNavigationStore: { navigateBack: () => {} },
      featureFlagsStore: { get: () => ({ payload: false }) },
      localeStore: { strings: localeMap.en },
    },
  } as never);
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <RegisterRoute />
    </SafeAreaInsetsContext>,
  );
  // The older screen is loaded lazily, hence the wait. The $ rules out further parameters after
  // acquisitionSource.
  await waitFor(() => expect(page.address).toMatch(/\/register\?acquisitionSource=zv-mobile$/));
});
