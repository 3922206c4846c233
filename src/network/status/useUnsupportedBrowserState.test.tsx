/*
 * Flips the shared support flag back and forth under the rendered hook and checks that the request
 * for the sheet follows it both ways.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { unsupportedBrowserActions } from './unsupportedBrowserState';
import { useUnsupportedBrowserState } from './useUnsupportedBrowserState';

it('asks for the sheet each time that a browser turns out to be unusable', () => {
  const { result } = renderHook(useUnsupportedBrowserState);
  expect(result.current).toEqual({ isBrowserSupported: true, isModalShown: false, shouldModalShow: false });
  // The second round shows that a withdrawn request can be raised again.
  for (const _ of ['once', 'again']) {
    // `act` waits for a thenable that its callback returns, so `void` hands it nothing.
    act(() => void unsupportedBrowserActions.setIsBrowserUnsupported(true));
    expect(result.current).toMatchObject({ isBrowserSupported: false, shouldModalShow: true });
    act(() => void unsupportedBrowserActions.setIsBrowserUnsupported(false));
    expect(result.current).toMatchObject({ isBrowserSupported: true, shouldModalShow: false });
  }
});
