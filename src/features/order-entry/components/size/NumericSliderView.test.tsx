/*
 * Drives the slider with pointer and key events in a DOM and checks which values reach its owner.
 * Owner keeps the value as a real screen would and notes every report in the chosen array, which
 * renderSlider hands to the test. Pointer events pass through the gesture library and arrive
 * later, so reports expected from them are waited for, while key steps are checked at once.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterAll, afterEach, expect, it, vi } from 'vitest';
import { NumericSliderView } from './NumericSliderView';
import { SIDE_MARGIN } from './useNumericSlider';

// The gesture library asks where the slider is, and how its parents are scaled. Nothing is laid out here.
const layout = vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect');
// A track of 200 with a margin at both ends, as the touch area has it.
layout.mockReturnValue(new DOMRect(0, 0, 200 + 2 * SIDE_MARGIN, 58));
const style = document.createElement('style');
style.textContent = '* { scale: none }';
document.body.append(style);

afterEach(cleanup);
afterAll(() => layout.mockRestore());

type OwnerProps = { chosen: number[]; maxValue?: number; disabled?: boolean };

/** From 1 to 11 over 200 points, so every 20 points are one more. */
const Owner = ({ chosen, maxValue = 11, disabled }: OwnerProps) => {
  // 3 lies at (3 - 1) / 10 * 200 = 40, so a press at 40 lands on the thumb.
  const [value, setValue] = useState(3);
  const choose = (next: number) => {
    chosen.push(next);
    // Key steps count from the value the slider is given. Were it not handed back, two steps up
    // from 6 would both report 7.
    setValue(next);
  };
  return (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <NumericSliderView
        {...{ minValue: 1, maxValue, stepSize: 10, normalizerValue: 1, width: 200, value, disabled }}
        onValueChange={choose}
      />
    </SafeAreaInsetsContext>
  );
};

const renderSlider = async (props: Partial<OwnerProps> = {}) => {
  // One array for the whole test: setMax draws with it again, so earlier reports are kept.
  const chosen: number[] = [];
  const { rerender } = render(<Owner chosen={chosen} {...props} />);
  const slider = screen.getByRole('slider', { name: 'Lots' });
  // The library takes up its work a moment after the first drawing.
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  const point = async (type: string, x: number, y = 20) => {
    // Tests count x from the start of the track. The touch area begins SIDE_MARGIN before it, and
    // the slider takes that off again.
    const place = { clientX: x + SIDE_MARGIN, clientY: y, pointerId: 1, pointerType: 'touch', buttons: 1 };
    await act(async () => void fireEvent(slider, new PointerEvent(type, { bubbles: true, ...place })));
  };
  const setMax = (maxValue: number) =>
    act(async () => rerender(<Owner chosen={chosen} maxValue={maxValue} />));
  return { slider, chosen, point, setMax };
};

it('reports each value of a drag, and the last once more', async () => {
  const { chosen, point, slider } = await renderSlider();
  await point('pointerdown', 40);
  // 45 rounds to 2 steps and gives 3. 79 and 81 both round to 4 steps and give 5. 300 is past the
  // end and gives 11.
  for (const x of [45, 79, 81, 300]) await point('pointermove', x);
  await point('pointerup', 300);
  await vi.waitFor(() => expect(chosen.slice(-2)).toEqual([11, 11]));
  expect([...new Set(chosen)]).toEqual([3, 5, 11]);
  expect(slider.getAttribute('aria-valuenow')).toBe('11');
});

it('keeps its scale while a finger holds the thumb', async () => {
  const { chosen, point, setMax } = await renderSlider();
  await point('pointerdown', 40);
  await point('pointermove', 100);
  // On the new scale 120 would be 1 + 100 * 0.6 = 61. On the one held since the drag began it is
  // 7.
  await setMax(101);
  await point('pointermove', 120);
  await point('pointerup', 120);
  await vi.waitFor(() => expect(chosen.at(-1)).toBe(7));
  expect(Math.max(...chosen)).toBe(7);
});

it('gives a drag back that the page takes for a scroll', async () => {
  const { chosen, point } = await renderSlider();
  await point('pointerdown', 40);
  await point('pointermove', 100);
  await point('pointercancel', 100);
  await vi.waitFor(() => expect(chosen.at(-1)).toBe(3));
});

it('leaves a finger that moves up or down to the page', async () => {
  const { chosen, point } = await renderSlider();
  await point('pointerdown', 100);
  // 10 points down exceed the 8 allowed, with only 2 sideways, so the drag fails and the later
  // move to 140 cannot revive it.
  for (const y of [30, 45]) await point('pointermove', 102, y);
  await point('pointermove', 140, 50);
  await point('pointerup', 140, 50);
  expect(chosen).toEqual([]);
});

it('goes where it is tapped, and steps with the keys', async () => {
  const { chosen, point, slider } = await renderSlider();
  // 101 is 5.05 steps, rounded to 5, which makes 6.
  await point('pointerdown', 101);
  await point('pointerup', 101);
  await vi.waitFor(() => expect(chosen).toEqual([6]));
  // The last two keys must change nothing.
  for (const key of ['ArrowRight', 'ArrowUp', 'ArrowLeft', 'ArrowDown', 'Enter', 'a']) {
    fireEvent.keyDown(slider, { key });
    fireEvent.keyUp(slider, { key });
  }
  expect(chosen).toEqual([6, 7, 8, 7, 6]);
});

it('stays where it is while it is disabled', async () => {
  const { chosen, point, slider } = await renderSlider({ disabled: true });
  await point('pointerdown', 40);
  await point('pointermove', 100);
  await point('pointerup', 100);
  // Keys do not go through the gestures, so they need a check of their own.
  fireEvent.keyDown(slider, { key: 'ArrowRight' });
  expect(chosen).toEqual([]);
});
