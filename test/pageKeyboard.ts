import type { Locator, Page } from 'playwright-core';

/** Lays a keyboard over the page, as the browsers of phones do. */
export const showKeyboard = (page: Page, height: number) =>
  page.evaluate((covered) => {
    const viewport = window.visualViewport!;
    Object.defineProperty(viewport, 'height', { configurable: true, value: innerHeight - covered });
    viewport.dispatchEvent(new Event('resize'));
  }, height);

/** Whether nothing lies over its upper and its lower edge. */
export const isWhole = (box: Locator) =>
  box.evaluate((element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return [y + 1, y + height - 1].every((edge) =>
      element.contains(document.elementFromPoint(x + width / 2, edge)),
    );
  });
