/*
 * Checks which log-in the gate opens under the feature flag, and which changes of the gate error
 * its reaction logs. Each test hands the model only the stores that its own path reads.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { PortfolioGateViewModel } from './PortfolioGateViewModel';

it.each([
  [true, 'login screen'],
  [false, 'login page'],
])("logging in from the portfolio, with the app's own screens %s, opens the %s", (isNative, target) => {
  const opened: string[] = [];
  const track = vi.fn();
  const gate = new PortfolioGateViewModel({
    analyticsStore: { track, flush: vi.fn() },
    appNavigationStore: { navigateToLoginScreen: () => opened.push('login screen') },
    authStore: { loginWithAuth0Webview: () => opened.push('login page') },
    featureFlagsStore: { get: () => ({ payload: isNative }) },
  } as never);
  gate.onLoginPress();
  expect(opened).toEqual([target]);
  expect(track).toHaveBeenCalledWith('Button Clicked', {
    type: 'Click',
    link_text: 'Login',
    location: 'Portfolio',
  });
});

it('each new gate error is logged once', async () => {
  const log: string[] = [];
  setLogTarget((_, message) => log.push(message));
  // Observable, because a MobX reaction does not notice changes to a plain object. The value it
  // starts with is not logged, as a reaction runs its effect only on a later change.
  const accountStatusViewModel = observable({ gateErrorType: 'unable-to-load' as string | undefined });
  const stop = await new PortfolioGateViewModel({ accountStatusViewModel } as never).initializer.start();
  // The undefined in front makes the following 'unable-to-load' a change; without it the value
  // would equal the first one and nothing would be logged.
  for (const error of [undefined, 'unable-to-load', 'unable-to-find-active-account']) {
    runInAction(() => {
      accountStatusViewModel.gateErrorType = error;
    });
  }
  stop();
  expect(log).toEqual([
    '[PortfolioGateViewModel] error unable-to-load',
    '[PortfolioGateViewModel] error unable-to-find-active-account',
  ]);
});
