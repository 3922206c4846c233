import type { Locator, Page } from 'playwright-core';

/** While a toast moves to another place, it is there twice. */
export const getToast = (page: Page, text: string | RegExp): Locator =>
  page.getByTestId('toast').filter({ hasText: text }).first();
