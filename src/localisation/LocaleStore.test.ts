import { autorun, observable, runInAction, when } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { type RunningSandbox, startSandbox } from '../../sandbox/startSandbox';
import { createAppLocaleStore } from './createAppLocaleStore';
import { LocaleStore } from './LocaleStore';
import type { MessageKey } from './logic/messageTypes';

vi.mock('./languageData', async (importOriginal) => {
  const original = await importOriginal<typeof import('./languageData')>();
  const german = {
    common: { done: 'Fertig', toast: { title: { orderExpired: 'Ihre Order #{orderId} ist abgelaufen' } } },
  };
  return {
    ...original,
    getMessages: (language: 'de' | 'en') => (language === 'de' ? german : original.getMessages(language)),
  };
});

const log = vi.fn();
beforeEach(() => {
  log.mockClear();
  setLogTarget(log);
});

describe('the texts', () => {
  it('change with the language, for whoever observes them, and are English where the language has none', () => {
    const store = new LocaleStore();
    const { t } = store;
    const seen: string[] = [];
    const stop = autorun(() => {
      const { common } = store.strings;
      seen.push([common.done, t('common.done'), common.toast.title.orderExpired(5), common.or].join());
    });
    store.onLocaleChange('de');
    store.onLocaleChange('fr');
    stop();
    expect(seen).toEqual([
      'Done,Done,Your order #5 was expired,or',
      'Fertig,Fertig,Ihre Order #5 ist abgelaufen,or',
      'Done,Done,Your order #5 was expired,or',
    ]);
  });

  it('choose words by the values that they are given', () => {
    const { strings, t } = new LocaleStore();
    const { lots } = strings.managePositionScreen.detailHeader;
    const { orderIdStatus, positionClosed } = strings.common.toast.title;
    expect([0, 1, 2].map((count) => lots({ count, formatted: `${count}.0` }))).toEqual([
      '0.0 Lots',
      '1.0 Lot',
      '2.0 Lots',
    ]);
    expect(orderIdStatus({ orderType: 'limit', orderId: 7, status: 'accepted' })).toBe(
      'Limit order #7 placed',
    );
    expect(positionClosed({ closeType: 'partial', symbol: 'EURUSD', orderId: 7 })).toBe(
      'You partially closed your EURUSD Position #7',
    );
    const { quizBlocked } = strings.sca.onboarding;
    expect(quizBlocked.retryAvailableInDaysOnDate({ count: 1, formatted: '1' }, '09:00', '3 May')).toBe(
      'You may try again in 1 day at 09:00 on 3 May',
    );
    expect(t('common.toast.reject.message.code.318', { orderId: 12 })).toBe(
      "Your order 12 can't execute. Position has already been liquidated (318).",
    );
  });

  it('show a missing value as its name, and leave the place of a link without a complaint', () => {
    const { t } = new LocaleStore();
    expect(t('registerErrors.couldNotRegister.recoverAccountStep')).toContain('{recoverAccountLink}');
    expect(log).not.toHaveBeenCalled();
    expect(t('common.toast.title.orderExpired')).toBe('Your order #{orderId} was expired');
    expect(log).toHaveBeenCalledOnce();
    expect(t('no.such.text' as MessageKey)).toBe('no.such.text');
  });
});

it.each([
  ['en', 1, 'Monday', false],
  ['ar', 6, 'الاثنين', true],
  ['fr', 1, 'lundi', false],
])('dates in %s', (language, firstDayOfWeek, monday, isRTL) => {
  const store = new LocaleStore({ initialLocale: language });
  expect(store.dateFnsLocale.localize.day(1)).toBe(monday);
  expect([store.firstDayOfWeek, store.isRTL]).toEqual([firstDayOfWeek, isRTL]);
  expect(log).not.toHaveBeenCalled();
});

describe('texts over the air', () => {
  const KEY = 'priceAlerts.dialogs.notificationPermissionTitle';
  let sandbox: RunningSandbox;
  let stop = () => {};

  beforeEach(async () => {
    sandbox = await startSandbox();
  });
  afterEach(async () => {
    stop();
    await sandbox.close();
  });

  const deliver = (language: string, texts: object) =>
    fetch(`${sandbox.address}/translations/${language}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(texts),
    });

  const start = async (initialLocale: string, isBundledPreferred = () => false) => {
    const store = createAppLocaleStore(
      {
        configStore: {
          TRANSLATIONS_ADDRESS: `${sandbox.address}/translations`,
          PHRASE_DISTRIBUTION_ID: 'app',
          PHRASE_ENVIRONMENT_ID: 'test',
        },
        featureFlagsStore: {
          get: (() => ({ payload: isBundledPreferred() })) as never,
        },
      },
      { appVersionProvider: { version: '1.0.0' }, initialLocale },
    );
    await store.initializer.start();
    stop = store.initializer.clear;
    return store;
  };

  it('win over the built-in ones until the flag says otherwise, and are there again without a network', async () => {
    const flag = observable.box(false);
    const store = await start('en', () => flag.get());
    const builtIn = new LocaleStore().t(KEY);
    await when(() => store.t(KEY) !== builtIn, { timeout: 3000 });
    expect(store.t(KEY)).toBe('Never miss a price');
    runInAction(() => flag.set(true));
    expect(store.t(KEY)).toBe(builtIn);

    await sandbox.close();
    expect((await start('en')).t(KEY)).toBe('Never miss a price');
    sandbox = await startSandbox();
  });

  it('are taken only for known keys and where they can be read', async () => {
    await deliver('es', {
      common: {
        done: 'Listo',
        or: { no: 'text' },
        unknown: 'x',
        toast: { title: { orderExpired: '{orderId' } },
      },
    });
    const builtIn = new LocaleStore({ initialLocale: 'es-ES' });
    const store = await start('es-ES');
    await when(() => store.t('common.done') === 'Listo', { timeout: 3000 });
    expect(store.t('common.or')).toBe(builtIn.t('common.or'));
    expect(store.t('common.unknown' as MessageKey)).toBe('common.unknown');
    expect(store.t('common.toast.title.orderExpired', { orderId: 5 })).toBe(
      builtIn.t('common.toast.title.orderExpired', { orderId: 5 }),
    );
  });
});
