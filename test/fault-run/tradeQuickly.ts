import { expect } from 'vitest';
import { tradingSettingsState } from '#/features/trading/stores/tradingSettingsState';
import { type Instrument, openBlock, openChart, openInstrument, openQuestion } from './openQuickTrade';
import { type OrderButton, pressAtRandom } from './pressAtRandom';
import { readNumber, type ShownOrder } from './readShownOrder';
import type { FaultRun } from './startFaultRun';

/** Answers the question about an order, maybe with the wish for no more questions. */
const answer = async (run: FaultRun, parts: Instrument, button: OrderButton, asked: ShownOrder) => {
  const { app, language, random } = run;
  const { orderPlacementStore } = parts.stores;
  const { sheet, read, release } = openQuestion(run, parts);
  const readLots = ({ lots, ...order }: ShownOrder) => ({ ...order, lots: readNumber(lots, language) });
  expect(readLots(read()!)).toEqual(readLots(asked));

  const before = { ...tradingSettingsState.oneClickTrading };
  const kind = app.activeTradingAccountStore.activeAccount?.isDemo ? 'demo' : 'live';
  const wantsOneTap = random() < 0.3;
  if (random() < 0.4 || wantsOneTap) sheet.onOttSwitchChanged(true);
  if (wantsOneTap) sheet.onOttModalConfirm();
  else sheet.onOttModalDismiss();
  if (random() < 0.1) orderPlacementStore.onDismissOrderDetailModal();

  const outcomes = await pressAtRandom(run, { ...button, read, press: sheet.onPlaceOrderPress });
  release();
  const story = JSON.stringify({ asked, outcomes, wantsOneTap });
  const isOn = outcomes.some(({ outcome, told }) => outcome === 'accepted' && !told.includes('oneTapOff'));
  expect(tradingSettingsState.oneClickTrading, story).toEqual({
    ...before,
    ...(wantsOneTap && isOn && { [kind]: true }),
  });
  // Still there, it would invite the user to send the order again.
  const isAnswered = outcomes.some(({ outcome }) => outcome !== 'failed');
  if (isAnswered) expect(orderPlacementStore.orderDetailModalVisible, story).toBe(false);
};

/** Trades at the market's price, from the instrument's screen or from its chart. */
export const tradeQuickly = async (run: FaultRun): Promise<void> => {
  const { app, navigation, pick, random, takeNewCalls } = run;
  const { tradingSettingsStore } = app.foregroundStore;
  // A fault may keep it as it was.
  if (random() < 0.5) await tradingSettingsStore.setOneClickTradingEnabled(random() < 0.6).catch(() => {});
  const parts = openInstrument(run);
  if (!parts.instrument.symbol) return;
  const button = await pick([openBlock, openChart])(run, parts);

  if (tradingSettingsStore.isOneClickTradingEnabled) await pressAtRandom(run, button);
  else {
    const shown = button.read();
    await Promise.all([button.press(), button.press()]);
    expect(await takeNewCalls(), 'sent without a confirmation').toEqual([]);
    expect(parts.stores.orderPlacementStore.orderDetailModalVisible).toBe(!!shown);
    if (shown) await answer(run, parts, button, shown);
  }
  run.leaveField();
  button.leave();
  navigation.returnToPortfolio();
};
