import type { Page } from 'playwright-core';
import { MARKET_CARD_SELECTOR } from './marketCards.ts';

type FirstPrice = {
  /** Since the address was opened. */
  milliseconds: number;
  /** Of all scripts that have arrived by then, as they travelled. */
  scriptBytes: number;
};

const MARK = 'first price ';

/** What must be on the page, by selector, each with the pattern that its text has then. */
type Expected = Readonly<Record<string, string>>;

const watch = ([mark, expected]: [string, Expected]): void =>
  new MutationObserver((_, observer) => {
    const isThere = ([selector, pattern]: [string, string]) =>
      new RegExp(pattern).test(document.querySelector(selector)?.textContent ?? '');
    if (!Object.entries(expected).every(isThere)) return;
    observer.disconnect();
    const milliseconds = performance.now();
    const scriptBytes = (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => new URL(name).pathname.endsWith('.js'))
      .reduce((total, { encodedBodySize }) => total + encodedBodySize, 0);
    console.info(mark + JSON.stringify({ milliseconds, scriptBytes }));
  }).observe(document, { childList: true, subtree: true, characterData: true });

/** Has the next page note the moment at which its first card shows a price, or at which all that is expected shows. */
export const watchFirstPrice = async (
  page: Page,
  expected: Expected = { [MARKET_CARD_SELECTOR]: '\\d%' },
): Promise<{ firstPrice: Promise<FirstPrice> }> => {
  await page.addInitScript(watch, [MARK, expected] satisfies [string, Expected]);
  const line = page.waitForEvent('console', (each) => each.text().startsWith(MARK));
  return { firstPrice: line.then((found) => JSON.parse(found.text().slice(MARK.length))) };
};
