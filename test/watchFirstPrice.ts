import type { Page } from 'playwright-core';
import { MARKET_CARD_SELECTOR } from './marketCards.ts';

type FirstPrice = {
  /** Since the address was opened. */
  milliseconds: number;
  /** Of all scripts that have arrived by then, as they travelled. */
  scriptBytes: number;
};

const MARK = 'first price ';

const watch = ([mark, card]: string[]): void =>
  new MutationObserver((_, observer) => {
    if (!/\d%/.test(document.querySelector(card!)?.textContent ?? '')) return;
    observer.disconnect();
    const milliseconds = performance.now();
    const scriptBytes = (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => new URL(name).pathname.endsWith('.js'))
      .reduce((total, { encodedBodySize }) => total + encodedBodySize, 0);
    console.info(mark + JSON.stringify({ milliseconds, scriptBytes }));
  }).observe(document, { childList: true, subtree: true, characterData: true });

/** Has the next page note the moment at which its first card shows a price. */
export const watchFirstPrice = async (page: Page): Promise<{ firstPrice: Promise<FirstPrice> }> => {
  await page.addInitScript(watch, [MARK, MARKET_CARD_SELECTOR]);
  const line = page.waitForEvent('console', (each) => each.text().startsWith(MARK));
  return { firstPrice: line.then((found) => JSON.parse(found.text().slice(MARK.length))) };
};
