import { render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { loadLater } from './loadLater';

afterEach(() => vi.useRealTimers());

it('what cannot be loaded without a network appears when there is one again', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const load = vi
    .fn(async () => () => 'here')
    .mockRejectedValueOnce(new Error('offline'))
    .mockRejectedValueOnce(new Error('offline'));
  const Late = loadLater(load, () => 'on its way');
  render(<Late />);
  await vi.advanceTimersByTimeAsync(1500);
  screen.getByText('on its way');
  await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();
  expect(await screen.findByText('here')).toBeTruthy();
});

it('what was loaded beforehand is there with the first drawing', async () => {
  const load = vi.fn(async () => () => 'at once');
  const Late = loadLater(load);
  await Promise.all([Late.preload(), Late.preload()]);
  render(<Late />);
  expect(screen.queryByText('at once')).not.toBeNull();
  expect(load).toHaveBeenCalledOnce();
});
