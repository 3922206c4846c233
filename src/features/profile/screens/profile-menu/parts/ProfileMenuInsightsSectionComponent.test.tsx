/*
 * Renders the insights section against hand-made stores and checks the badge, the way to the
 * calendar and the badge's removal. Only the locale store is real, so the texts searched for are
 * its actual wording.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProfileMenuInsightsSectionComponent } from './ProfileMenuInsightsSectionComponent';

/**
 * Vitest lifts vi.mock above the imports, so the object its factory refers to is created in
 * vi.hoisted, which is lifted too. The test fills this object and must not replace it, as the mock
 * returns this very reference.
 */
const stores = vi.hoisted(() => ({}) as Record<string, object>);

vi.mock('#/root/useStores', () => ({ useStores: () => stores }));

afterEach(cleanup);

it('leads to the economic calendar, and calls it new until somebody has been there', () => {
  // Observable, so that the later change makes the component render again.
  const economicCalendarVisitStore = observable({ isNewBadgeVisible: true });
  const openCalendar = vi.fn();
  Object.assign(stores, {
    analyticsStore: { track: () => {} },
    appNavigationStore: { navigateFromProfileMenuToEconomicCalendarScreen: openCalendar },
    economicCalendarVisitStore,
    featureFlagsStore: { get: () => ({ payload: true }) },
    localeStore: new LocaleStore(),
  });
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <ProfileMenuInsightsSectionComponent />
    </SafeAreaInsetsContext>,
  );
  // getByText throws when nothing matches, so this line is a check in itself.
  screen.getByText('New');
  fireEvent.click(screen.getByRole('button', { name: /Economic calendar/ }));
  expect(openCalendar).toHaveBeenCalledOnce();
  // runInAction makes the change a MobX action, and act lets React finish the resulting render
  // before the next check.
  act(() => runInAction(() => Object.assign(economicCalendarVisitStore, { isNewBadgeVisible: false })));
  expect(screen.queryByText('New')).toBeNull();
});
