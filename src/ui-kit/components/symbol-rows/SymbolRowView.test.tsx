/*
 * Renders SymbolRowView in its variants and checks what reaches the DOM: text, computed colours
 * and margins, icon buttons and presses. `draw` mounts one row inside safe-area insets of zero and
 * returns that row's own container, while `colorOf` and `marginOf` search the whole screen. A test
 * can therefore draw several rows and compare them at the end, as long as their texts or ids
 * differ. The cleanup after each test unmounts the rows, so that the next one finds only its own.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { Text } from '#/platform/text/Text';
import { SymbolRowView, type SymbolRowViewProps } from './SymbolRowView';

afterEach(cleanup);

const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

const draw = (props: SymbolRowViewProps) => render(<SymbolRowView {...props} />, { wrapper }).container;

/**
 * `getByText` throws when a text is missing or occurs twice, so rows drawn in one test need
 * different figures.
 */
const colorOf = (text: string) => getComputedStyle(screen.getByText(text)).color;
const marginOf = (testID: string) => getComputedStyle(screen.getByTestId(testID)).marginBottom;

it('draws nothing for a variant that there is not', () => {
  // The cast gets a variant past the type checker that the union does not have, so the switch ends
  // in its default and renders null.
  expect(draw({ variant: 'four-data' as 'one-data', name: 'EURUSD' }).querySelectorAll('[dir]')).toHaveLength(
    0,
  );
});

it.each([
  [{}, ['--', '-']],
  [{ ask: '1.1', pnlAbsolute: '+0.1' }, ['-1.1', '+0.1']],
  [{ bid: '1.0', ask: '1.1', pnlPercent: '+1%', pnlAbsolute: '+0.1' }, ['1.01.1', '+1%+0.1']],
])(
  'the three-data row shows a dash for each missing price and one for a missing change: %j',
  (figures, texts) => {
    // With no figures the price column reads '--', one dash for bid and one for ask, while the
    // change column has a single '-' for both of its figures.
    draw({ variant: 'three-data', testID: 'row', ...figures });
    // `textContent` joins neighbouring texts without a space, so bid '1.0' and ask '1.1' read as
    // '1.01.1'.
    expect(['row.bidAsk', 'row.pnl'].map((id) => screen.getByTestId(id).textContent)).toEqual(texts);
  },
);

it('a placeholder stands in place of the row, or of its price, and only while it loads', () => {
  const row = { variant: 'two-data', name: 'EURUSD', price: '1.1' } as const;
  expect(draw({ ...row, isLoading: true, LoadingPlaceholder: <Text>wait</Text> }).textContent).toBe('wait');
  // Only the price gives way here, so the name still stands before the placeholder.
  expect(draw({ ...row, isLoading: true, PriceLoadingPlaceholder: <Text>wait</Text> }).textContent).toBe(
    'EURUSDwait',
  );
  // Loading without a placeholder leaves the figures on show, so a reload need not blank the row.
  expect(draw({ ...row, isLoading: true }).textContent).toBe('EURUSD1.1');
  expect(draw({ ...row, LoadingPlaceholder: <Text>wait</Text> }).textContent).toBe('EURUSD1.1');
});

it('a change is green, red or of the quiet colour of its text', () => {
  draw({ variant: 'two-data', changePercent: '+1%', changeStatus: 'positive' });
  draw({ variant: 'two-data', changePercent: '-1%', changeStatus: 'negative' });
  // Without a status the text keeps its own colour, which is the one of 0.60 opacity below.
  draw({ variant: 'two-data', changePercent: '0%' });
  // A chip has text colours of its own: '+2' is darker than '+1%', though both are positive.
  draw({ variant: 'one-data', chipValue: '+2', chipStatus: 'positive' });
  draw({ variant: 'one-data', chipValue: '-2', chipStatus: 'negative' });
  expect(['+1%', '-1%', '0%', '+2', '-2'].map(colorOf)).toEqual([
    'rgba(0, 133, 0, 1.00)',
    'rgba(214, 49, 59, 1.00)',
    'rgba(3, 20, 46, 0.60)',
    'rgba(14, 54, 26, 1.00)',
    'rgba(92, 19, 23, 1.00)',
  ]);
});

it.each<[string, SymbolRowViewProps, boolean]>([
  ['no handler', { variant: 'two-data', actionIcon: 'Close' }, false],
  ['always shown', { variant: 'two-data-action', actionIcon: 'Close' }, true],
  [
    'an element of its own',
    { variant: 'two-data-action', actionIcon: 'Close', actionElement: <Text>mine</Text> },
    false,
  ],
  ['no handler', { variant: 'one-data', actionIcon: 'Close' }, false],
  ['a handler', { variant: 'one-data', actionIcon: 'Close', onActionPress: () => {} }, true],
])('has an icon button or none: %s, %j', (_, props, hasButton) => {
  draw({ ...props, testID: 'row' });
  // `queryByTestId` gives null where `getByTestId` would throw, so a missing button can be
  // expected too.
  expect(!!screen.queryByTestId('row.action')).toBe(hasButton);
});

it('a press on the action is none on the row', () => {
  const onPress = vi.fn();
  const onActionPress = vi.fn();
  draw({
    variant: 'one-data',
    name: 'EURUSD',
    actionIcon: 'Close',
    actionLabel: 'Close position',
    onActionPress,
    onPress,
  });
  fireEvent.click(screen.getByRole('button', { name: 'Close position' }));
  // A click bubbles up the DOM, so without something to stop it the row's handler would be called
  // as well.
  expect([onActionPress.mock.calls.length, onPress.mock.calls.length]).toEqual([1, 0]);
  // The press on the name shows that the row does react, so the zero above is not due to a dead
  // handler.
  fireEvent.click(screen.getByText('EURUSD'));
  expect(onPress).toHaveBeenCalledTimes(1);
});

it('the last row has no space below, also a compact one', () => {
  draw({ variant: 'one-data', testID: 'wide' });
  draw({ variant: 'one-data', testID: 'compact', isCompact: true });
  draw({ variant: 'one-data', testID: 'last', isCompact: true, isLastItem: true });
  // The last row is compact too, yet has 0px and not 12px: being last wins over being compact.
  expect(['wide', 'compact', 'last'].map(marginOf)).toEqual(['24px', '12px', '0px']);
});
