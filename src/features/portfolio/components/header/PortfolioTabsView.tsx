/*
 * Draws a two-way slider for positions and orders. The selected tab goes in as an index into TABS,
 * and the index the slider reports is turned back into a tab for onTabPress. The view also
 * measures its own width, so that a full-width slider follows the room it really has.
 */
import { View } from 'react-native';
import { SwitchSliderView } from '#/legacy-ui/components/switch-slider/SwitchSliderView';
import { useStrings } from '#/localisation/useStrings';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { parseCount } from '../../logic/parseCount';
import type { TradesTab } from '../../logic/TradesTab';
import { headerTestIds } from './headerTestIds';

/**
 * The order must match the tabs given to the slider below, since the two are linked by index
 * alone: 0 is positions, 1 is orders. A swap in one place only would open the wrong list.
 */
const TABS: readonly TradesTab[] = ['Positions', 'Orders'];

type PortfolioTabsViewProps = {
  selectedTab: TradesTab;
  /** Labels such as "(7)". */
  positionCount?: string;
  orderCount?: string;
  onTabPress: (tab: TradesTab) => void;
  fullScreen?: boolean;
  /**
   * Added to the measured width to form the slider's windowWidth: a room of 343 with a padding of
   * 32 gives 375. Before the first measurement, or when fullScreen is false, windowWidth stays
   * undefined.
   */
  extraHorizontalPadding?: number;
  sliderWidth?: number;
};

/** The choice between open positions and pending orders, each with its count. */
export const PortfolioTabsView = ({
  selectedTab,
  positionCount,
  orderCount,
  onTabPress,
  fullScreen = true,
  extraHorizontalPadding = 64,
  sliderWidth,
}: PortfolioTabsViewProps) => {
  const { manageTrades } = useStrings().instrumentScreen;
  const { colors } = useUIKitTheme();
  // A browser's window changes its size, and a scroll bar takes some of it.
  const [room, onLayout] = useComponentSize();
  // The colours shared by both tabs; each adds its own title, count and test id.
  const look = {
    colorActive: colors.surface.inverse.primary,
    colorTitleActive: colors.text.inverse.primary,
    colorTitleInactive: colors.text.secondary,
  };
  const { position, order } = headerTestIds.tabs;
  return (
    <View onLayout={onLayout}>
      <SwitchSliderView
        tabs={[
          { ...look, title: manageTrades.positions, count: parseCount(positionCount), testId: position },
          { ...look, title: manageTrades.orders, count: parseCount(orderCount), testId: order },
        ]}
        initialValue={TABS.indexOf(selectedTab)}
        onSelect={(index) => onTabPress(TABS[index]!)}
        fullScreen={fullScreen}
        extraHorizontalPadding={extraHorizontalPadding}
        sliderWidth={sliderWidth}
        windowWidth={fullScreen && room?.width ? room.width + extraHorizontalPadding : undefined}
      />
    </View>
  );
};
