import { runInAction } from 'mobx';
import { afterEach, expect, test } from 'vitest';
import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import type { StringTable } from './logic/messageTypes';
import { moveExternalLinks } from './moveExternalLinks';

const setDomain = (alternateDomain?: string) =>
  runInAction(() => Object.assign(kelvoConfigState, { alternateDomain }));
afterEach(() => setDomain());

test('links among the texts follow the domain in use from one to the next, and back', () => {
  const { primaryDomain } = kelvoConfigState;
  const table = { urls: { terms: `https://www.${primaryDomain}/terms`, other: 'https://other.test/' } };
  for (const domain of ['first.test', 'second.test', primaryDomain]) {
    setDomain(domain);
    moveExternalLinks(table as unknown as StringTable);
    expect(table.urls).toEqual({ terms: `https://www.${domain}/terms`, other: 'https://other.test/' });
  }
});
