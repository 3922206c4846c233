/*
 * Checks that the hook returns a stable object between changes and a fresh one after a flag
 * update.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { featureFlagsActions } from './featureFlagsState';
import { useFeatureFlags } from './useFeatureFlags';

vi.mock('#/platform/lifecycle/buildValues', () => ({
  buildValues: { FEATURE_FLAGS_LOCATION_NAME: 'feature_flags_beta_location' },
}));

it('gives a view the new flags, and the same object while nothing changes', () => {
  const { result, rerender } = renderHook(useFeatureFlags);
  const first = result.current;
  rerender();
  expect(result.current).toBe(first);
  act(() => featureFlagsActions.tryUpdateFlags({ NEW_2030_01: { type: 'number', payload: 1 } }));
  expect(result.current.flags.NEW_2030_01).toEqual({ type: 'number', payload: 1 });
  // The copy is shallow, so this holds only while an update replaces `flags` instead of writing
  // into the object that `first` still shares.
  expect(first.flags.NEW_2030_01).toBeUndefined();
});
