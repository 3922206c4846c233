import { type DependencyList, useEffect, useState } from 'react';
import { logger } from '#/logging/logger';
import type { InitializerStore } from './InitializerStore';

type Options<ViewModel> = {
  /** While this holds, the view model stays although its dependencies have changed. */
  keepWhile?: (viewModel: ViewModel) => boolean;
};

const isSame = (one: DependencyList, other: DependencyList): boolean =>
  one.every((value, index) => Object.is(value, other[index]));

/**
 * The view model of a view: made at the first drawing, and anew when a dependency changes. Its `initializer`, if it
 * has one, runs for as long as the view holds it. `create` only assigns, because React may call it and drop the result.
 */
export const useViewModel = <ViewModel extends object>(
  create: () => ViewModel,
  dependencies: DependencyList,
  { keepWhile }: Options<ViewModel> = {},
): ViewModel => {
  // State, not a memo: React may forget a memo, and with it what the user has typed.
  const make = () => ({ viewModel: create(), dependencies });
  let [kept, keep] = useState(make);
  if (!isSame(kept.dependencies, dependencies) && !keepWhile?.(kept.viewModel)) {
    kept = make();
    keep(kept);
  }

  const { initializer } = kept.viewModel as { initializer?: InitializerStore };
  useEffect(() => {
    initializer?.start().catch((error) => logger.error(`[${initializer.name}] Failed to start`, error));
    return initializer?.clear;
  }, [initializer]);
  return kept.viewModel;
};
