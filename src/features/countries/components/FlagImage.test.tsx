/*
 * Checks that FlagImage draws nothing without an address for flags; each case sets env before
 * rendering, because flagSourceUri reads it at every call.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { env } from '#/network/config/env';
import { FlagImage } from './FlagImage';

afterEach(cleanup);

it.each([
  ['https://flags.test', 1],
  [undefined, 0],
])('with pictures at %s a country has %d flag(s)', (address, flags) => {
  env.FLAG_IMAGES_ADDRESS = address;
  const { container } = render(<FlagImage iso2="GB" />);
  expect(container.children).toHaveLength(flags);
});
