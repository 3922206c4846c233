import { ChartMvvm } from './ChartMvvm';
import type { ChartProps } from './ChartProps';

/** The chart as screens embed it. There is one host so far, which "CHART_MVVM_2026_07" gets either way. */
export const ChartContainer = (props: ChartProps) => <ChartMvvm {...props} />;
