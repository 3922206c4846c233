/*
 * Fails the picture by hand and switches the network off and on, then compares `img` elements. A
 * new attempt changes the key in `Picture`, so React mounts another element; the same element
 * means no new request.
 */
import { act, fireEvent, render } from '@testing-library/react';
import { expect, it, onTestFinished, vi } from 'vitest';
import { reachability } from '../connection/reachability';
import { Picture } from './Picture';

const setNetwork = (isThere: boolean) => {
  vi.stubGlobal('fetch', async () => {
    if (!isThere) throw new TypeError('Failed to fetch');
    return new Response(null);
  });
  return act(() => reachability.refresh());
};

it('is fetched again when the network is back, and one that does not exist only once', async () => {
  onTestFinished(() => void vi.unstubAllGlobals());
  const { container } = render(<Picture uri="https://a.test/b.png" />);
  const getImage = () => container.querySelector('img')!;
  const fail = () => {
    const image = getImage();
    fireEvent.error(image);
    return image;
  };

  const first = fail();
  await setNetwork(false);
  expect(getImage()).toBe(first);
  await setNetwork(true);
  expect(getImage()).not.toBe(first);

  // This failure comes with no break in the network, so `repeatedUri` still holds the address and
  // blocks another attempt until `setNetwork(false)` clears it.
  const second = fail();
  await setNetwork(true);
  expect(getImage()).toBe(second);
  await setNetwork(false);
  await setNetwork(true);
  expect(getImage()).not.toBe(second);
});
