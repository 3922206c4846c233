/*
 * Renders the header with a real theme store and locale store and checks which buttons it shows,
 * in which order, and that the theme switch works both ways. `draw` builds the stores, registers
 * them and returns the theme store, so that a test can compare it with the screen.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { setRootStore } from '#/root/getRootStore';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { ThemeStore } from '#/ui-kit/theme/ThemeStore';
import { RegisterHeaderView } from './RegisterHeaderView';

afterEach(cleanup);

const draw = (props: Omit<ComponentProps<typeof RegisterHeaderView>, 'testID'>) => {
  const themeStore = new ThemeStore(
    { appearanceService: { isDark: false, subscribe: () => () => {} } },
    { storage: { getSync: () => undefined, setSync: () => {} } as never },
  );
  const languageSelectionStore = { strings: { title: 'Select language' }, sortedLanguageOptions: [] };
  // Has to come before `render`, because the header reads its stores while it renders. The cast
  // allows a root store with just the parts used here.
  setRootStore({
    foregroundStore: { localeStore: new LocaleStore(), languageSelectionStore, themeStore },
  } as never);
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <OverlayHost>
        <RegisterHeaderView testID="header" backButtonAccessibilityLabel="Back" {...props} />
      </OverlayHost>
    </SafeAreaInsetsContext>,
  );
  return themeStore;
};

// The middle case has a label but no handler, and the back arrow must stay.
it.each([
  [{}, ['Back']],
  [{ logoutLabel: 'Logout' }, ['Back']],
  [{ logoutLabel: 'Logout', onLogoutPress: vi.fn() }, ['Logout']],
])('with %o it begins with %j', (props, start) => {
  draw(props);
  // Icon buttons are named by their label, the log-out by its text, hence the fallback.
  const names = screen
    .getAllByRole('button')
    .map((button) => button.getAttribute('aria-label') ?? button.textContent);
  expect(names).toEqual([...start, 'Select language']);
});

it('switches between light and dark, and back', () => {
  const themeStore = draw({ showThemeSwitch: true });
  // The switch is looked up by the state before the press: unchecked in the first round, checked
  // in the second.
  for (const isDark of [true, false]) {
    fireEvent.click(screen.getByRole('switch', { checked: !isDark }));
    expect(themeStore.isDark).toBe(isDark);
  }
});
