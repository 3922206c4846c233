import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { FaultViewContext, loadLater } from './loadLater';
import { type LoadingFault, lostPart } from './loadPersistently';

beforeEach(() => void vi.stubGlobal('fetch', () => Promise.reject(new Error('offline'))));

afterEach(() => {
  cleanup();
  document.head.innerHTML = '';
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

const wait = (duration: number) => act(() => vi.advanceTimersByTimeAsync(duration));

it('what cannot be loaded without a network appears when there is one again', async () => {
  vi.useFakeTimers();
  const load = vi
    .fn(async () => () => 'here')
    .mockRejectedValueOnce(new Error('offline'))
    .mockRejectedValueOnce(new Error('offline'));
  const Late = loadLater(load, () => 'on its way');
  render(<Late />);
  await wait(1500);
  screen.getByText('on its way');
  await wait(1000);
  screen.getByText('here');
});

it('what was loaded beforehand is there with the first drawing', async () => {
  const load = vi.fn(async () => () => 'at once');
  const Late = loadLater(load);
  await Promise.all([Late.preload(), Late.preload()]);
  render(<Late />);
  expect(screen.queryByText('at once')).not.toBeNull();
  expect(load).toHaveBeenCalledOnce();
});

const page = (script: string) => async () =>
  new Response(`<link rel="preload" as="script" href="${script}">`);

let hours = 0;

it.each<[string, typeof fetch, LoadingFault, number]>([
  ['the server has a newer page', page('/app-2.js'), 'outdated', 1],
  ['the server has this very page', page('/app-1.js'), 'failed', 0],
  ['the line is down', () => Promise.reject(new Error('offline')), 'failed', 0],
])(
  'a part that is not there says why in its place, or else only that it is lost: %s',
  async (_, fetch, fault, losses) => {
    vi.useFakeTimers({ now: Date.now() + 3_600_000 * ++hours });
    document.head.innerHTML = '<link rel="preload" as="script" href="/app-1.js">';
    vi.stubGlobal('fetch', fetch);
    const onLoss = vi.fn();
    const stop = lostPart.subscribe(onLoss);
    const load = vi.fn(() => Promise.reject(new Error('404')));
    const [Screen, Sheet, Inner] = [loadLater(load), loadLater(load), loadLater(load)];
    const Loaded = loadLater(async () => () => <Inner />);
    render(
      <>
        <FaultViewContext value={({ fault: told }) => `A screen: ${told}`}>
          <Screen />
          <Loaded />
        </FaultViewContext>
        <Sheet />
      </>,
    );
    await wait(120_000);
    expect(document.body.textContent).toBe(`A screen: ${fault}`);
    // The sheet, and the part of a screen that is there.
    expect(onLoss).toHaveBeenCalledTimes(2 * losses);
    stop();
  },
);

it('a part that is long on its way says so, and still comes', async () => {
  vi.useFakeTimers();
  const { promise, resolve } = Promise.withResolvers<() => string>();
  const Late = loadLater(() => promise);
  render(
    <FaultViewContext value={({ fault }) => `A screen: ${fault}`}>
      <Late />
    </FaultViewContext>,
  );
  await wait(14_000);
  expect(document.body.textContent).toBe('');
  await wait(1000);
  expect(document.body.textContent).toBe('A screen: late');
  resolve(() => 'here');
  await wait(0);
  expect(document.body.textContent).toBe('here');
});
