/*
 * Checks that the row count starts at one portion of 20, passes 45 by timers alone (20, 40, 60),
 * and grows again when the length rises to 90.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { expect, it } from 'vitest';
import { usePortions } from './usePortions';

it('a long list begins with what fills a screen, and is complete soon after', async () => {
  const { result, rerender } = renderHook(({ length }) => usePortions(length), {
    initialProps: { length: 45 },
  });
  expect(result.current).toBe(20);
  await waitFor(() => expect(result.current).toBeGreaterThanOrEqual(45));
  rerender({ length: 90 });
  await waitFor(() => expect(result.current).toBeGreaterThanOrEqual(90));
});
