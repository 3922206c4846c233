import type { StyleProp, ViewStyle } from 'react-native';
import type { ChartOrder } from '../../logic/ChartOrder';
import type { ChartParentComponent } from '../../logic/ChartParentComponent';
import type { ChartTrades } from '../../logic/ChartTrades';
import type { ChartCallbacks } from '../../view-models/ChartCallbacks';

export type ChartProps = ChartCallbacks & {
  symbol: string;
  parentComponent?: ChartParentComponent;
  /** Its lines are sent again whenever it is a new object, and so are those of the trades. */
  order?: ChartOrder;
  trades?: ChartTrades;
  /** Counts in place of the focus that navigation gives the screen. */
  isScreenFocused?: boolean;
  /** Keeps the loading view up. The chart loads under it all the same. */
  showLoading?: boolean;
  /** The loading view has made way for the candles, or for the error. */
  onLoadEnd?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  webviewStyle?: StyleProp<ViewStyle>;
  isChartExpanded?: boolean;
  isTradeToggleAvailable?: boolean;
  onExpandTogglePress?: () => void;
  isInModal?: boolean;
  testId?: string;
};
