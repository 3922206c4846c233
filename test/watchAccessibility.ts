import { setTimeout as pause } from 'node:timers/promises';
import type { BrowserContext, Frame, Locator, Page } from 'playwright-core';
import { type Finding, findAccessibilityFaults } from './findAccessibilityFaults.ts';

/** A fault counts once it has outlasted these pauses. What a transition leaves half drawn does not. */
const PAUSES_MS = [300, 700];

/** What a journey does to an element, by the state that the action itself waits for. */
const ELEMENT_ACTIONS = {
  visible: ['click', 'dblclick', 'tap', 'hover', 'dragTo', 'fill', 'clear', 'check', 'uncheck', 'setChecked'],
  attached: ['focus', 'press', 'pressSequentially', 'selectOption', 'setInputFiles', 'dispatchEvent'],
} as const;

type Method = (...values: unknown[]) => Promise<unknown>;

/** Puts `step` in the place of the methods. It is handed the call that was meant. */
const intercept = <Owner extends object>(
  owner: Owner,
  names: readonly (keyof Owner)[],
  step: (call: () => Promise<unknown>, self: Owner, values: unknown[]) => Promise<unknown>,
): void => {
  for (const name of names) {
    const method = owner[name] as Method;
    (owner[name] as Method) = function (this: Owner, ...values) {
      return step(() => method.apply(this, values), this, values);
    };
  }
};

const checks = new WeakMap<Page, () => Promise<void>>();
let areLocatorsWatched = false;

/** Locators are made anew at every turn, so it is their class that learns to check. */
const watchLocators = (locators: Locator): void => {
  if (areLocatorsWatched) return;
  areLocatorsWatched = true;
  const { waitFor } = locators;
  for (const state of ['visible', 'attached'] as const) {
    intercept(locators, ELEMENT_ACTIONS[state], async (act, locator, values) => {
      const check = checks.get(locator.page());
      if (!check) return act();
      const { timeout, force } = Object(values.at(-1)) as { timeout?: number; force?: boolean };
      // Until the element is there, the screen may still be the one before.
      await waitFor.call(locator, { state: force ? 'attached' : state, timeout });
      await check();
      return act();
    });
  }
  intercept(locators, ['waitFor'], async (wait, locator) => {
    await wait();
    await checks.get(locator.page())?.();
  });
};

const findLastingFaults = async (frame: Frame, known: ReadonlyMap<string, Finding>): Promise<Finding[]> => {
  let faults = (await findAccessibilityFaults(frame)).filter(({ id }) => !known.has(id));
  for (const milliseconds of PAUSES_MS) {
    if (faults.length === 0) break;
    await pause(milliseconds);
    const later = await findAccessibilityFaults(frame);
    faults = faults.filter(({ id }) => later.some((fault) => fault.id === id));
  }
  return faults;
};

/**
 * Checks the app at `address` before each action of a journey on this page or a later one of its browser, and
 * after each `waitFor`. The function returned checks where the journey ends, and tells all that was found.
 */
export const watchAccessibility = (first: Page, address: string): (() => Promise<string[]>) => {
  // The bench starts the app as journeys do, and must measure nothing but the app.
  if (!process.env.VITEST) return async () => [];

  const context: BrowserContext = first.context();
  const found = new Map<string, Finding>();

  const watch = (page: Page) => {
    const check = async () => {
      for (const frame of page.frames().filter((one) => one.url().startsWith(`${address}/`))) {
        for (const fault of await findLastingFaults(frame, found)) found.set(fault.id, fault);
      }
    };
    const checkFirst = async (act: () => Promise<unknown>) => {
      await check();
      return act();
    };
    checks.set(page, check);
    intercept(page, ['goto', 'reload', 'goBack', 'goForward', 'close'], checkFirst);
    intercept(page.keyboard, ['press', 'type', 'insertText'], checkFirst);
    // Not within a drag, whose speed counts.
    intercept(page.mouse, ['click', 'dblclick', 'down'], checkFirst);
    intercept(page.touchscreen, ['tap'], checkFirst);
  };
  watchLocators(Object.getPrototypeOf(first.locator('body')));
  watch(first);
  context.on('page', watch);

  return async () => {
    for (const page of context.pages()) await checks.get(page)?.();
    return [...found.values()].map(({ report }) => report);
  };
};
