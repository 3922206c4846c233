import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useSyncExternalStore } from 'react';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { ChartProps } from '../components/host/ChartProps';
import { WebViewBridge } from '../logic/WebViewBridge';
import { ChartViewModel } from '../view-models/ChartViewModel';

/** A chart in a sheet lies above the navigator, and is in front as long as it exists. */
const useNavigationFocus = (): boolean => {
  const navigation = useContext(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const disposers = [
        navigation?.addListener('focus', onChange),
        navigation?.addListener('blur', onChange),
      ];
      return () => {
        for (const dispose of disposers) dispose?.();
      };
    },
    [navigation],
  );
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
};

/** For a view that is an observer. Another account, instrument or kind of screen begins the chart afresh. */
export const useChartViewModel = (props: ChartProps): ChartViewModel => {
  const { symbol, parentComponent = 'instrument', order, trades } = props;
  const stores = useStores();
  const theme = useUIKitTheme();
  const hasNavigationFocus = useNavigationFocus();
  const isScreenFocused = props.isScreenFocused ?? hasNavigationFocus;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus only says how it begins, and is followed below
  const viewModel = useViewModel(
    () =>
      new ChartViewModel(stores, {
        webViewBridge: new WebViewBridge(),
        symbol,
        parentComponent,
        isScreenFocused,
      }),
    [stores, symbol, parentComponent],
  );
  const readyPage = viewModel.isChartReady ? viewModel.pageStarts : undefined;

  useEffect(() => viewModel.setCallbacks(props), [viewModel, props]);
  useEffect(() => viewModel.setTheme(theme), [viewModel, theme]);
  useEffect(() => viewModel.onScreenFocusChange(isScreenFocused), [viewModel, isScreenFocused]);
  useEffect(() => {
    if (readyPage) viewModel.onOrderChange(order, theme);
  }, [viewModel, readyPage, order, theme]);
  useEffect(() => {
    if (readyPage) viewModel.tfcVM.onTradesChange(trades);
  }, [viewModel, readyPage, trades]);
  return viewModel;
};
