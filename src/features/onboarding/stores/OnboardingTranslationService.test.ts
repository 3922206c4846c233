/*
 * Answers the downloads of the translation service by hand, in an order the test chooses, and
 * looks at the texts shown, the requests made and what the storage keeps. The stored texts are
 * written before the service exists. After initializer.start the service follows localeStore, so
 * switchTo can set off a download, and answer ends it.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import type { TranslationSet } from '../logic/resolveTranslation';
import { OnboardingTranslationService } from './OnboardingTranslationService';

/**
 * Gives each call of create a store name of its own, so that texts kept by one test are not found
 * by the next.
 */
let count = 0;

const create = (stored?: Record<string, TranslationSet>) => {
  count += 1;
  const storage = new MmkvStorage<Record<string, TranslationSet>>({
    instance: openKeyValueStore(`translations-${count}`),
    key: 'onboarding-translations',
  });
  storage.setSync(stored);
  const answers = new Map<string, (texts: TranslationSet | Error) => void>();
  const requestTranslations = vi.fn(
    (locale: string) =>
      new Promise<Record<string, string>>((resolve, reject) => {
        answers.set(locale, (texts) => (texts instanceof Error ? reject(texts) : resolve(texts)));
      }),
  );
  const localeStore = observable({ locale: 'en' });
  const service = new OnboardingTranslationService(
    { localeStore },
    { scaHttpClient: { requestTranslations }, storage },
  );
  const switchTo = (locale: string) =>
    runInAction(() => {
      localeStore.locale = locale;
    });
  const answer = async (locale: string, texts: TranslationSet | Error) => {
    answers.get(locale)?.(texts);
    // A timer fires after the pending promise callbacks, so the service can deal with the answer
    // before the test goes on.
    await new Promise((resolve) => setTimeout(resolve));
  };
  const getRequests = () => requestTranslations.mock.calls.map(([locale]) => locale);
  return { answer, getRequests, service, storage, switchTo };
};

it('fetches each language that is used once after a start', async () => {
  const { answer, getRequests, service, storage, switchTo } = create({
    en: { hi: 'Hi' },
    it: { hi: 'Ciao' },
  });
  await service.initializer.start();
  switchTo('it');
  switchTo('de');
  // Joins the download that the switch has started, which is why de stands once among the
  // requests.
  const loaded = service.ensureLoaded('de');
  expect(getRequests()).toEqual(['en', 'it', 'de']);
  const titles: string[] = [];
  autorun(() => titles.push(service.get('hi').title));

  // Two downloads at the same time do not lose each other's texts.
  await answer('de', { hi: 'Hallo' });
  // The first request is answered last. Its texts are merged into the translations of that moment,
  // so those of de stay. Italian is never answered and keeps its stored text.
  await answer('en', { hi: 'Hello' });
  await loaded;
  switchTo('en');
  switchTo('de');
  expect(getRequests()).toHaveLength(3);
  expect([titles[0], titles.at(-1)]).toEqual(['Hi', 'Hallo']);
  expect(storage.getSync()).toEqual({ en: { hi: 'Hello' }, it: { hi: 'Ciao' }, de: { hi: 'Hallo' } });
});

it('without texts in the language shows others, and a failed download is no failure', async () => {
  // An empty set does not count as texts, so the lookup passes over en and takes th.
  const { answer, service, switchTo } = create({ en: {}, th: { hi: 'Sawasdee', empty: '' } });
  await service.initializer.start();
  switchTo('de');
  const loaded = service.ensureLoaded('de');
  await answer('de', new Error('offline'));
  await loaded;
  expect(service.hasTranslationsForLocale('de')).toBe(false);
  expect(service.get('hi').title).toBe('Sawasdee');
  expect([service.has('empty'), service.has('other'), service.has('')]).toEqual([true, false, false]);
});
