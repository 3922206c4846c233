/*
 * Checks when the hook reports a screen view, using a hand-made navigator and app state in place
 * of the real ones. Tests move focus with `setFocused` and the app's status with `changeAppState`,
 * then count the calls of `track`. One test has a navigator around the hook, the other none, as
 * for a sheet.
 */
import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { cleanup, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { appState } from '#/platform/lifecycle/appState';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { useScreenViewTracking } from './useScreenViewTracking';

const track = vi.fn();
// Must be registered before a hook is rendered, since the hook gets its analytics store from here.
registerRootStoreFactory(() => ({ foregroundStore: { analyticsStore: { track } } }) as unknown as RootStore);

/**
 * Holds the listener of the latest subscription; a rerun of the hook's effect replaces it.
 */
let changeAppState: (status: string) => void;

/** One screen of a navigator, which the test brings to the front and covers again. */
const createNavigation = () => {
  const listeners: Record<string, () => void> = {};
  const state = { isFocused: true };
  const navigation = {
    isFocused: () => state.isFocused,
    addListener: (event: string, listener: () => void) => {
      listeners[event] = listener;
      // There is one slot per event. This works because React cleans up the old effect before it
      // runs the new one; the other way round, the new listener would be deleted.
      return () => delete listeners[event];
    },
  } as unknown as NavigationProp<ParamListBase>;
  const setFocused = (isFocused: boolean) => {
    // Changed before the listener is called, so that `isFocused()` already agrees with the event.
    state.isFocused = isFocused;
    listeners[isFocused ? 'focus' : 'blur']?.();
  };
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext value={navigation}>{children}</NavigationContext>
  );
  return { setFocused, wrapper };
};

beforeEach(() => {
  track.mockClear();
  vi.spyOn(appState, 'subscribe').mockImplementation((listener) => {
    changeAppState = listener;
    return () => {};
  });
});

afterEach(cleanup);

it('reports each time people come to the screen, however often it is drawn', () => {
  const { setFocused, wrapper } = createNavigation();
  const { rerender } = renderHook(
    ({ tabName }) =>
      useScreenViewTracking({ screenId: 'Watchlist', tabName, opts: { triggerFromBackground: true } }),
    { wrapper, initialProps: { tabName: 'Mine' } },
  );
  // The navigator tells a new screen that it has come to the front.
  setFocused(true);
  // The same tab leaves the effect's dependencies equal, so it does not run again and nothing is
  // reported.
  rerender({ tabName: 'Mine' });
  const view = { screen_id: 'Watchlist', tab_name: 'Mine', is_ai_powered: false };
  expect(track.mock.calls).toEqual([['Screen View', expect.objectContaining(view)]]);

  setFocused(false);
  changeAppState('background');
  // The app returns while another screen covers this one, so the count stays at 1.
  changeAppState('active');
  expect(track).toHaveBeenCalledTimes(1);
  setFocused(true);
  expect(track).toHaveBeenCalledTimes(2);

  // Only the last "active" counts. The first follows a mere "inactive"; the second comes after
  // "background", which the "inactive" in between does not wipe out. That takes the count from 2
  // to 3.
  for (const status of ['inactive', 'active', 'inactive', 'background', 'inactive', 'active']) {
    changeAppState(status);
  }
  expect(track).toHaveBeenCalledTimes(3);
  rerender({ tabName: 'Popular' });
  expect(track).toHaveBeenCalledTimes(4);
});

it('reports a sheet outside the navigator once, and not the return of the app unless asked to', () => {
  const additionalEvent = vi.fn();
  // Rendered without the wrapper, so there is no navigation and the hook treats the sheet as being
  // in front.
  renderHook(() => useScreenViewTracking({ screenId: 'Margin Info', additionalEvent }));
  changeAppState('background');
  changeAppState('active');
  expect(track).toHaveBeenCalledTimes(1);
  expect(additionalEvent).toHaveBeenCalledTimes(1);
});
