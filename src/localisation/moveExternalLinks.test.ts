/*
 * Moves one table through several domains and checks that only the real link changes.
 */
import { runInAction } from 'mobx';
import { afterEach, expect, test } from 'vitest';
import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import type { StringTable } from './logic/messageTypes';
import { moveExternalLinks } from './moveExternalLinks';

/**
 * Called without a domain, it clears the alternate one again for the next test.
 */
const setDomain = (alternateDomain?: string) =>
  runInAction(() => Object.assign(kelvoConfigState, { alternateDomain }));
afterEach(() => setDomain());

test('links among the texts follow the domain in use from one to the next, and back', () => {
  const { primaryDomain } = kelvoConfigState;
  // None of these may change: the domain stands in a query, begins or ends a foreign host, is
  // followed by words, or lacks a scheme.
  const others = {
    vendor: `https://other.test/?next=https://www.${primaryDomain}/`,
    longer: `https://${primaryDomain}.other.test/`,
    alike: `https://not${primaryDomain}/`,
    sentence: `https://${primaryDomain}/ and more`,
    name: primaryDomain,
  };
  // One table serves all rounds, because `moveExternalLinks` remembers by table which domain to
  // replace next.
  const table = { urls: { terms: `https://www.${primaryDomain}/terms`, ...others } };
  for (const domain of ['zv.first.test', 'second.test', 'first.test', 'zv.first.test', primaryDomain]) {
    setDomain(domain);
    moveExternalLinks(table as unknown as StringTable);
    expect(table.urls).toEqual({ terms: `https://www.${domain}/terms`, ...others });
  }
});
