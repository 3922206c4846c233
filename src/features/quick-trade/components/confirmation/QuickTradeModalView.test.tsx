import { cleanup, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import type { QuickTradeModalComponentProps } from './QuickTradeModalComponent';
import { QuickTradeModalView } from './QuickTradeModalView';

// Like a sheet that never finishes sliding out.
vi.mock('#/ui-kit/components/sheets/BottomSheetView', () => ({
  // Writes the content only when isShielded is set, so losing that prop fails every expectation on
  // an order.
  BottomSheetView: ({ isLocked, isShielded, children }: BottomSheetViewProps) => (
    <main>
      {isLocked && 'locked: '}
      {isShielded ? children : 'open to the second half of a double tap'}
    </main>
  ),
}));
vi.mock('./QuickTradeModalComponent', () => ({
  QuickTradeModalComponent: ({ lots, symbol, isShown }: QuickTradeModalComponentProps) =>
    `${lots} ${symbol.name}${isShown ? '' : ', leaving'}`,
}));
afterEach(cleanup);

it('keeps the order on the sheet until it has gone, and cannot be closed while the order is on its way', () => {
  const order = { symbol: createFakeSymbol(), lots: 2, tradeSide: ProtoOrvoTradeSide.TRADE_SIDE_BUY };
  const sheet = (props: Partial<ComponentProps<typeof QuickTradeModalView>>) => (
    <QuickTradeModalView
      visible
      isLoading={false}
      onConfirm={() => {}}
      onDismissModal={() => {}}
      instrumentScreenViewModel={{} as never}
      {...props}
    />
  );
  const read = () => screen.getByRole('main').textContent;
  const { rerender } = render(sheet({}));
  // Without a symbol, lots and side there is no order, and the sheet stays empty.
  expect(read()).toBe('');
  rerender(sheet(order));
  expect(read()).toBe('2 EURUSD');
  rerender(sheet({ ...order, isLoading: true }));
  expect(read()).toBe('locked: 2 EURUSD');
  // The host has dropped the lots and the side and moved on to GBPUSD, yet the order last drawn
  // must stay.
  rerender(sheet({ visible: false, symbol: createFakeSymbol({ name: 'GBPUSD' }) }));
  expect(read()).toBe('2 EURUSD, leaving');
});
