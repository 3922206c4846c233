/*
 * Checks which state the view picks when several flags of the model hold at once, and that a
 * caller's own views replace the built-in ones. Each test draws through show, which lays the flags
 * under test over a model of an empty list that neither loads nor has failed.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { Text } from '#/platform/text/Text';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { TradesListEmptyView } from './TradesListEmptyView';

// The animation is replaced by a component that draws nothing, itself or its children, so the
// skeletons add no moving parts here.
vi.mock('#/platform/animation/Pulsing', () => ({ Pulsing: () => null }));

const foregroundStore = { localeStore: new LocaleStore() };
registerRootStoreFactory(() => ({ foregroundStore }) as never);
afterEach(cleanup);

type Props = ComponentProps<typeof TradesListEmptyView>;

/**
 * Both arguments are spread last, so a test names only what differs from the defaults, be it a
 * flag, the test id or the skeleton count.
 */
const show = (state: Partial<Props['model']>, props?: Partial<Props>) => {
  const model = {
    isLoading: false,
    hasError: false,
    isEmptyTradeView: true,
    emptyViewProps: { title: 'None' },
  };
  return render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <TradesListEmptyView model={{ ...model, ...state }} testId="empty" skeletonCount={4} {...props} />
    </SafeAreaInsetsContext>,
  ).container;
};

const FAILED = 'We couldn’t load your positions and orders';
const own = {
  emptyTradeView: <Text>own empty</Text>,
  consolidatedPortfolioErrorView: <Text>own error</Text>,
};

it('loading wins over a failure, and never reads as empty', () => {
  expect(show({ isLoading: true, hasError: true }, own).textContent).toBe('');
  expect(screen.getByRole('progressbar', { name: 'Loading' }).children).toHaveLength(4);
});

// The second case shows that a failure is reported even when the list isn't empty, the last that
// without loading or failure such a list draws nothing, not even the caller's own view.
it.each([
  [{ hasError: true }, {}, FAILED],
  [{ hasError: true, isEmptyTradeView: false }, {}, FAILED],
  [{ hasError: true }, own, 'own error'],
  [{}, {}, 'None'],
  [{}, own, 'own empty'],
  [{ isEmptyTradeView: false }, own, ''],
])('case %#: %j', (state, props, text) => {
  expect(show(state, props).textContent).toBe(text);
  expect(screen.queryByRole('button')).toBeNull();
});

it('leads on from an empty list when the model offers a way', () => {
  const onPress = vi.fn();
  show({ emptyViewProps: { title: 'None', buttonText: 'Explore markets', onPress } });
  fireEvent.click(screen.getByRole('button', { name: 'Explore markets' }));
  expect(onPress).toHaveBeenCalledOnce();
});
