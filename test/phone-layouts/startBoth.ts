import type { AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { startSandbox } from '../../sandbox/startSandbox.ts';
import { serveWeb } from '../../scripts/serveWeb.ts';
import { controlSandbox } from '../controlSandbox.ts';
import type { WantedBook } from '../deskControls.ts';
import { readScreen } from '../phone/createScreen.ts';
import { SWITCH_SIZES } from '../phone/layout/nativeViews.ts';
import { startPhone } from '../phone/startPhone.ts';
import type { Platform } from '../phone/View.ts';
import { shareClock } from '../shareClock.ts';
import { launchBrowser } from '../startApp.ts';
import { TEST_TIME_ZONE } from '../testClock.ts';
import { ALL_TIPS_SEEN } from '../tips.ts';
import { compare } from './compare.ts';
import { findOwnFaults } from './findOwnFaults.ts';
import { layOutAsPhone } from './layOutAsPhone.ts';
import { writePlainFonts } from './plainFonts.ts';
import { readPage } from './readPage.ts';
import { findSheet, readPhone } from './readPhone.ts';

type Size = { width: number; height: number };

/** A sheet has to fit the lowest phones. */
const PHONES: readonly Size[] = [
  { width: 320, height: 568 },
  { width: 390, height: 844 },
];
/** Screens draw what lies below only once it comes into sight, so here all of it is. */
const TALL: readonly Size[] = PHONES.map(({ width }) => ({ width, height: 5000 }));

const PATIENCE_MS = 20_000;
/** Once the test has failed, it only lists what else is wrong. */
const PATIENCE_AFTER_FAULT_MS = 2000;
/** A phone may show more than a browser for good. */
const LOADING_MS = 1000;
/** Beyond them, a fault at the top only moves all that lies below. */
const MOST_FAULTS = 4;

export const BOOK: WantedBook = {
  balance: 21_012_480.35,
  positions: [
    { symbol: 'EURUSD', side: 'buy', volume: 0.5, openPrice: 1.09, stopLoss: 1.08, takeProfit: 1.2 },
    { symbol: 'BTCUSD', side: 'sell', volume: 0.01 },
  ],
  orders: [{ symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 1, price: 1.05, takeProfit: 1.2 }],
  history: 6,
};

export type LayoutOptions = { platform: Platform; language: string; screens?: 'newest' | 'production' };

/** The browser's page as a phone would lay it out, of which its own looks differ a little. */
const openPage = async (address: string, { language }: LayoutOptions, size: Size): Promise<Page> => {
  const browser = await launchBrowser();
  const context = await browser.newContext({
    viewport: size,
    locale: language,
    timezoneId: TEST_TIME_ZONE,
    reducedMotion: 'no-preference',
  });
  await shareClock(context, Date.now);
  const settings = { tips: ALL_TIPS_SEEN, fonts: writePlainFonts() };
  await context.addInitScript(({ tips, fonts }) => {
    if (window.top !== window) return;
    localStorage.setItem('device/education-key', tips);
    Object.defineProperty(Notification, 'permission', { get: () => 'granted' });
    // The page widens blanks for the eye. Phones do not.
    const style = document.createElement('style');
    style.textContent = `* { word-spacing: 0 !important } ${fonts}`;
    document.addEventListener('DOMContentLoaded', () => document.head.append(style));
  }, settings);
  await context.addInitScript(`window.layOutAsPhone = ${layOutAsPhone}`);
  const page = await context.newPage();
  page.setDefaultTimeout(15_000);
  await page.goto(`${address}/home?launch.email=ann@sandbox.test&launch.password=sandbox`);
  return page;
};

/**
 * The app on a phone and in a browser side by side, with one broker and the same person. What is pressed is pressed on
 * both. Some sizes are read once, at the start, and those of a narrow phone also fit a wider one.
 */
export const startBoth = async (options: LayoutOptions) => {
  const { platform, language, screens } = options;
  const sandbox = await startSandbox({ flags: screens });
  const server = await serveWeb({ port: 0, sandbox: sandbox.address, flags: screens });
  const broker = controlSandbox(() => sandbox.address);
  await broker.holdPrices();
  const book = await broker.setBook(BOOK);
  const isRTL = language.startsWith('ar');
  const [phone, page] = await Promise.all([
    startPhone({
      platform,
      sandbox: sandbox.address,
      screens,
      user: 'ann',
      device: {
        ...TALL[0]!,
        insets: { top: 0, right: 0, bottom: 0, left: 0 },
        language,
        isRTL,
        isRTLWanted: isRTL,
        notifications: 'granted',
        hasKeys: true,
        reducesMotion: true,
      },
    }),
    openPage(`http://localhost:${(server.address() as AddressInfo).port}`, options, TALL[0]!),
  ]);
  const faults: string[] = [];

  const findFaults = async (): Promise<{ found: string[]; isComplete: boolean }> => {
    const inBrowser = await page.evaluate(readPage, SWITCH_SIZES[platform]);
    const onPhone = readPhone(phone.listRoots(), readScreen(phone.device));
    const { found, hasMore } = compare(onPhone, inBrowser);
    return { found: [...findOwnFaults(onPhone), ...found], isComplete: !hasMore };
  };
  /** What is still on its way is no fault. */
  const findLastingFaults = async (): Promise<readonly string[]> => {
    const start = performance.now();
    const patience = faults.length > 0 ? PATIENCE_AFTER_FAULT_MS : PATIENCE_MS;
    for (let pause = 50; ; pause *= 2) {
      const { found, isComplete } = await findFaults();
      const waited = performance.now() - start;
      if (found.length === 0 && (isComplete || waited > LOADING_MS)) return [];
      if (waited > patience) return found;
      await wait(pause);
    }
  };
  const lookAt = async (name: string, sizes: readonly Size[]): Promise<void> => {
    for (const size of sizes) {
      phone.resize(size);
      await page.setViewportSize(size);
      const found = await findLastingFaults();
      const shown = found.slice(0, MOST_FAULTS);
      if (found.length > MOST_FAULTS) shown.push(`and ${found.length - MOST_FAULTS} more`);
      faults.push(...shown.map((fault) => `${name}, ${size.width} wide, ${language}, ${platform}: ${fault}`));
    }
  };

  const byPresence = (one: Size, other: Size) =>
    Math.abs(one.width - phone.device.width) - Math.abs(other.width - phone.device.width);

  const swipeDown = async (by: number) => {
    const x = phone.device.width / 2;
    const finger = phone.touch({ x, y: 8 });
    for (let step = 1; step <= 6 && by > 0; step++) {
      finger?.move({ x, y: 8 + (by * step) / 6 });
      await wait(16);
    }
    finger?.lift();
  };

  return {
    phone,
    page,
    faults,
    book,
    /** One after the other, by id or text. */
    press: async (...names: string[]): Promise<void> => {
      for (const name of names) {
        const control = page
          .getByTestId(name)
          .or(page.getByText(name, { exact: true }))
          .and(page.locator(':not([aria-disabled=true])'))
          .filter({ visible: true });
        await Promise.all([
          phone.press(name),
          control.last().evaluate((element: HTMLElement) => element.click()),
        ]);
      }
    },
    /** At a screen or a sheet, as it is on a narrow phone and on a usual one. The present width comes first. */
    look: (name: string) => lookAt(name, PHONES.toSorted(byPresence)),
    /** At all of a screen that scrolls. Its parts find out that they are in sight now when their width changes. */
    lookAtAll: (name: string) => lookAt(name, TALL.toSorted(byPresence).reverse()),
    /** With a tap above it, or a swipe where it reaches to the top. Some take none as long as one might be meant for what was there before. */
    closeSheet: async (): Promise<void> => {
      for (let tries = 0; tries < 10; tries++) {
        const isOpenInBrowser = (await page.locator('[aria-modal]:not([inert])').count()) > 0;
        if (!isOpenInBrowser && !findSheet(phone.listRoots())) return;
        if (isOpenInBrowser) await page.keyboard.press('Escape');
        if (findSheet(phone.listRoots())) await swipeDown(tries % 2 ? phone.device.height : 0);
        await wait(tries === 0 ? 300 : 700);
      }
      throw new Error('A sheet stays open');
    },
    stop: async (): Promise<void> => {
      await page.context().browser()?.close();
      server.close();
      await phone.stop().finally(sandbox.close);
    },
  };
};

export type Both = Awaited<ReturnType<typeof startBoth>>;
