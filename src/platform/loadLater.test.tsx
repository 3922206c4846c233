import { render, screen } from '@testing-library/react';
import { Suspense } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { loadLater } from './loadLater';

afterEach(() => vi.useRealTimers());

it('what cannot be loaded without a network appears when there is one again', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const load = vi
    .fn(async () => () => 'here')
    .mockRejectedValueOnce(new Error('offline'))
    .mockRejectedValueOnce(new Error('offline'));
  const Late = loadLater(load);
  render(
    <Suspense fallback="">
      <Late />
    </Suspense>,
  );
  await vi.advanceTimersByTimeAsync(1500);
  expect(screen.queryByText('here')).toBeNull();
  await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();
  expect(await screen.findByText('here')).toBeTruthy();
});
