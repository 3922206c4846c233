import type { Page } from 'playwright-core';

/** The second factors of the sandbox's users who have one. */
const PINS: Readonly<Record<string, string>> = { otto: '123456' };

/**
 * Logs a user of the sandbox in as a person would, and returns once the sign-in screens are gone. Open the log-in
 * screen first: at `/login`, or with a press that leads there.
 */
export const logIn = async (page: Page, name: string): Promise<void> => {
  const email = page.getByTestId('loginScreen.emailInput.input');
  await email.fill(`${name}@sandbox.test`);
  await page.getByTestId('loginScreen.passwordInput.input').fill('sandbox');
  await page.getByTestId('loginScreen.continueButton').click();
  const pin = PINS[name];
  if (pin) await page.getByTestId('mfaPinEntryScreen.codeInput').fill(pin);
  await email.waitFor({ state: 'detached' });
};
