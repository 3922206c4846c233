/*
 * Walks through ordinary days with the app: a guest's first look and log-in, leaving and coming
 * back, links and notifications, another language, the calendar, the news, and large text. Each
 * test starts its own phone and stops it at the end. Prices and books are set in the sandbox and
 * then awaited on the screen, so the figures expected follow from the numbers given just before.
 */
import { expect, test } from 'vitest';
import { findFrame } from '../phone/findFrame.ts';
import { startPhone } from '../phone/startPhone.ts';

/** Otherwise the app asks for them. */
const notifications = 'granted';
const INSTRUMENT = 'zelvarin://Instrument?symbolId=EURUSD';
const ORDERS = { deeplink: 'zelvarin://Portfolio?tab=Orders' };

test('a guest sees prices that move, logs in by hand, and is signed in when the app starts again', async () => {
  const phone = await startPhone({ device: { notifications } });
  await phone.see('Trade the markets your way');
  await phone.press('Skip for now');
  // The numbers appear as "9,000.0" and "9,100.5". The second one proves that the price moves and
  // was not just loaded once.
  for (const price of [9000, 9100.5]) {
    await phone.pinPrice('UK100', price);
    await phone.see(price.toLocaleString('en', { minimumFractionDigits: 1 }));
  }

  await phone.pinPrice('EURUSD', 1.1, 1.1002);
  await phone.setBook({
    balance: 100_000,
    positions: [{ symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.09 }],
  });
  await phone.press('Log in');
  await phone.type('loginScreen.emailInput.input', 'ann@sandbox.test');
  await phone.type('loginScreen.passwordInput.input', 'sandbox');
  await phone.submit('loginScreen.passwordInput.input');
  await phone.press('bottomNavigation.buttons.home');
  // A buy is valued at the lower of the two prices: (1.10 − 1.09) × 100,000 units in one lot is
  // 1,000 on top of the balance.
  await phone.see('$101,000.00');

  await phone.restart();
  // Waits for whichever of the two ends the start. To look only for a missing "Log in" would also
  // succeed on a screen that is still empty.
  await phone.see(/^(Free margin|Log in)$/);
  expect(phone.readTexts()).not.toContain('Log in');
  await phone.pinPrice('EURUSD', 1.11, 1.1102);
  // Now 0.02 above the opening price, so 2,000 are gained. The account is live again, not just
  // remembered.
  await phone.see('$102,000.00');
  await phone.stop();
});

test('the app comes back with what has happened meanwhile, and goes where a link or a notification leads', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications } });
  const listSockets = async () => (await phone.sandboxRequest('GET', '/sandbox')).accountSubscriptions;
  await phone.pinPrice('EURUSD', 1.1, 1.1002);
  await phone.setBook({
    balance: 100_000,
    positions: [{ symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.09, stopLoss: 1.08 }],
  });
  await phone.see('$101,000.00');
  phone.leave();
  // The app must have let go of its account before the price falls. Otherwise it could hear of the
  // closed position while still connected.
  await expect.poll(listSockets).toEqual([]);
  // Below the stop loss of 1.08, so the position closes while the app is away.
  await phone.pinPrice('EURUSD', 1.07, 1.0702);
  phone.comeBack();
  await phone.see('You have no open positions or pending orders');
  await phone.see('1.07020');
  // The price before this could come from a single load on return. A further one shows that prices
  // stream again.
  await phone.pinPrice('EURUSD', 1.06, 1.0602);
  await phone.see('1.06020');

  phone.openLink(INSTRUMENT);
  await phone.see('instrumentScreen.buySellButtons.buyPrice');
  phone.leave();
  // Tapped while the app is still in the background, so it has to find its way as it comes back.
  phone.tapNotification(ORDERS);
  phone.comeBack();
  await phone.see('You have no pending orders');

  // The same two ways in, this time for an app that is not running yet.
  await phone.restart({ launchLink: INSTRUMENT });
  await phone.see('instrumentScreen.buySellButtons.buyPrice');
  await phone.startByNotification(ORDERS);
  await phone.see('You have no pending orders');
  phone.openLink('zelvarin://Portfolio?accountId=default:5004');
  await phone.see('Trading account 5004 is now your active account');
  await phone.stop();
});

test('on a dark phone the app is dark, and Arabic starts it anew from right to left, with its chart', async () => {
  const phone = await startPhone({ user: 'ann', device: { isDark: true, notifications } });
  await phone.see('Free margin');
  const isBefore = async (one: string, other: string) =>
    (await phone.locate(one)).x < (await phone.locate(other)).x;
  expect(await isBefore('Home', 'Portfolio')).toBe(true);
  await phone.press('Open profile menu');
  await phone.press('profileMenuScreen.account.actions.settings');
  await phone.press('profileMenuSettingsScreen.preferences.actions.language');
  await phone.press('العربية');
  await phone.press('Restart now');
  // The same two tabs under their Arabic names. Home now stands to the right of Portfolio.
  expect(await isBefore('الرئيسية', 'المحفظة')).toBe(false);

  phone.openLink(INSTRUMENT);
  const { backgroundColor } = (await phone.see('instrumentScreen.screen')).props;
  // A colour may arrive as a signed 32-bit number, here -16774372. The shift by zero makes it
  // unsigned, so that it equals 0xff000b1c: opaque, then 0, 11 and 28, the same colour the chart
  // shows below.
  expect(Number(backgroundColor) >>> 0).toBe(0xff_00_0b_1c);
  const chart = await phone.seeWebView();
  await phone.seeNothingOf('chart.loading');
  // Runs inside the chart's page, so it can use nothing from this test's scope.
  const look = () => [document.documentElement.lang, getComputedStyle(document.body).backgroundColor];
  await expect.poll(() => chart.evaluate(look)).toEqual(['ar', 'rgb(0, 11, 28)']);
  await phone.stop();
});

test('the calendar begins with the present, and an article is read to its end', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications } });
  await phone.press('bottomNavigation.buttons.discover');
  await phone.press(/calendar/i);
  // The list draws only the rows around the place to which it has scrolled.
  await phone.drag('Upcoming', { x: 0, y: -150 });
  await phone.locate('Upcoming');

  await phone.press('bottomNavigation.buttons.home');
  await phone.press('News');
  await phone.press(/^Why the pound listens/);
  await phone.locate(/^Shares in London often move the other way/);
  await phone.stop();
});

test('with large text on a small phone, the figures of an account stay on one line', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications, width: 320, fontScale: 2 } });
  const listHeights = () =>
    phone.findAll(/^\$[\d,]+\.\d\d$/).map(({ view }) => Math.round(findFrame(view).height));
  // The figures must be there before they are measured: the maximum of an empty list is -Infinity,
  // which would pass the next check.
  await expect.poll(() => listHeights().length).toBeGreaterThanOrEqual(3);
  expect(Math.max(...listHeights())).toBeLessThan(70);
  await phone.stop();
});

test('the button over the profile menu stands on a blur on an iPhone, and elsewhere or without the flag on plain ground', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications } });
  const isBlurred = () => phone.paint().includes('backdrop-filter');
  await phone.press('Open profile menu');
  await phone.see('profileMenuScreen.depositCta');
  expect(isBlurred()).toBe(phone.device.platform === 'ios');
  // The flag changes while the menu is open, and the app follows without a restart. Off an iPhone
  // there was no blur to begin with.
  await phone.sandboxRequest('POST', '/flags', { BLUR_VIEW_2026_07: false });
  await expect.poll(isBlurred).toBe(false);
  await phone.stop();
});
