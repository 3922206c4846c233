/*
 * Tests the language screen through its radios, with a fake root store and the real localisation
 * state and sheet host. One test follows a language that is applied at once, the other a language
 * that has to be confirmed first. The localisation state is shared by the module, so `open` sets
 * it to German before each render.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { localisationState } from '#/localisation/localisationState';
import { languageListData } from '#/localisation/logic/languages';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import { setRootStore } from '#/root/getRootStore';
import { LocalisationModal } from './LocalisationModal';

const open = () => {
  runInAction(() => {
    localisationState.selectedLang = languageListData.Deutsch;
  });
  const navigateBack = vi.fn();
  const updateNotificationsSettingsOnLocaleChange = vi.fn();
  const foregroundStore = {
    analyticsStore: { track: vi.fn() },
    appNavigationStore: { navigateBack },
    localeStore: { strings: localeMap.en },
    notificationsStore: { updateNotificationsSettingsOnLocaleChange },
  };
  // Only the stores that the screen reads are filled in; the cast to `never` lets this partial
  // object pass the type check.
  setRootStore({ foregroundStore } as never);
  const { unmount } = render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <LocalisationModal />
    </SafeAreaInsetsContext>,
  );
  return { navigateBack, unmount, updateNotificationsSettingsOnLocaleChange };
};

const choose = (name: string) => fireEvent.click(screen.getByRole('radio', { name }));
/**
 * Reads the shared state rather than the screen, so it shows what was really stored.
 */
const getChosen = () => localisationState.selectedLang?.languageTag;

afterEach(() => {
  cleanup();
  // The first test switches to fake timers, which would otherwise stay on for the next one.
  vi.useRealTimers();
});

it('applies a language, shows it for a moment and closes', () => {
  // Has to come before the choice, so that the closing timer is a fake one and can be moved by
  // hand.
  vi.useFakeTimers();
  const { navigateBack, unmount, updateNotificationsSettingsOnLocaleChange } = open();
  // The selected language is listed first, whatever its usual place.
  expect(screen.getAllByRole('radio')[0]?.textContent).toBe('Deutsch');
  choose('Italiano');
  expect(getChosen()).toBe('it');
  expect(updateNotificationsSettingsOnLocaleChange).toHaveBeenCalledExactlyOnceWith('it');
  expect(screen.getByRole('radio', { checked: true }).textContent).toBe('Italiano');
  expect(navigateBack).not.toHaveBeenCalled();
  // Exactly the closing delay of the screen: nothing has closed at 0 ms, and `navigateBack` has
  // run at 100 ms.
  vi.advanceTimersByTime(100);
  expect(navigateBack).toHaveBeenCalledOnce();

  // Left by other means, it does not close the next screen too.
  choose('English');
  // Unmounting runs the cleanup of the effect, so another 100 ms leave the count at one.
  unmount();
  vi.advanceTimersByTime(100);
  expect(navigateBack).toHaveBeenCalledOnce();
});

it('asks before a language of the other direction', () => {
  const { navigateBack } = open();
  choose('العربية');
  expect(getChosen()).toBe('de');
  // The options are taken while the sheet is up. Their handlers still work once it is hidden, so
  // both answers can be tried after a single choice.
  const [restart, cancel] = actionSheetHost.sheets[0]?.options ?? [];
  cancel?.onPress();
  expect([getChosen(), actionSheetHost.sheets.length]).toEqual(['de', 0]);
  restart?.onPress();
  expect(getChosen()).toBe('ar');
  // The restart path stores the language without starting the closing timer.
  expect(navigateBack).not.toHaveBeenCalled();
});
