/*
 * Runs the margin sheet against a real margin model and fake stores, both on its own and inside
 * the order ticket. The sheet and the animation are replaced by plain switches, so whatever is
 * closed is absent from the document at once. Prices sit in one observable box that a test can
 * change to see the figures follow. Before each test the model is built anew and the flag and the
 * quote are put back.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { AppearingProps } from '#/platform/animation/Appearing';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { registerRootStoreFactory } from '#/root/getRootStore';
import type { BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { createFakeAccountSummary } from '../../../../../test/doubles/createFakeAccountSummary';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { OrderMarginDetailsComponent } from '../size/OrderMarginDetailsComponent';
import { MarginRequiredModal } from './MarginRequiredModal';

/**
 * Keeps the dismiss callback that the fake sheet was last given. The fake has no exit of its own,
 * so a test calls this to play the moment when the sheet has gone.
 */
let finishExit: BottomSheetViewProps['onDismiss'];
// An open sheet is a main element, which lets the tests ask for that role to learn whether it is
// open.
vi.mock('#/ui-kit/components/sheets/BottomSheetView', () => ({
  BottomSheetView: ({ visible, children, onDismiss }: BottomSheetViewProps) => {
    finishExit = onDismiss;
    return visible && <main>{children}</main>;
  },
}));
vi.mock('#/platform/animation/Appearing', () => ({
  Appearing: ({ isShown, children }: AppearingProps) => isShown && children,
}));

/**
 * A plain object, not an observable: a test must set the flag before it renders.
 */
const flags = { isUplifted: false };
const onDepositPress = vi.fn();
/**
 * Bid and ask differ, so the margin reveals which side was used.
 */
const quote = observable.box({ bid: 1, ask: 1.1 });
/**
 * The free margin of 2,000 is the limit that decides whether a deposit is offered.
 */
const { stores } = createFakeAccountSummary({ metrics: { freeMargin: 2000 } });
const foregroundStore = {
  ...stores,
  activeTradingAccountStore: { activeAccount: { currency: 'USD' }, isSpreadBetAccount: false },
  symbolListStore: { get: () => createFakeSymbol() },
  marketDataStore: {
    // Getters read the box at the moment of use, so MobX can track the read. Plain properties
    // would hold on to the first price.
    get: () => ({
      get item() {
        return quote.get();
      },
      get formattedBid() {
        return String(quote.get().bid);
      },
      get formattedAsk() {
        return String(quote.get().ask);
      },
    }),
  },
  conversionRateStore: { get: () => 1 },
  portfolioActionButtonViewModel: { onDepositPress },
  localeStore: new LocaleStore(),
  featureFlagsStore: { get: () => ({ payload: flags.isUplifted }) },
};
registerRootStoreFactory(() => ({ foregroundStore }) as never);

let margin: MarginDetailsViewModel;
beforeEach(() => {
  margin = new MarginDetailsViewModel(foregroundStore as never, { symbolName: 'EURUSD' });
  flags.isUplifted = false;
  runInAction(() => quote.set({ bid: 1, ask: 1.1 }));
});
// Assertions compare complete lists of calls, so calls left from an earlier test would break them.
afterEach(() => {
  cleanup();
  vi.clearAllMocks();
});

const wrap = (content: ReactNode) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{content}</SafeAreaInsetsContext>
);
const read = (id: string) => screen.getByTestId(`instrumentScreen.marginRequiredModal.${id}`).textContent;
/**
 * Strips the invisible characters that isolate text direction, so that the amount can be compared
 * with plain text.
 */
const readMargin = () => read('marginRequired')?.replace(/[\u2066\u2069]/g, '');
const open = () => act(async () => margin.onTooltipPress());
const close = () => act(async () => margin.onModalDismiss());

// One lot costs 1,100 at the ask of 1.1 and 1,000 at the bid of 1, so the amount confirms the side
// shown.
it('keeps the chosen side while it is closed, and begins with a purchase for another size', async () => {
  const draw = (lots: number) => wrap(<MarginRequiredModal marginDetailsViewModel={margin} lots={lots} />);
  const { rerender } = render(draw(1));
  await open();
  expect([read('side'), readMargin()]).toEqual(['Buy', '≈$1,100.00']);
  const sell = screen.getByRole('tab', { name: 'Sell' });
  await act(async () => {
    fireEvent.keyDown(sell, { key: 'Enter' });
    fireEvent.keyUp(sell, { key: 'Enter' });
  });
  await close();
  expect(screen.queryByRole('main')).toBeNull();
  await open();
  expect([read('side'), readMargin(), read('atPrice.value')]).toEqual(['Sell', '≈$1,000.00', '1']);

  // A new size while the sheet is open drops the chosen sale: 3 lots at the ask of 1.1 give 3,300.
  rerender(draw(3));
  expect([read('side'), readMargin()]).toEqual(['Buy', '≈$3,300.00']);
  expect(screen.getByRole('tab', { selected: true }).textContent).toBe('Buy');
  // A tick to 1.2 must reach the open sheet. The notional value becomes 360,000 and the margin,
  // one hundredth of it, 3,600.
  await act(async () => runInAction(() => quote.set({ bid: 1, ask: 1.2 })));
  expect([readMargin(), read('notional.value')]).toEqual(['≈$3,600.00', '$360,000.00']);
});

// Three lots need 3,300 against 2,000 of free margin, which is what brings up the offer of a
// deposit.
it('explains the notional value in its newer form, and offers a deposit when the margin is short', async () => {
  flags.isUplifted = true;
  render(wrap(<MarginRequiredModal marginDetailsViewModel={margin} lots={3} />));
  await open();
  const explanation = 'instrumentScreen.marginRequiredModal.notional.description';
  expect(screen.queryByTestId(explanation)).toBeNull();
  fireEvent.click(screen.getByText('Notional value'));
  expect(screen.getByTestId(explanation)).toBeDefined();
  fireEvent.click(screen.getByText('Add funds'));
  // With no way of the host's own, the press goes to the shared deposit action with its label and
  // no source, and the sheet closes.
  expect(onDepositPress.mock.calls).toEqual([['Add funds', undefined]]);
  expect(screen.queryByRole('main')).toBeNull();
});

it('leads on its host’s own way to more funds once it has gone, unless it was opened again', async () => {
  const onAddFunds = vi.fn();
  render(wrap(<MarginRequiredModal marginDetailsViewModel={margin} lots={3} onAddFunds={onAddFunds} />));
  const leave = async () => {
    fireEvent.click(screen.getByText('Add funds'));
    expect(screen.queryByRole('main')).toBeNull();
  };
  await open();
  await leave();
  // Opening again withdraws the request made by the press before. The plain close that follows
  // must then lead nowhere, even when the exit is reported as finished.
  await open();
  await close();
  finishExit?.();
  expect(onAddFunds).not.toHaveBeenCalled();
  // This time nothing comes between the press and the end of the exit, so the host is called once.
  // The shared deposit action stays unused throughout.
  await open();
  await leave();
  finishExit?.();
  expect([onAddFunds.mock.calls.length, onDepositPress.mock.calls]).toEqual([1, []]);
});

// The ticket's own price counts here, not the quote: 1 lot at 1.5 gives 1,500, which is within the
// free margin of 2,000, so no deposit is offered yet.
it('belongs to the order of a ticket, which says when its margin is short', async () => {
  const lots = observable({ value: 1, hasError: false });
  const side = ProtoOrvoTradeSide.TRADE_SIDE_SELL;
  render(
    wrap(
      <OrderMarginDetailsComponent
        isMarketOrder={false}
        side={side}
        price={1.5}
        lotsViewModel={lots}
        marginDetailsViewModel={margin}
      />,
    ),
  );
  const figure = screen.getByTestId('orderEntryScreen.marginDetails.marginRequired');
  expect(figure.textContent).toBe('$1,500.00');
  expect(screen.queryByText('Add funds')).toBeNull();

  fireEvent.click(screen.getByRole('button', { name: 'Margin required' }));
  // The ticket has settled the side, so the sheet shows it and offers no tabs to change it.
  expect([read('side'), readMargin(), read('atPrice.value')]).toEqual(['Sell', '≈$1,500.00', '1.50000']);
  expect(screen.queryByRole('tab')).toBeNull();
  await close();

  // Two lots need 3,000, more than the 2,000 that is free, and the ticket itself now offers the
  // deposit.
  await act(async () => runInAction(() => (lots.value = 2)));
  expect(figure.textContent).toBe('$3,000.00');
  fireEvent.click(screen.getByText('Add funds'));
  // From the ticket, the deposit action is also told which screen it came from.
  expect(onDepositPress.mock.calls).toEqual([['Add funds', 'Order Entry Screen']]);
});
