/*
 * Starts the app on the platform named by the first argument, walks to the order sheet of BTCUSD
 * and writes its picture to a file. Each stage logs the seconds passed since the start.
 */
import { writeFileSync } from 'node:fs';
import { startPhone } from './test/phone/startPhone.ts';
const t0 = Date.now(); const step = (s: string) => console.log(((Date.now() - t0) / 1000).toFixed(1), s);
const phone = await startPhone({ platform: process.argv[2] as 'ios', user: 'ann' });
step('started');
try {
await phone.press('Not now'); step('in');
await phone.press('bottomNavigation.buttons.discover'); await phone.press('Search markets'); await phone.type(/search.*input/i, 'BTC'); await phone.press('BTCUSD'); step('instrument');
await phone.press('instrumentScreen.buySellButtons.buy'); await phone.see('Place order'); writeFileSync('/tmp/o/sheet.html', phone.paint());
} catch (e) { console.log(e); }
process.exit(0);
