/*
 * Checks that the sentence about the terms holds a link only when an address is configured, and
 * reads the same without one.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import { env } from '#/network/config/env';
import { OneTapTradingModalComponent } from './OneTapTradingModalComponent';

afterEach(cleanup);

it.each([
  ['https://terms.test/one-tap.pdf', 1],
  [undefined, 0],
])('the terms at %s have %d link(s)', (address, links) => {
  // Has to be set before the render, because the component reads the address while it draws.
  env.OTT_TERMS_LINK = address;
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <OneTapTradingModalComponent isShown isLoading={false} onSuccess={() => {}} onCancel={() => {}} />
    </SafeAreaInsetsContext>,
  );
  expect(screen.queryAllByRole('link')).toHaveLength(links);
  expect(document.body.textContent).toContain('I accept the one tap trading terms');
});
