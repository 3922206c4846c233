import { reaction } from 'mobx';
import { appState } from '#/platform/lifecycle/appState';
import type { Disposer } from '#/state/InitializerStore';
import { wsState } from './wsState';

/**
 * Calls `look` when people come back to the app, and when its line is back: a device that slept with the app in front
 * tells nothing else. Both can happen at any rate, so `look` has to know whether it is time to read something again.
 */
export const onReturn = (look: () => void): Disposer => {
  const disposers = [
    appState.subscribe((status) => {
      if (status === 'active') look();
    }),
    reaction(
      () => wsState.isConnected,
      (isConnected) => {
        if (isConnected) look();
      },
      { name: '[onReturn]' },
    ),
  ];
  return () => {
    for (const dispose of disposers) dispose();
  };
};
