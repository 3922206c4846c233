/*
 * Draws the header with a small fake of the root store and reads back its text, arrow and link.
 * Timers and clock are faked for each test, so the countdown moves only when a test advances it.
 * The daily change is an observable box, which shows that the header follows it without being
 * rendered again from outside.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { SymbolHeaderView } from './SymbolHeaderView';

/**
 * EURUSD is 223509 seconds away, which reads 62:05:09. NEVER is listed as an instrument but has no
 * entry here, so it has no next session.
 */
const SECONDS_TO_OPENING: Record<string, number> = { EURUSD: 62 * 3600 + 5 * 60 + 9, US500: 2 };
/**
 * Made once, so that `get` returns the same object for a name each time; the remembered opening
 * depends on that identity.
 */
const instruments = Object.fromEntries(['EURUSD', 'US500', 'NEVER'].map((name) => [name, { name }]));
const foregroundStore = {
  localeStore: new LocaleStore(),
  symbolListStore: {
    get: (name: string) => instruments[name],
    // Reckoned from the moment of the call. The countdown moves only because the first answer is
    // kept: asked on every render, it would stay at 62:05:09.
    getNextTradingSession: (name: string) =>
      SECONDS_TO_OPENING[name] && { upcomingDate: new Date(Date.now() + SECONDS_TO_OPENING[name] * 1000) },
  },
};
registerRootStoreFactory(() => ({ foregroundStore }) as never);

const draw = (props: Partial<ComponentProps<typeof SymbolHeaderView>>) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <SymbolHeaderView symbol="EURUSD" marketStatus="market-fresh" dailyChange={undefined} {...props} />
  </SafeAreaInsetsContext>
);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

it('follows the daily change, with its sign apart and an arrow that points its way', () => {
  const change = observable.box<{ status: 'positive' | 'negative'; percent: string } | null>(null);
  const { container } = render(draw({ dailyChange: () => change.get() }));
  const readArrow = () => {
    const drawing = container.querySelector('svg');
    // No drawing means no arrow, as for a neutral change.
    if (!drawing) return undefined;
    // The outline begins at the arrow's tip, on a square of 24.
    const tipHeight = Number.parseFloat(drawing.querySelector('path')!.getAttribute('d')!.split(' ')[1]!);
    const isTurned = drawing.parentElement!.className.includes('transform');
    // A tip above 12 points up as drawn, and a turn reverses it. Both true or both false therefore
    // mean down: a tip in the lower half without a turn points down, with a turn it points up.
    return tipHeight < 12 === isTurned ? 'down' : 'up';
  };
  expect([container.textContent, readArrow()]).toEqual(['EURUSD--', undefined]);

  // The percent comes wrapped in left-to-right marks, which must be gone for the sign to stand in
  // a text of its own.
  act(() => runInAction(() => change.set({ status: 'positive', percent: '\u200E+1.20%\u200E' })));
  expect(screen.getByText('+').nextSibling?.textContent).toBe('1.20%');
  expect(readArrow()).toBe('up');

  act(() => runInAction(() => change.set({ status: 'negative', percent: '-0.35%' })));
  expect(container.textContent).toBe('EURUSD-0.35%');
  expect(readArrow()).toBe('down');
});

it('counts down to the opening of the instrument that it shows, and stays at 0 until the market opens', () => {
  const { container, rerender } = render(draw({ marketStatus: 'market-closed' }));
  expect(container.textContent).toBe('EURUSDOpens in 62:05:09');
  act(() => vi.advanceTimersByTime(1000));
  expect(container.textContent).toBe('EURUSDOpens in 62:05:08');

  // The same mounted header changes its instrument, so nothing of the EURUSD countdown may remain.
  rerender(draw({ marketStatus: 'market-closed', symbol: 'NEVER' }));
  expect(container.textContent).toBe('NEVEROpens in --');

  rerender(draw({ marketStatus: 'market-closed', symbol: 'US500' }));
  // Five seconds go well past an opening that is two seconds away, and the count must not fall
  // below 0.
  act(() => vi.advanceTimersByTime(5000));
  expect(container.textContent).toBe('US500Opens in 0:00:00');
  // Any status other than closed brings back the daily change, which is undefined here and shows
  // as '--'.
  rerender(draw({ marketStatus: 'market-stale', symbol: 'US500' }));
  expect(container.textContent).toBe('US500--');
});

it('has a name to press only when that leads somewhere', () => {
  const onSymbolPress = vi.fn();
  const { rerender } = render(draw({}));
  expect(screen.queryByRole('link')).toBeNull();
  rerender(draw({ onSymbolPress }));
  fireEvent.click(screen.getByRole('link', { name: 'EURUSD' }));
  expect(onSymbolPress).toHaveBeenCalledOnce();
});
