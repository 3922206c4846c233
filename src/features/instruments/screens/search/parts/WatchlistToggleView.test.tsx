/*
 * Logs each render of a row and of a mocked checkbox in one array, then compares the order. The
 * real WatchlistToggleView sits between the two.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { WatchlistToggleView } from './WatchlistToggleView';

const drawn = vi.hoisted((): string[] => []);
vi.mock('#/features/instruments/components/BusyCheckboxView', () => ({
  BusyCheckboxView: ({ testID }: { testID: string }) => {
    drawn.push(testID);
    return null;
  },
}));

const toggles = { isInWatchlist: () => [], isWatchlistLoading: () => false, toggleWatchlist: () => {} };

const Row = ({ name }: { name: string }) => {
  drawn.push(name);
  return <WatchlistToggleView symbolName={name} toggles={toggles} rowTestID={name} />;
};

/**
 * Keys are positions, so the second render gives new names to the same two rows instead of
 * mounting others.
 */
const drawRows = (...names: string[]) => names.map((name, index) => <Row key={String(index)} name={name} />);

afterEach(cleanup);

it('all rows are drawn before the first toggle, when they appear and when a key changes them', () => {
  const { rerender } = render(drawRows('EURUSD', 'XAUUSD'));
  rerender(drawRows('US30', 'US500'));
  const toggle = (name: string) => `${name}.addWatchlistButton`;
  // While the new names are drawn, the checkboxes still have their old props and are skipped, so
  // no old toggle is logged twice.
  expect(drawn).toEqual([
    ...['EURUSD', 'XAUUSD', toggle('EURUSD'), toggle('XAUUSD')],
    ...['US30', 'US500', toggle('US30'), toggle('US500')],
  ]);
});
