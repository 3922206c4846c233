import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { ChartMvvm } from '../ChartMvvm';
import type { ChartPropsLegacy } from './ChartPropsLegacy';
import { toChartCallbacks } from './toChartCallbacks';

/** The chart of the older screens: the newer one, which speaks to them in their way. */
export const Chart = observer(({ sheetPosition, ...props }: ChartPropsLegacy) => {
  const stores = useStores();
  const isCovered = sheetPosition === 'Top';
  return (
    <View aria-hidden={isCovered} {...({ inert: isCovered } as object)} style={frame}>
      <ChartMvvm {...props} {...toChartCallbacks(props, stores)} />
    </View>
  );
});

/** Takes the room that the chart's scroll view would take. */
const frame = { flexGrow: 1, flexShrink: 1 };
