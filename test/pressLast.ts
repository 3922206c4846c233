import type { Page } from 'playwright-core';

/** Presses a button that ends its window, which may be gone before the browser reports that the press worked. */
export const pressLast = async (page: Page, name: string): Promise<void> => {
  const button = page.getByRole('button', { name, exact: true });
  await button.click({ noWaitAfter: true }).catch((error: Error) => {
    if (!error.message.includes('has been closed')) throw error;
  });
};
