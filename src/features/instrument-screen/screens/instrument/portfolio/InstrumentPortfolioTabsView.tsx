/*
 * Draws the switch between positions and orders, with the counts in the titles. The slider speaks
 * in indexes and the caller in tab names, and TABS translates both ways.
 */
import { View } from 'react-native';
import type { TradesTab } from '#/features/portfolio/logic/TradesTab';
import { SwitchSliderView } from '#/legacy-ui/components/switch-slider/SwitchSliderView';
import { useStrings } from '#/localisation/useStrings';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { instrumentPortfolioTestIds } from './instrumentPortfolioTestIds';

/**
 * The order must match that of the tabs handed to the slider: index 1 has to mean Orders in both.
 */
const TABS: readonly TradesTab[] = ['Positions', 'Orders'];
/** The card's margins and paddings. */
const SIDE_ROOM = 64;

type InstrumentPortfolioTabsViewProps = {
  selectedTab: TradesTab;
  /** Texts such as "(7)"; empty for none. */
  positionCount: string;
  orderCount: string;
  onTabPress: (tab: TradesTab) => void;
};

export const InstrumentPortfolioTabsView = ({
  selectedTab,
  positionCount,
  orderCount,
  onTabPress,
}: InstrumentPortfolioTabsViewProps) => {
  const { manageTrades } = useStrings().instrumentScreen;
  const { colors } = useUIKitTheme();
  const [room, onLayout] = useComponentSize();
  // A count of "(7)" is put after the title with a space; an empty one leaves the bare title,
  // without a trailing space.
  const toTab = (name: keyof typeof manageTrades, count: string) => ({
    title: count ? `${manageTrades[name]} ${count}` : manageTrades[name],
    testId: instrumentPortfolioTestIds.tabs[name],
    colorActive: colors.surface.primary,
    colorTitleActive: colors.text.primary,
    colorTitleInactive: colors.text.secondary,
  });
  // The slider gets the measured width plus SIDE_ROOM, so 300 becomes 364, beside a padding of the
  // same 64. Until the first layout there is no width to give.
  return (
    <View onLayout={onLayout}>
      <SwitchSliderView
        tabs={[toTab('positions', positionCount), toTab('orders', orderCount)]}
        initialValue={TABS.indexOf(selectedTab)}
        onSelect={(index) => onTabPress(TABS[index]!)}
        fullScreen
        sliderHeight={32}
        extraHorizontalPadding={SIDE_ROOM}
        windowWidth={room?.width ? room.width + SIDE_ROOM : undefined}
      />
    </View>
  );
};
