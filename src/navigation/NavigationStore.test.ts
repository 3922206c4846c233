/*
 * Drives NavigationStore through a fake navigation handle, whose state listener the test calls by
 * hand after swapping the current route.
 */
import { expect, it, vi } from 'vitest';
import { monitoring } from '#/platform/services/monitoring';
import { NavigationStore } from './NavigationStore';

it('knows the screen in front and tells monitoring of each once', () => {
  const startView = vi.spyOn(monitoring, 'startView').mockResolvedValue();
  let route = { key: 'markets-1', name: 'Markets', params: { token: 'SECRET' } };
  let onChange = () => {};
  const store = new NavigationStore();
  store.setRef({
    getCurrentRoute: () => route,
    addListener: (_: 'state', listener: () => void) => {
      onChange = listener;
      return () => {};
    },
  } as never);
  store.onReady();
  // The route is still 'markets-1' here, so this event must not start a second view.
  onChange();
  route = { ...route, key: 'profile-2', name: 'Profile' };
  onChange();
  expect(store.currentScreenName).toBe('Profile');
  // The attributes stay empty although the route carries a token.
  expect(startView.mock.calls).toEqual([
    [{ key: 'markets-1', name: 'Markets', attributes: {} }],
    [{ key: 'profile-2', name: 'Profile', attributes: {} }],
  ]);
});
