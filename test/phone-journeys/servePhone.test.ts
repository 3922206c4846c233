import type { AddressInfo } from 'node:net';
import { expect, test } from 'vitest';
import { servePhone } from '../../scripts/phone/servePhone.ts';
import { startPhone } from '../phone/startPhone.ts';
import { launchBrowser } from '../startApp.ts';

test.runIf(process.env.PHONE === 'android')('a browser shows the phone and reaches it', async () => {
  const phone = await startPhone({ user: 'ann' });
  const server = await servePhone(phone, 0);
  const browser = await launchBrowser();
  const page = await browser.newPage();
  await page.goto(`http://localhost:${(server.address() as AddressInfo).port}`);

  // No element of the painted screen takes a click itself. The phone knows what lies at the point.
  const press = (text: string) => page.getByText(text, { exact: true }).click({ force: true });
  await press('Not now');
  await phone.seeNothingOf('Not now');
  await press('Search markets');
  await page.getByText('Explore', { exact: true }).waitFor();
  await press('Search markets');
  await page.keyboard.type('EURSEX');
  await page.keyboard.press('Backspace');
  await press('EURSEK');
  await phone.see('instrumentScreen.buySellButtons.buy');
  await expect.poll(() => page.getByText('Buy', { exact: true }).count()).toBe(1);

  await browser.close();
  server.close();
  await phone.stop();
});
