/*
 * Calls the close handler twice on one view model and expects a single step back and a single
 * tracked event. The stubs cover just the stores that closing touches.
 */
import { expect, it, vi } from 'vitest';
import { OrderEntryAppBarViewModel } from './OrderEntryAppBarViewModel';

it('a double tap closes this screen and not the one below', () => {
  const goBack = vi.fn();
  const track = vi.fn();
  const stores = { analyticsStore: { track }, navigationStore: { goBack } };
  const { onCloseOrderEntry } = new OrderEntryAppBarViewModel(stores as never, { symbol: 'EURUSD' });
  onCloseOrderEntry();
  onCloseOrderEntry();
  expect(goBack).toHaveBeenCalledOnce();
  expect(track).toHaveBeenCalledOnce();
});
