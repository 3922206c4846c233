/*
 * Checks the two ways in which `useStrings` comes to the English texts, and that only one of them
 * is logged.
 */
import { renderHook } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { localeMap } from './localeMap';
import { useStrings } from './useStrings';

const log = vi.fn();
setLogTarget(log);
afterEach(() => vi.restoreAllMocks());

it('gives the English texts without a provider, and outside of a view with a warning', () => {
  expect(renderHook(useStrings).result.current).toBe(localeMap.en);
  expect(log).not.toHaveBeenCalled();
  // React reports a hook called outside of a view on the console too, which would clutter the
  // output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Called directly, with no view being drawn, so that `use` throws.
  expect(useStrings()).toBe(localeMap.en);
  expect(log).toHaveBeenCalledWith('warn', expect.stringMatching(/^\[useStrings\] WARNING!/), []);
});
