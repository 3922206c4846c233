/*
 * Runs the hook under an owner that keeps each choice and hands it back as `initialValue`, so a
 * selection returns to the hook as a repeat.
 */
import { act, renderHook } from '@testing-library/react';
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { getSliderGeometry } from './switchSliderGeometry';
import { useSwitchSlider } from './useSwitchSlider';

const geometry = getSliderGeometry({}, { count: 2, fontScale: 1, windowWidth: 390 });

it('the thumb goes on gliding when its owner repeats what was chosen, and follows another choice', async () => {
  const { result } = renderHook(() => {
    const [initialValue, onSelect] = useState(0);
    return {
      initialValue,
      choose: onSelect,
      ...useSwitchSlider({ geometry, initialValue, disabled: false, onSelect }),
    };
  });
  await act(async () => result.current.select(1));
  await vi.waitFor(() => expect(result.current.initialValue).toBe(1));
  // The owner holds 1 by now, yet the thumb is still short of it: the repeat did not put it there
  // at once.
  expect(result.current.value.get()).toBeLessThan(1);
  await vi.waitFor(() => expect(result.current.value.get()).toBe(1));
  // Goes past `select`, as a change from outside does.
  act(() => result.current.choose(0));
  expect(result.current.chosen).toBe(0);
  await vi.waitFor(() => expect(result.current.value.get()).toBe(0));
});
