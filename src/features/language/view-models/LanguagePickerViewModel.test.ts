import { runInAction } from 'mobx';
import { beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { localisationState } from '#/localisation/localisationState';
import { type LanguageName, languageListData } from '#/localisation/logic/languages';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import { LanguagePickerViewModel } from './LanguagePickerViewModel';

/**
 * vi.mock is moved above the imports, so the object its factory returns has to be hoisted too.
 * open() changes isRTL on it later.
 */
const layout = vi.hoisted(() => ({ isRTL: false }));
vi.mock('#/platform/language/layoutDirection', () => layout);

const updateNotifications = vi.fn();

const open = (language: LanguageName) => {
  // The layout takes the direction of the starting language, as if the app had been started in it.
  layout.isRTL = languageListData[language].isRTL;
  runInAction(() => {
    localisationState.selectedLang = languageListData[language];
  });
  const vm = new LanguagePickerViewModel({
    analyticsStore: { track: async () => {} },
    localeStore: new LocaleStore(),
    notificationsStore: { updateNotificationsSettingsOnLocaleChange: updateNotifications },
  });
  vm.onOpen();
  return vm;
};
const getChosen = () => localisationState.selectedLang?.languageTag;

beforeEach(() => updateNotifications.mockClear());

it('applies a language of the same direction at once, and opens next time with it', () => {
  const vm = open('Deutsch');
  expect(vm.sortedLanguageOptions.slice(0, 2)).toEqual(['Deutsch', 'English']);
  vm.onLanguageSelect('Italiano');
  expect([getChosen(), vm.visible, actionSheetHost.sheets.length]).toEqual(['it', false, 0]);
  expect(updateNotifications).toHaveBeenCalledExactlyOnceWith('it');
  vm.onOpen();
  expect(vm.sortedLanguageOptions.slice(0, 2)).toEqual(['Italiano', 'English']);
});

it.each([
  ['English', 'العربية', 'en', 'ar'],
  ['العربية', 'Deutsch', 'ar', 'de'],
] as const)('asks before it goes from %s to %s', (from, to, before, after) => {
  const vm = open(from);
  // Option 0 restarts and option 1 cancels. The sheet is looked up at each press, as the second
  // selection puts up a new one.
  const answer = (index: number) => actionSheetHost.sheets[0]!.options[index]!.onPress();
  vm.onLanguageSelect(to);
  answer(1);
  expect([getChosen(), vm.visible, actionSheetHost.sheets.length]).toEqual([before, true, 0]);
  vm.onLanguageSelect(to);
  answer(0);
  expect([getChosen(), vm.visible, actionSheetHost.sheets.length]).toEqual([after, false, 0]);
  // The restart brings the language along.
  expect(updateNotifications).not.toHaveBeenCalled();
});
