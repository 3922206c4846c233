import { autorun } from 'mobx';
import { expect, it, onTestFinished } from 'vitest';
import { indicatorDefinitions } from '#/chart-page/indicators/indicatorDefinitions';
import { ChartIndicatorSettingsViewModel } from '#/features/charts/view-models/ChartIndicatorSettingsViewModel';
import { QuickDepositViewModel } from '#/features/funding/view-models/QuickDepositViewModel';
import { AppManagePendingOrderViewModel } from '#/features/manage-trade/view-models/order/AppManagePendingOrderViewModel';
import { AppManagePositionViewModel } from '#/features/manage-trade/view-models/position/AppManagePositionViewModel';
import { OrderEntryScreenViewModel } from '#/features/order-entry/view-models/OrderEntryScreenViewModel';
import { CreatePriceAlertViewModel } from '#/features/price-alerts/view-models/editor/CreatePriceAlertViewModel';
import { QuickTradeViewModel } from '#/features/quick-trade/view-models/QuickTradeViewModel';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import type { SLTPUnit } from '#/features/trading/view-models/protection/SLTPViewModel';
import { appSupportedLocales } from '#/localisation/logic/localeCodes';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';
import { startPortfolio, until } from '../../test/startPortfolio';
import { desk, withSandbox } from '../../test/startStores';

withSandbox();

/** A field as its user has it. */
type Field = {
  decimals: number;
  read: () => number | undefined;
  /** The button that would send the number takes no press. */
  isHeld: () => boolean;
  shown: () => string;
  change: (text: string) => void;
  enter?: () => void;
  leave: () => void;
  /** Of a price. */
  market?: number;
};

type Opened = Awaited<ReturnType<typeof startPortfolio>>;

const ofStepper = (vm: NumericStepperViewModel, decimals: number, isHeld: () => boolean): Field => ({
  decimals,
  isHeld,
  read: () => vm.value,
  shown: () => vm.fieldText,
  change: vm.onInputChange,
  enter: vm.onInputFocus,
  leave: vm.onInputBlur,
});

const side = ProtoOrvoTradeSide.TRADE_SIDE_BUY;

const openTicket = async ({ stores }: Opened, symbol: string) => {
  const ticket = new OrderEntryScreenViewModel(stores, { symbol, side });
  ticket.initializer.start();
  onTestFinished(ticket.initializer.clear);
  onTestFinished(autorun(() => ticket.placeOrderButtonDisabled));
  await until(() => !!ticket.lotsInput && !!ticket.marketPrice && !!ticket.conversionRate);
  return { ticket, isHeld: () => ticket.placeOrderButtonDisabled };
};

/** What nobody means by a price: the field may read another one. */
const isOffMarket = (number: number, { market }: Field): boolean =>
  market !== undefined && (number < market / 10 || number > market * 10);

const openStopLoss = (unit: SLTPUnit, decimals: number) => async (opened: Opened) => {
  const { ticket, isHeld } = await openTicket(opened, 'USDJPY');
  const { amountViewModel, onSelectTab, onToggle, pipsViewModel, priceViewModel } = ticket.stopLoss;
  onToggle();
  onSelectTab(unit);
  const { input } = { Price: priceViewModel, Pips: pipsViewModel, Amount: amountViewModel }[unit];
  const market = unit === 'Price' ? ticket.marketPrice : undefined;
  return { ...ofStepper(input!, decimals, isHeld), market };
};

const openPrice = (symbol: string, decimals: number) => async (opened: Opened) => {
  const { ticket, isHeld } = await openTicket(opened, symbol);
  ticket.onSelectOrderType('limitStop');
  return { ...ofStepper(ticket.priceInput!, decimals, isHeld), market: ticket.marketPrice };
};

const fields: Record<string, (opened: Opened) => Promise<Field>> = {
  "the ticket's size": async (opened) => {
    const { ticket, isHeld } = await openTicket(opened, 'EURUSD');
    return ofStepper(ticket.lotsInput!, 2, isHeld);
  },
  'a price with two decimals': openPrice('OATS', 2),
  'a price with three decimals': openPrice('USDJPY', 3),
  'a price with five decimals': openPrice('EURUSD', 5),
  'the price of a stop loss': openStopLoss('Price', 3),
  'a stop loss in pips': openStopLoss('Pips', 1),
  'a stop loss in money': openStopLoss('Amount', 2),
  'the size of a quick trade': async ({ stores }) => {
    const model = new QuickTradeViewModel(stores, {
      symbol: stores.symbolListStore.get('EURUSD')!,
      marginDetailsViewModel: { isBalanceError: () => false },
    });
    model.initializer.start();
    onTestFinished(model.initializer.clear);
    return ofStepper(model.lotsInputViewModel, 2, () => !model.canTrade);
  },
  'the price of an order that waits': async ({ app, stores }) => {
    const { orderId, symbol } = app.portfolioStore.orders[0]!;
    const model = new AppManagePendingOrderViewModel(stores, { orderId, symbol, routeKey: 'order' });
    model.initializer.start();
    onTestFinished(model.initializer.clear);
    await until(() => !!model.priceInput && !!model.marketPrice);
    return {
      ...ofStepper(model.priceInput!, 5, () => model.saveChangesButtonDisabled),
      market: model.marketPrice,
    };
  },
  'the size of what is closed': async ({ app, stores }) => {
    const { positionId } = app.portfolioStore.positions[0]!;
    const model = new AppManagePositionViewModel(stores, { positionId, routeKey: 'position' });
    model.initializer.start();
    onTestFinished(model.initializer.clear);
    await until(() => !!model.lotsInputViewModel);
    const isHeld = () => model.closePositionViewModel!.isClosePositionDisabled;
    return ofStepper(model.lotsInputViewModel!, 2, isHeld);
  },
  'the price of an alert': async ({ stores }) => {
    const model = new CreatePriceAlertViewModel(stores, { symbol: 'USDJPY', routeKey: 'alert' });
    onTestFinished(autorun(() => model.value));
    await until(() => model.marketPrice !== undefined);
    return {
      decimals: 3,
      market: model.marketPrice,
      read: () => (Number.isNaN(model.targetPrice) ? undefined : model.targetPrice),
      isHeld: () => model.isDisabledSubmitButton,
      shown: () => model.value,
      change: model.onChangePrice,
      enter: model.priceInputStore.focus,
      leave: model.normalizePriceInput,
    };
  },
  'the amount of a deposit': async ({ stores }) => {
    const model = new QuickDepositViewModel(stores);
    model.initializer.start();
    onTestFinished(model.initializer.clear);
    await until(() => model.selectedFundingMethod !== undefined);
    return {
      decimals: 0,
      read: () => model.depositAmount || undefined,
      isHeld: () => model.isConfirmDisabled,
      shown: () => model.formattedAmount,
      change: model.onChangeAmount,
      enter: model.amountInputStore.focus,
      leave: model.amountInputStore.blur,
    };
  },
  'a setting of an indicator': async ({ stores }) => {
    const indicatorType = 'Bollinger Bands';
    const name = 'Standard Deviations';
    stores.chartSettingsStore.setIndicatorSettings(
      indicatorDefinitions[indicatorType],
      indicatorType,
      darkTheme,
    );
    const model = new ChartIndicatorSettingsViewModel(stores, { indicatorType });
    const read = () => Number(model.customSettings?.inputs?.[name]);
    const row = () => model.inputRows.find((other) => other.name === name) as { value: string };
    return {
      decimals: 1,
      read: () => read() || undefined,
      // Save refuses it.
      isHeld: () => Number.isNaN(read()),
      shown: () => row().value,
      change: (text) => model.onCustomSettingsChange('inputs', name, text),
      leave: () => {},
    };
  },
};

const NUMBERS = [0.5, 1.25, 7, 12.3, 1.085, 139.953, 1.08513, 3900.5, 70_000, 1_234_567.25];

/** How numbers are written somewhere: what groups thousands, and what leads the decimals. */
const WRITINGS = [
  ['', '.'],
  ['', ','],
  [',', '.'],
  ['.', ','],
  ['’', '.'],
  ['\u202F', ','],
  ['٬', '٫'],
] as const;

const write = (number: number, [group, sign]: (typeof WRITINGS)[number]): string => {
  const [whole = '', decimals] = String(number).split('.');
  const text = whole.replace(/\B(?=(\d{3})+$)/g, group) + (decimals ? sign + decimals : '');
  return sign === '٫' ? text.replace(/\d/g, (digit) => '٠١٢٣٤٥٦٧٨٩'[Number(digit)]!) : text;
};

/** Decimals here, thousands there. */
const canBeTwo = (text: string): boolean => /^[1-9]\d{0,2}[.,]\d{3}$/.test(text);

const type = ({ change, enter, shown }: Field, text: string): void => {
  enter?.();
  change('');
  for (const key of text) change(shown() + key);
};

const paste = ({ change, enter }: Field, text: string): void => {
  enter?.();
  change('');
  change(text);
};

const openField = async (name: string) => {
  const opened = await startPortfolio(
    {
      positions: [{ symbol: 'EURUSD', side: 'buy', volume: 1 }],
      orders: [{ symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 1, price: 1.09 }],
    },
    { NUMBER_PUNCTUATION_2025_08: { enabled: true } },
  );
  const field = await fields[name]!(opened);
  const numbers = NUMBERS.filter((number) => Number(number.toFixed(field.decimals)) === number);
  return { ...opened, field, numbers };
};

it.each(Object.keys(fields))('%s is what was entered, in every language', async (name) => {
  const { app, field, numbers, stores } = await openField(name);
  const { decimals, isHeld, leave, read } = field;
  const { numericFormatterStore } = stores;
  const faults: unknown[] = [];
  const check = (how: string, text: string, number: number, mayBeHeld: boolean) => {
    const value = read();
    const isRight = value === number || (mayBeHeld && value === undefined && isHeld());
    leave();
    if (!isRight || read() !== value)
      faults.push([app.localeStore.locale, how, text, value, read(), field.shown()]);
  };
  for (const locale of appSupportedLocales) {
    app.localeStore.onLocaleChange(locale);
    for (const number of numbers) {
      const ownText = numericFormatterStore.formatNumber({
        value: String(number),
        digits: decimals,
      });
      const texts = new Set([ownText, ...WRITINGS.map((writing) => write(number, writing))]);
      // At rest it reads like the numbers around it, and a visit or a key that comes before its groups have gone
      // changes nothing else.
      if (field.enter) {
        type(field, ownText);
        leave();
        const rest = field.shown();
        field.enter();
        const edited = field.shown();
        leave();
        if (
          edited.includes(numericFormatterStore.separators.thousandSeparator) ||
          rest !== ownText ||
          field.shown() !== rest ||
          read() !== number
        )
          faults.push([app.localeStore.locale, 'at rest', ownText, rest, field.shown(), read()]);
        field.enter();
        field.change(`${rest}1`);
        field.change(field.shown().slice(0, -1));
        check('typed at once', ownText, number, false);
      }
      for (const text of texts) {
        // To who reads the language, this is another number.
        const { decimalSeparator } = numericFormatterStore.separators;
        if (number === 70_000 && decimals >= 3 && text === `70${decimalSeparator}000`) continue;
        const isTwofold = text !== ownText && canBeTwo(text);
        if (isTwofold && isOffMarket(number, field)) continue;
        // The market tells which of two prices is meant. Another language's form is asked about where it is far.
        const [sign = decimalSeparator] = /[.,](?=\d+$)/.exec(text) ?? [];
        const mayBeHeld =
          field.market === undefined ? isTwofold : sign !== decimalSeparator && isOffMarket(number, field);
        type(field, text);
        check('typed', text, number, mayBeHeld);
        paste(field, text);
        check('pasted', text, number, mayBeHeld);
        for (const at of [text.search(/[\d٠-٩]/) + 1, text.length]) {
          type(field, text);
          field.change(`${text.slice(0, at)}5${text.slice(at)}`);
          field.change(text);
          check(`typed, with a digit too many at ${at}`, text, number, mayBeHeld);
        }
      }
    }
  }
  expect(faults).toEqual([]);
});

it.each(Object.keys(fields))('a key amid a written number in %s moves no sign', async (name) => {
  const { app, field, numbers, stores } = await openField(name);
  const { change, decimals, enter, isHeld, leave, read, shown } = field;
  const { numericFormatterStore } = stores;
  const faults = new Set<string>();
  for (const locale of ['en', 'de'] as const) {
    app.localeStore.onLocaleChange(locale);
    const { decimalSeparator, thousandSeparator } = numericFormatterStore.separators;
    for (const number of numbers) {
      const ownText = numericFormatterStore.formatNumber({ value: String(number), digits: decimals });
      const write = () => {
        type(field, ownText.replaceAll(thousandSeparator, ''));
        leave();
        enter?.();
        return shown();
      };
      const check = (text: string, expected: readonly number[], mayBeHeld: boolean) => {
        const value = read();
        const isRight = value === undefined ? mayBeHeld && isHeld() : expected.includes(value);
        if (!isRight) faults.add(`${locale} ${ownText}, then ${text}: ${shown()} is ${value}`);
        leave();
      };
      for (let at = 0; at <= write().length; at += 1) {
        for (const sign of [' ', 'x', '-', ',', '.']) {
          const text = write();
          const before = text.slice(0, at);
          const after = text.slice(at);
          change(before + sign + after);
          const expected = [number];
          if (sign === '-' && at === 0) expected.push(-number);
          // The first sign leads decimals.
          if (/[.,]/.test(sign) && /^\d+$/.test(text)) expected.push(Number(`${before}.${after}`));
          check(before + sign + after, expected, true);
        }
        for (let to = at + 1; to <= write().length; to += 1) {
          const text = write();
          const before = text.slice(0, at);
          const after = text.slice(to);
          const typed = `${before}58${after}`;
          change(`${before}5${after}`);
          change(typed);
          const [, typedDecimals = ''] = typed.split(decimalSeparator);
          const expected = Number(typed.replace(decimalSeparator, '.'));
          check(typed, [expected], typedDecimals.length > decimals);
        }
      }
    }
  }
  expect([...faults]).toEqual([]);
});

it('a stop loss that was asked about is still asked about once the order has another price', async () => {
  await desk.pinPrice('BTCUSD', 68_500);
  const { stores } = await startPortfolio({}, { NUMBER_PUNCTUATION_2025_08: { enabled: false } });
  const side = ProtoOrvoTradeSide.TRADE_SIDE_BUY;
  const ticket = new OrderEntryScreenViewModel(stores, { symbol: 'BTCUSD', side });
  ticket.initializer.start();
  onTestFinished(ticket.initializer.clear);
  await until(() => !!ticket.marketPrice && !!ticket.conversionRate);
  ticket.onSelectOrderType('limitStop');
  ticket.stopLoss.onToggle();
  const { input } = ticket.stopLoss.priceViewModel;
  for (const text of ['67,500', '67,50']) input!.onInputChange(text);
  expect(ticket.placeOrderButtonDisabled).toBe(true);
  for (const text of ['6', '68', '681', '6810', '68100']) ticket.priceInput!.onInputChange(text);
  expect([input!.fieldText, ticket.stopLoss.price, ticket.placeOrderButtonDisabled]).toEqual([
    '67,50',
    undefined,
    true,
  ]);
});
