import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';
import { getUses24HourClock } from '#/localisation/logic/timeFormats';
import { useStrings } from '#/localisation/useStrings';
import { useAppStateStatus } from '#/platform/lifecycle/useAppStateStatus';
import { ChartFrame } from '#/platform/web-pages/ChartFrame';
import { useStores } from '#/root/useStores';
import { chartTestIds } from '#/test-ids/chartTestIds';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { RefreshControlView } from '#/ui-kit/components/lists/RefreshControlView';
import { useChartToolBarViewModel } from '../../hooks/useChartToolBarViewModel';
import { useChartViewModel } from '../../hooks/useChartViewModel';
import { useChartWebViewLayout } from '../../hooks/useChartWebViewLayout';
import { getChartLocation } from '../../logic/getChartLocation';
import { ChartToolBarComponent } from '../tool-bar/ChartToolBarComponent';
import { ChartErrorView } from './ChartErrorView';
import { ChartLoadingView } from './ChartLoadingView';
import type { ChartProps } from './ChartProps';
import { useChartHostStyles } from './useChartHostStyles';

export const ChartMvvm = observer((props: ChartProps) => {
  const { symbol, parentComponent = 'instrument', testId = '', showLoading, isInModal, onLoadEnd } = props;
  const { localeStore } = useStores();
  const strings = useStrings();
  const styles = useChartHostStyles();
  const viewModel = useChartViewModel(props);
  const toolBarViewModel = useChartToolBarViewModel(symbol);
  const { webviewWidth, onChartContainerLayout } = useChartWebViewLayout();
  useAppStateStatus({ background: viewModel.onAppBackground, active: viewModel.onAppForeground });
  const { bridge, status, candlesVM } = viewModel;
  const hasFailed = status === 'failed';
  const isLoading = status === 'loading' || (showLoading && !hasFailed);
  useEffect(() => {
    if (!isLoading) onLoadEnd?.();
  }, [isLoading, onLoadEnd]);

  return (
    <ScrollView
      testID={testId}
      contentContainerStyle={[styles.host, props.containerStyle]}
      scrollEnabled={hasFailed}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      // Always there: on Android it holds the content, which would be mounted anew, page and all.
      refreshControl={
        <RefreshControlView
          testID={`${testId}.refreshControl`}
          enabled={hasFailed}
          refreshing={false}
          onRefresh={viewModel.onReload}
        />
      }
    >
      <View renderToHardwareTextureAndroid onLayout={onChartContainerLayout} style={styles.container}>
        <ChartFrame
          key={viewModel.frameKey}
          ref={bridge.attach}
          testID={`${testId}.${chartTestIds.view}`}
          title={strings.chart.options.chart}
          language={getUses24HourClock() ? localeStore.locale : `${localeStore.locale}-u-hc-h12`}
          style={[styles.webView, { width: webviewWidth }, props.webviewStyle]}
          onMessage={bridge.onMessage}
          onError={bridge.onError}
          onHttpError={bridge.onHttpError}
        />
        {isLoading && <ChartLoadingView testID={chartTestIds.loading} />}
        {!isLoading && candlesVM.isLoadingMore && (
          <View style={[styles.overlay, isInModal && styles.overlayInModal]}>
            <SpinnerView testID={`${testId}.${chartTestIds.loading}`} />
          </View>
        )}
        {hasFailed && <ChartErrorView testId={testId} onReload={viewModel.onReload} />}
      </View>
      <ChartToolBarComponent
        viewModel={toolBarViewModel}
        isChartExpanded={props.isChartExpanded}
        isTradeToggleAvailable={!!props.isTradeToggleAvailable}
        onExpandTogglePress={props.onExpandTogglePress}
        crosshairBtnDisabled={viewModel.tfcVM.isCrosshairButtonDisabled}
        location={getChartLocation(parentComponent)}
      />
    </ScrollView>
  );
});
