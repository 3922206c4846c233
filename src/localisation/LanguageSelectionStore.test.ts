/*
 * Drives the store through picks, closes and sheet answers, with plain objects in place of its
 * services and the real localisation state underneath. Picks go in by the name that the list
 * shows, and results are read back as language tags from that shared state, so it is cleared
 * before each test. Fake timers let the waits for texts run to an exact millisecond.
 */
import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ActionSheetContent } from '#/features/accounts/logic/ActionSheetContent';
import { LanguageSelectionStore } from './LanguageSelectionStore';
import { localeMap } from './localeMap';
import { localisationActions } from './localisationActions';
import { localisationState } from './localisationState';
import { languageListData } from './logic/languages';

/**
 * With the defaults no language has its texts and loading ends at once. A test passes `known` to
 * skip the wait, or its own `ensureLoaded` to shape it.
 */
const create = ({ known = [] as string[], ensureLoaded = async () => {} } = {}) => {
  const sheets = new Map<string, ActionSheetContent>();
  const stores = {
    analyticsStore: { track: vi.fn(async () => {}) },
    localeStore: { strings: localeMap.en },
    notificationsStore: { updateNotificationsSettingsOnLocaleChange: vi.fn() },
    onboardingTranslationService: {
      ensureLoaded,
      hasTranslationsForLocale: (locale: string) => known.includes(locale),
    },
    rtlRestartService: { resumeFlowAfterRestart: vi.fn() },
  };
  const actionSheetHost = {
    show: (sheet: ActionSheetContent) => void sheets.set(sheet.id, sheet),
    hide: (id: string) => void sheets.delete(id),
  };
  const store = new LanguageSelectionStore(stores, { actionSheetHost });
  // Presses an option of the sheet that was opened first: 0 restarts, 1 cancels. With no sheet
  // open it does nothing, so a test must also check what the press changed.
  const answer = (index: number) => [...sheets.values()][0]?.options[index]?.onPress();
  return { ...stores, answer, close: vi.fn(), sheets, store };
};

const getChosen = () => localisationState.selectedLang?.languageTag;

beforeEach(() => {
  vi.useFakeTimers();
  // The state belongs to the module, not to a store, so a language applied in one test would still
  // be in force in the next.
  runInAction(() => {
    localisationState.selectedLang = undefined;
    localisationState.previousLang = undefined;
  });
});
afterEach(() => vi.useRealTimers());

it('a language with its texts is applied at once', () => {
  const { close, notificationsStore, store } = create({ known: ['de'] });
  store.onLanguageSelect('Deutsch', close);
  expect(getChosen()).toBe('de');
  expect(close).toHaveBeenCalledOnce();
  expect(notificationsStore.updateNotificationsSettingsOnLocaleChange).toHaveBeenCalledWith('de');
  expect(store.sortedLanguageOptions.slice(0, 3)).toEqual(['Deutsch', 'English', 'Español']);
});

it('a language that was chosen elsewhere is the selected one, and stands first', () => {
  const { store } = create();
  localisationActions.setAppLocalisation(languageListData.Deutsch);
  expect([store.selectedLanguage, store.sortedLanguageOptions[0]]).toEqual(['Deutsch', 'Deutsch']);
});

it.each([
  ['as soon as its texts are there', 200, 200],
  ['after three seconds at the latest', 5000, 3000],
])('a language without texts is applied %s', async (_, loading, applied) => {
  const ensureLoaded = () => new Promise<void>((resolve) => void setTimeout(resolve, loading));
  const { close, store } = create({ ensureLoaded });
  store.onLanguageSelect('Italiano', close);
  // Stops one millisecond short of the expected moment, 199 or 2999, to show that nothing is
  // applied early. The next step of 1 ms crosses it.
  await vi.advanceTimersByTimeAsync(applied - 1);
  expect([store.isLoading, getChosen()]).toEqual([true, undefined]);
  await vi.advanceTimersByTimeAsync(1);
  expect([store.isLoading, getChosen()]).toEqual([false, 'it']);
  expect(close).toHaveBeenCalledOnce();
});

it('the latest pick counts, and none after the list was closed', async () => {
  // This load never ends, so each wait can end only by the time limit.
  const { close, store } = create({ ensureLoaded: () => new Promise(() => {}) });
  store.onLanguageSelect('Italiano', close);
  store.onLanguageSelect('Deutsch', close);
  await vi.advanceTimersByTimeAsync(3000);
  // Both waits are over by now. The tag before 'de' is 'en' and not 'it', which shows that the
  // Italian pick was dropped rather than applied and then replaced.
  expect([getChosen(), localisationState.previousLang?.languageTag]).toEqual(['de', 'en']);

  store.onLanguageSelect('Español', close);
  store.onClose(close);
  await vi.advanceTimersByTimeAsync(3000);
  expect([getChosen(), store.selectedLanguage, store.isLoading]).toEqual(['de', 'Deutsch', false]);
});

it('a change of direction is asked for first', () => {
  const { answer, close, notificationsStore, rtlRestartService, sheets, store } = create();
  store.onLanguageSelect('العربية', close);
  expect(getChosen()).toBeUndefined();
  answer(1);
  expect([store.selectedLanguage, sheets.size]).toEqual(['English', 0]);
  expect(close).not.toHaveBeenCalled();

  store.onLanguageSelect('العربية', close);
  // No texts are known here, yet the language is in force right after the press: this path does
  // not wait for them.
  answer(0);
  expect(localisationState.selectedLang).toEqual(languageListData.العربية);
  expect(sheets.size).toBe(0);
  expect(close).toHaveBeenCalledOnce();
  expect(rtlRestartService.resumeFlowAfterRestart).toHaveBeenCalledOnce();
  expect(notificationsStore.updateNotificationsSettingsOnLocaleChange).not.toHaveBeenCalled();
});
