import { autorun, when } from 'mobx';
import { ChartFullScreenViewModel } from '#/features/instrument-screen/view-models/ChartFullScreenViewModel';
import { InstrumentScreenViewModel } from '#/features/instrument-screen/view-models/InstrumentScreenViewModel';
import { QuickTradeModalViewModel } from '#/features/quick-trade/view-models/QuickTradeModalViewModel';
import { QuickTradeViewModel } from '#/features/quick-trade/view-models/QuickTradeViewModel';
import { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import { chooseLots } from './enterNumber';
import type { OrderButton } from './pressAtRandom';
import type { ShownOrder } from './readShownOrder';
import { type FaultRun, pause } from './startFaultRun';

/** So long the buttons are deaf: the screen, or the size in its field, has just come by itself, or a press before. */
const REACTION_MS = 500;
const LEEWAY_MS = 50;

/** Has the button deaf for its time since then. Close to the end of it nobody presses, for nobody could say what is right. */
const withReaction = (button: OrderButton, getSince: () => number): OrderButton => {
  // What is read and then pressed is one moment. Were the clock read twice, that time could end in between.
  let ageWhenRead: number | undefined;
  const getAge = () => performance.now() - getSince();
  return {
    ...button,
    read: () => {
      ageWhenRead = getAge();
      return ageWhenRead < REACTION_MS + LEEWAY_MS ? undefined : button.read();
    },
    press: async () => {
      const age = ageWhenRead ?? getAge();
      ageWhenRead = undefined;
      const isUnsure = age >= REACTION_MS - LEEWAY_MS && age < REACTION_MS + LEEWAY_MS;
      if (!isUnsure) await button.press();
    },
  };
};

/** Mostly, the user has been on the screen for a while. */
const lookAround = ({ app, random }: FaultRun) => {
  if (random() < 0.9) app.navigationStore.visitedAt -= REACTION_MS + LEEWAY_MS;
};

const untilReady = (isReady: () => boolean) => when(isReady, { timeout: 700 }).catch(() => {});

/** What every screen of an instrument is made of. */
export const openInstrument = ({ app, listSymbols, pick }: FaultRun) => {
  const { foregroundStore: stores } = app;
  const symbolName = pick(listSymbols());
  return {
    stores,
    symbolName,
    instrument: new InstrumentScreenViewModel(stores, { symbolName }),
    marginDetailsViewModel: new MarginDetailsViewModel(stores, { symbolName }),
  };
};
export type Instrument = ReturnType<typeof openInstrument>;

type Model = { initializer: { start: () => Promise<unknown>; clear: () => void } };

/** Draws and starts the models, until the returned function is called. */
const hold = (models: readonly Model[], draw: () => unknown) => {
  const stopDrawing = autorun(draw);
  for (const { initializer } of models) initializer.start();
  return () => {
    stopDrawing();
    for (const { initializer } of models) initializer.clear();
  };
};

/** The block on the instrument's screen: a field for the size, and a button for each side. */
export const openBlock = async (run: FaultRun, parts: Instrument): Promise<OrderButton> => {
  const { instrument, marginDetailsViewModel, stores, symbolName } = parts;
  const { app, navigation, pick } = run;
  const login = run.getLogin();
  const symbol = instrument.symbol!;
  navigation.open('Chart');
  const screen = navigation.getKey();
  const block = new QuickTradeViewModel(stores, { symbol, marginDetailsViewModel });
  const { lotsInputViewModel: field } = block;
  const leave = hold([instrument, block], () => [
    block.canTrade,
    field.displayValue,
    marginDetailsViewModel.getMarketBuyMarginDetails(field.value),
  ]);
  const typed = chooseLots(run, symbol, field);
  if (typed === '' || field.value !== Number(typed)) await pause(REACTION_MS + LEEWAY_MS);

  await untilReady(() => block.canTrade);
  lookAround(run);

  const side = pick(['buy', 'sell'] as const);
  const press = side === 'buy' ? block.onBuyPress : block.onSellPress;
  let pressedAt = Number.NEGATIVE_INFINITY;
  const button = {
    symbol: symbolName,
    read: () =>
      block.canTrade && !stores.orderPlacementStore.isPlacingOrder && navigation.isInFront(screen)
        ? {
            login,
            symbol: instrument.symbolName,
            title: app.localeStore.strings.instrumentScreen.tradeButtons[side],
            lots: field.displayValue,
          }
        : undefined,
    press: () => {
      if (performance.now() - pressedAt > REACTION_MS) pressedAt = performance.now();
      return press();
    },
    leave,
  };
  return withReaction(button, () => Math.max(pressedAt, app.navigationStore.visitedAt));
};

/** The chart over the whole screen: a slider for the size, and one button. */
export const openChart = async (run: FaultRun, parts: Instrument): Promise<OrderButton> => {
  const { instrument, marginDetailsViewModel, stores, symbolName } = parts;
  const { app, navigation, pick, random } = run;
  const login = run.getLogin();
  stores.appNavigationStore.navigateToChartFullScreen(symbolName, undefined, undefined);
  const screen = navigation.getKey();
  const chart = new ChartFullScreenViewModel(stores, { instrument, marginDetailsViewModel });
  const { lotsMarginViewModel: slider } = chart;
  const leave = hold([instrument, chart], () => [
    chart.isTradeSideButtonDisabled,
    slider.formattedLots,
    slider.marginRequiredValue,
  ]);
  slider.onSliderValueChange(Number((slider.minLotsValue * Math.ceil(random() * 50)).toFixed(2)));
  pick([chart.onTrendUpButtonPress, chart.onTrendDownButtonPress])();
  await untilReady(() => !chart.isTradeSideButtonDisabled);
  lookAround(run);
  const button = {
    symbol: symbolName,
    isOpen: () => navigation.isInFront(screen),
    read: () =>
      chart.isTradeSideButtonDisabled || chart.isSimpleModeVisible || !navigation.isInFront(screen)
        ? undefined
        : {
            login,
            symbol: symbolName,
            title: chart.tradeSideText,
            lots: slider.formattedLots ?? '',
          },
    press: chart.onTradeSideButtonPress,
    leave,
  };
  return withReaction(button, () => app.navigationStore.visitedAt);
};

/** The sheet that asks before a quick trade. It belongs to the order that is asked about. */
export const openQuestion = ({ app }: FaultRun, parts: Instrument) => {
  const { instrument, marginDetailsViewModel, stores } = parts;
  const { orderPlacementStore } = stores;
  const { lots = 0, onConfirmOrderDetailModal, side } = orderPlacementStore;
  const sheet = new QuickTradeModalViewModel(stores, {
    tradeSide: side!,
    lots,
    symbol: instrument.symbol!,
    marginDetailsViewModel,
    interestInfoViewModel: instrument.interestInfoViewModel,
    commissionInfoViewModel: instrument.commissionInfoViewModel,
    onConfirm: onConfirmOrderDetailModal,
    getIsLoading: () => orderPlacementStore.isPlacingOrder,
  });
  const release = autorun(() => [sheet.titleText, sheet.marginDetails, sheet.interest]);
  const { quickTradeModal, tradeButtons } = app.localeStore.strings.instrumentScreen;
  const read = (): ShownOrder | undefined => {
    if (!orderPlacementStore.orderDetailModalVisible || orderPlacementStore.isPlacingOrder) return undefined;
    const { displayedTradingAccountNumber: login, symbolName: symbol, titleText } = sheet;
    const [formatted = ''] = /\d[\d.,]*/.exec(titleText) ?? [];
    const isBuy = titleText === quickTradeModal.buyTitle({ count: lots, formatted });
    const isSell = titleText === quickTradeModal.sellTitle({ count: lots, formatted });
    if (isBuy === isSell) throw new Error(`"${titleText}" names no side, or both`);
    return { login, symbol, title: isBuy ? tradeButtons.buy : tradeButtons.sell, lots: formatted };
  };
  return { sheet, read, release };
};
