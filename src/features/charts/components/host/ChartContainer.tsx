import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { ChartMvvm } from './ChartMvvm';
import { Chart } from './legacy/Chart';
import type { ChartPropsLegacy } from './legacy/ChartPropsLegacy';

type ChartContainerProps = ChartPropsLegacy & {
  /** For the older screens, which need the older chart whatever the flag says. */
  useLegacyChart?: boolean;
};

/** The chart as screens embed it. */
export const ChartContainer = observer(({ useLegacyChart: isOlderScreen, ...props }: ChartContainerProps) => {
  const { featureFlagsStore } = useStores();
  const isOlder = isOlderScreen || !featureFlagsStore.getStable('CHART_MVVM_2026_07').payload;
  return (
    // The trade below a chart must stay within reach.
    <FailureBoundary>{isOlder ? <Chart {...props} /> : <ChartMvvm {...props} />}</FailureBoundary>
  );
});
