/*
 * Runs the real editor model against hand-made stores and checks what the user would see: the
 * field's text, the button's state, the toast titles and the route that closes. Each test calls
 * start with only the settings that matter to it, drives the model as the screen would, and looks
 * at the model, at read or at the two request spies. The toast and locale stores are the real
 * ones, so messages are compared as text. The fake lists can change on a reload, which is how an
 * alert fires in the middle of a submit.
 */
import { observable, runInAction } from 'mobx';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { localeMap } from '#/localisation/localeMap';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { ToastStore } from '#/toasts/stores/ToastStore';
import { createFakeNumericFormatterStore } from '../../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { PriceAlertTab } from '../../logic/PriceAlertTab';
import { CreatePriceAlertViewModel } from './CreatePriceAlertViewModel';

type Setting = {
  locale?: string;
  digits?: number;
  /**
   * null stands for a market without a price yet; when left out, QUOTE takes its place, because a
   * default fills only undefined.
   */
  quote?: { bid: number; ask: number } | null;
  alertId?: number;
  editSource?: PriceAlertTab;
  isRepeatable?: boolean;
  /** What the lists hold. */
  pending?: number[];
  triggered?: number[];
  /** What they hold once they are read again. */
  reloaded?: { pending: number[]; triggered: number[] };
  create?: () => Promise<unknown>;
  update?: () => Promise<boolean>;
  replace?: () => Promise<boolean>;
  askPermission?: () => Promise<void>;
};

const QUOTE = { bid: 1.08425, ask: 1.08437 };

const start = ({
  locale = 'en',
  digits = 5,
  quote = QUOTE,
  alertId,
  editSource,
  isRepeatable = false,
  create = async () => ({ alertId: 102 }),
  update = async () => true,
  replace = async () => true,
  askPermission = async () => {},
  ...lists
}: Setting = {}) => {
  const market = observable({ item: quote }, undefined, { deep: false });
  let held = { pending: lists.pending ?? [], triggered: lists.triggered ?? [] };
  const reload = async () => {
    held = lists.reloaded ?? held;
  };
  const log: string[] = [];
  const note = (name: string) => (value?: unknown) => {
    log.push(value === undefined ? name : `${name} ${value}`);
  };
  const createAlert = vi.fn(create);
  const replaceAlert = vi.fn((_change: object) => replace());
  const stores = {
    isRetired: false,
    marketDataStore: {
      get: () => ({
        // A getter, so each read goes to the observable and the model's computed values follow
        // quoteMarket; a copied value would stay at the first quote.
        get item() {
          return market.item;
        },
        get isLoading() {
          return !market.item;
        },
      }),
    },
    symbolListStore: { get: () => createFakeSymbol({ digits }), isMarketClosed: () => false },
    numericFormatterStore: createFakeNumericFormatterStore({ locale, punctuationConfig: { enabled: true } }),
    localeStore: new LocaleStore(),
    activeTradingAccountStore: { requestAccountId: '7' },
    priceAlertStore: {
      createAlertRequest: { fetch: createAlert },
      updatePendingAlert: update,
      updateTriggeredAlert: replaceAlert,
      hasPendingAlert: (id: number) => held.pending.includes(id),
      hasTriggeredAlert: (id: number) => held.triggered.includes(id),
      // Without a tab both lists are searched. Alert 5 in triggered, asked for with Pending, gives
      // undefined, and the model has to ask again without the tab.
      getAlertById: (id: number, tab?: PriceAlertTab) =>
        [
          ...(tab === PriceAlertTab.Triggered ? [] : held.pending),
          ...(tab === PriceAlertTab.Pending ? [] : held.triggered),
        ].includes(id)
          ? {
              alertDto: {
                description: 'breakout',
                isRepeatable,
                conditions: [{ priceType: 'ASK', targetPrice: 3950 }],
              },
            }
          : undefined,
      reloadPending: reload,
      reloadTriggered: reload,
    },
    notificationsStore: { isInAppOnly: false },
    toastStore: new ToastStore(),
    analyticsStore: { track: async () => {} },
    navigationStore: { closeRoute: note('close') },
    educationViewModel: { onHasCreatePriceAlert: note('taught') },
    notificationPermissionRequestViewModel: { onRequestShowDialog: askPermission },
  };
  const toasts = new ToastControllerStore();
  stores.toastStore.onMounted(toasts);
  const model = new CreatePriceAlertViewModel(stores as never, {
    symbol: 'EURUSD',
    routeKey: 'editor',
    alertId,
    editSource,
  });
  // Types key by key onto what the field shows, as a keyboard does, so half-typed states such as
  // '.' or '007.' pass through the model too.
  const type = (keys: string) => {
    model.priceInputStore.focus();
    model.onChangePrice('');
    for (const key of keys) model.onChangePrice(model.value + key);
  };
  const quoteMarket = (item: typeof QUOTE) => runInAction(() => Object.assign(market, { item }));
  /** What the user reads in the end, and where it leads. */
  const read = () => [...toasts.toasts.map(({ title }) => title), ...log];
  // read puts the toast titles before the log, so the expected lists below say nothing of which
  // came first.
  return { model, stores, type, quoteMarket, read, createAlert, replaceAlert };
};

const CREATED = ['Price alert for EURUSD set at 1.10000', 'close editor', 'taught true'];
const FAILED_CREATE = ['We couldn’t create your price alert. Try again.'];
const UPDATED = ['Price alert updated', 'close editor'];
const FAILED_UPDATE = ['We couldn’t update your price alert. Try again.'];

describe('the price', () => {
  // The locale does not bind the decimal separator: in 'de' both '1234,5' and '0.5' are taken as
  // decimals. With two digits '70,000' is read as a group, since three decimals would be too many.
  it.each([
    ['en', 5, '007.5', '007.5', '7.50000'],
    ['en', 5, '.5', '.5', '0.50000'],
    ['en', 2, '1234567.5', '1234567.5', '1,234,567.50'],
    ['en', 2, '70,000', '70,000', '70,000.00'],
    ['de', 2, '1234,5', '1234,5', '1.234,50'],
    ['de', 5, '0.5', '0.5', '0,50000'],
    ['ar', 2, '١٫٢٥', '1.25', '1.25'],
  ])(
    'in "%s" with %i digits shows the keys %s as %s, and then as %s',
    (locale, digits, keys, shown, left) => {
      const { model, type } = start({ locale, digits });
      type(keys);
      expect([model.value, model.priceError]).toEqual([shown, undefined]);
      model.normalizePriceInput();
      expect([model.value, model.isDisabledSubmitButton]).toEqual([left, false]);
    },
  );

  // With five digits '11,085' could mean 11085 or 11.085, so it is refused and not guessed.
  it.each([
    [2, '1.239', 'Too many decimal places in the price. Maximum: 2'],
    [0, '12.5', 'Enter a whole number'],
    [5, '11,085', localeMap.en.numberInput.ambiguous],
    [5, '-1.1', 'Enter a number above zero'],
    [5, '12345678901234567', 'Check this number'],
  ])('with %i digits answers %s with "%s", and stays as it was typed', (digits, keys, message) => {
    const { model, type } = start({ digits });
    type(keys);
    const shown = model.value;
    // Neither normalizing nor a step may rewrite a price that has an error; the text stays for the
    // user to correct.
    model.normalizePriceInput();
    model.onPressPlus();
    expect([model.value, model.priceError, model.isDisabledSubmitButton]).toEqual([shown, message, true]);
  });

  it('is sent as it is shown, to the last digit', async () => {
    // Fourteen digits still fit a double, so the number sent is the one shown. No side is chosen,
    // hence BID, and the target lies above the market, hence EQUALABOVE.
    const { model, createAlert } = start({ locale: 'de', digits: 2 });
    model.onChangePrice('123456789012,34');
    model.normalizePriceInput();
    expect(model.value).toBe('123.456.789.012,34');
    model.noteInputStore.setValue('breakout');
    model.onSelectRecurringAlertMode();
    await model.onSubmitPriceAlert();
    expect(createAlert).toHaveBeenCalledWith(
      expect.objectContaining({
        alert: expect.objectContaining({
          alertDto: expect.objectContaining({
            description: 'breakout',
            isRepeatable: true,
            conditions: [
              {
                symbol: 'EURUSD',
                priceType: 'BID',
                conditionType: 'EQUALABOVE',
                targetPrice: 123456789012.34,
              },
            ],
          }),
        }),
      }),
    );
  });

  it('follows the market until the user has set it', async () => {
    const { model, quoteMarket } = start({ quote: null });
    await model.initializer.start();
    expect([model.value, model.isDisabledSubmitButton]).toEqual(['', true]);
    quoteMarket(QUOTE);
    expect([model.value, model.isDisabledSubmitButton]).toEqual(['1.08425', false]);
    model.onSelectTradeSide(1);
    expect(model.value).toBe('1.08437');
    // 1.08437 × 1.005 is 1.08979. From here the price is the user's, so going back to the bid
    // leaves it; half a percent on the bid would give 1.08967.
    model.onPressPercentageButton(0.5);
    model.onSelectTradeSide(0);
    expect([model.value, model.selectedPercentage]).toEqual(['1.08979', 0.5]);
  });

  it('steps as long as a stepper is held, and never to zero', () => {
    // Must come before the press, so that the stepper's interval is made with the fake clock.
    // onTestFinished puts the real one back even when an expectation fails.
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const { model } = start({ digits: 2, quote: { bid: 0.05, ask: 0.06 } });
    // One held second goes from the bid 0.05 to 0.25, and the second after the release adds
    // nothing. Choosing the ask does not bring 0.06, because stepping has made the price the
    // user's own.
    model.onPressInLongPlus();
    vi.advanceTimersByTime(1000);
    model.onPressOutLongPlus();
    vi.advanceTimersByTime(1000);
    model.onSelectTradeSide(1);
    expect(model.value).toBe('0.25');
    model.onPressInLongMinus();
    // At 0.20 a second this would end far below zero; it halts at 0.01, the smallest price with
    // two digits, and one more press changes nothing.
    vi.advanceTimersByTime(5000);
    model.onPressOutLongMinus();
    expect(model.value).toBe('0.01');
    model.onPressMinus();
    expect(model.value).toBe('0.01');
  });

  it('is told as it was sent, although a stepper is still held', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    // The request takes a second in which a held stepper would tick on; the toast must still say
    // 1.10000.
    const { model, read } = start({ create: () => new Promise((resolve) => setTimeout(resolve, 1000)) });
    model.onChangePrice('1.1');
    model.onPressInLongPlus();
    const submitted = model.onSubmitPriceAlert();
    await vi.advanceTimersByTimeAsync(1000);
    await submitted;
    expect(read()).toEqual(CREATED);
  });

  it.each([
    ['empty', QUOTE, ''],
    ['zero', QUOTE, '0'],
    ['without a market', { bid: 0, ask: 1.1 }, '1.1'],
  ])('cannot be sent while it is %s', (_, quote, price) => {
    // In the last row the price itself is good, and the bid of zero alone keeps the button
    // disabled.
    const { model } = start({ quote });
    model.onChangePrice(price);
    model.normalizePriceInput();
    expect(model.isDisabledSubmitButton).toBe(true);
  });
});

describe('a submit', () => {
  // The last column counts the creates and replaces, none where it is left out. An update is not
  // counted; it shows only in the toast.
  it.each<[string, Setting, string[], Partial<Record<'created' | 'replaced', number>>]>([
    ['makes an alert', {}, CREATED, { created: 1 }],
    ['changes one that waits', { alertId: 5, editSource: 'Pending', pending: [5] }, UPDATED, {}],
    [
      'replaces one that has fired',
      { alertId: 5, editSource: 'Triggered', triggered: [5] },
      UPDATED,
      { replaced: 1 },
    ],
    [
      'tells of one that has fired and cannot be replaced',
      { alertId: 5, editSource: 'Triggered', triggered: [5], replace: async () => false },
      FAILED_UPDATE,
      { replaced: 1 },
    ],
    ['makes one that has gone anew', { alertId: 5, editSource: 'Pending' }, CREATED, { created: 1 }],
    [
      'replaces one that fired while it was changed',
      {
        alertId: 5,
        editSource: 'Pending',
        pending: [5],
        // The refusal sends the model back to the lists, where 5 is now under triggered, so it is
        // replaced. That path is open only to an alert loaded as one-time, which the default
        // isRepeatable of false provides.
        update: async () => false,
        reloaded: { pending: [], triggered: [5] },
      },
      UPDATED,
      { replaced: 1 },
    ],
    [
      'makes no twin of one that still waits',
      { alertId: 5, editSource: 'Pending', pending: [5], update: async () => false },
      FAILED_UPDATE,
      {},
    ],
    [
      'tells of a failure and stays',
      { create: () => Promise.reject(new Error('no')) },
      FAILED_CREATE,
      { created: 1 },
    ],
    [
      'leaves although the question for notifications fails',
      { askPermission: () => Promise.reject(new Error('no')) },
      CREATED,
      { created: 1 },
    ],
    [
      'leaves although that question has to wait',
      { askPermission: () => new Promise(() => {}) },
      CREATED,
      { created: 1 },
    ],
  ])('%s', async (_name, setting, expected, { created = 0, replaced = 0 }) => {
    const { model, read, createAlert, replaceAlert } = start(setting);
    model.onChangePrice('1.1');
    await model.onSubmitPriceAlert();
    expect(read()).toEqual(expected);
    expect([createAlert.mock.calls.length, replaceAlert.mock.calls.length]).toEqual([created, replaced]);
    // After a success the button stays disabled; after a failure it works again for another try.
    expect(model.isDisabledSubmitButton).toBe(read().includes('close editor'));
  });

  it('sends once, however often it is pressed', async () => {
    const { model, createAlert, read } = start();
    model.onChangePrice('1.1');
    // The second press comes while the first is under way and is stopped by isSubmitting; the
    // third, after the success, by isDone.
    const presses = [model.onSubmitPriceAlert(), model.onSubmitPriceAlert()];
    expect(model.isDisabledSubmitButton).toBe(true);
    await Promise.all(presses);
    await model.onSubmitPriceAlert();
    expect([createAlert.mock.calls.length, read()]).toEqual([1, CREATED]);
  });

  it('leaves nothing of the failure before it', async () => {
    const create = vi.fn().mockRejectedValueOnce(new Error('no')).mockResolvedValue({});
    const { model, read } = start({ create });
    model.onChangePrice('1.1');
    await model.onSubmitPriceAlert();
    await model.onSubmitPriceAlert();
    expect(read()).toEqual(CREATED);
  });

  it.each([
    [1.2, 'EQUALBELOW'],
    // It must not fire where it begins.
    [1.1, 'ABOVE'],
  ])('takes the way to the target from the market at the press, as from %d', async (bid, conditionType) => {
    const { model, quoteMarket, createAlert } = start();
    model.onChangePrice('1.1');
    // Comes after the price is typed: the direction must be worked out from 1.2 or 1.1 at the
    // press, not from the 1.08425 at the start. With an equal price the condition is strict.
    quoteMarket({ bid, ask: 1.3 });
    await model.onSubmitPriceAlert();
    expect(JSON.stringify(createAlert.mock.calls)).toContain(`"${conditionType}"`);
  });

  it('says nothing once another account is in use', async () => {
    const { model, stores, read } = start();
    model.onChangePrice('1.1');
    const submitted = model.onSubmitPriceAlert();
    stores.isRetired = true;
    await submitted;
    expect(read()).toEqual([]);
  });
});

it.each([
  ['that waits', { pending: [5] }],
  ['that has fired since it was pressed', { triggered: [5] }],
])('opens an alert %s as it was made, and then only a change of it can be sent', (_, lists) => {
  // Both rows open from Pending, so in the second the model finds nothing under that tab and has
  // to look in both lists.
  const { model, quoteMarket } = start({
    alertId: 5,
    editSource: PriceAlertTab.Pending,
    isRepeatable: true,
    ...lists,
  });
  quoteMarket({ bid: 1.2, ask: 1.3 });
  expect([
    model.value,
    model.noteInputStore.value,
    model.initialPositionForSlider,
    model.isRepeatable,
  ]).toEqual(['3,950.00000', 'breakout', 1, true]);
  // Its groups leave with the focus, which is no change.
  model.priceInputStore.focus();
  expect([model.value, model.isDisabledSubmitButton]).toEqual(['3950.00000', true]);
  model.normalizePriceInput();
  model.noteInputStore.setValue('again');
  expect(model.isDisabledSubmitButton).toBe(false);
  // Were the price still following the market, this would bring the bid of 1.2.
  model.onSelectTradeSide(0);
  expect(model.value).toBe('3,950.00000');
});

it.each([
  ['en', 1.1, '+0.01563 (+1.44%)', 'positive'],
  ['de', 1.08, '-0,00437 (-0,40%)', 'negative'],
  ['en', 1.08437, '0.00000 (0.00%)', 'neutral'],
])('in "%s" tells how far %d lies from the market: %s', (locale, price, distance, status) => {
  const { model } = start({ locale });
  model.onSelectTradeSide(1);
  // 1.1 lies 0.01563 above the ask 1.08437, which is 1.44% of it.
  model.onChangePrice(String(price));
  const { formattedDistance } = model.distance;
  // Takes out the Unicode direction isolates, which are invisible and would make texts that look
  // equal differ.
  expect([formattedDistance.replace(/[\u2066-\u2069]/g, ''), model.distance.status]).toEqual([
    distance,
    status,
  ]);
});
