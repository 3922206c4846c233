/*
 * Checks where the keyboard focus lands after somebody leaves a screen and comes back. A fake
 * navigation handle supplies the current screen, and fake timers stand in for the wait before the
 * focus returns. Each test starts just after a key was used on the buy button and the way led to
 * the ticket and back.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { keepFocusOnReturn } from './keepFocusOnReturn';
import { type NavigationHandle, navigationRef } from './navigationRef';

let screen = 'list';
let tellOfState = () => {};
// The handle has to be in place before keepFocusOnReturn runs, because that call hands over the
// listener which goTo fires later.
navigationRef.current = {
  getCurrentRoute: () => ({ key: screen }),
  addListener: (_: string, listen: () => void) => {
    tellOfState = listen;
  },
} as unknown as NavigationHandle;
keepFocusOnReturn();

const find = (id: string) => document.querySelector<HTMLElement>(`[data-testid="${id}"]`)!;
const draw = (html: string) => {
  document.body.innerHTML = html;
};
const tell = (type: string) => document.activeElement!.dispatchEvent(new Event(type, { bubbles: true }));
/**
 * With nothing focused the active element is the body, which has no test id, so undefined means
 * that the focus is nowhere.
 */
const readFocus = () => (document.activeElement as HTMLElement).dataset.testid;
const goTo = (next: string) => {
  // The route changes first, then the focus is lost, and only then does the listener hear of it.
  screen = next;
  (document.activeElement as HTMLElement).blur();
  tellOfState();
};

const BUY = '<button data-testid="buy"></button>';

const goAndReturn = () => {
  goTo('ticket');
  goTo('list');
};

beforeEach(() => {
  vi.useFakeTimers();
  draw(`${BUY}<button data-testid="search"></button>`);
  find('buy').focus();
  tell('keydown');
  goAndReturn();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  draw('');
});

// Each row gives a change made between the return and the end of the wait, then the test id
// expected to hold the focus.
it.each<[string, () => void, string | undefined]>([
  ['is on the control that led away', () => {}, 'buy'],
  ['is on its copy within reach, if it was drawn anew', () => draw(`<p inert>${BUY}</p>${BUY}`), 'buy'],
  ['is on none of several rows that share its name', () => draw(BUY + BUY), undefined],
  ['stays where somebody has put it meanwhile', () => find('search').focus(), 'search'],
  ['is nowhere after a press of the mouse', () => tell('pointerdown'), undefined],
  [
    'is nowhere if the mouse led away from a control that a key had used',
    () => {
      find('buy').focus();
      tell('keydown');
      // The mouse comes after the key, so the last kind of input before leaving is what counts.
      tell('pointerdown');
      goAndReturn();
    },
    undefined,
  ],
  ['is nowhere on a touch screen', () => vi.stubGlobal('matchMedia', () => ({ matches: true })), undefined],
])('after the way back the focus %s', (_, change, focused) => {
  change();
  vi.advanceTimersByTime(600);
  expect(readFocus()).toBe(focused);
});

// Five presses 300 ms apart keep the focus away for 1500 ms, far beyond the 600 ms that suffice
// without them. Each press puts the return off, and it happens once the keys rest.
it('whoever presses again and again does not press the control that led away', () => {
  for (let press = 0; press < 5; press += 1) {
    vi.advanceTimersByTime(300);
    tell('keydown');
    expect(readFocus()).toBeUndefined();
  }
  vi.advanceTimersByTime(600);
  expect(readFocus()).toBe('buy');
});
