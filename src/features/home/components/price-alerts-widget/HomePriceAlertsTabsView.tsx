/*
 * Shows pending and triggered alerts as two tabs of a slider, each with its count. The owner holds
 * the choice: the selected tab comes in as a prop and a press goes out as an index. The outer view
 * is measured on layout, and the slider gets its width from that measure.
 */
import { View } from 'react-native';
import { PriceAlertTab } from '#/features/price-alerts/logic/PriceAlertTab';
import { SwitchSliderView } from '#/legacy-ui/components/switch-slider/SwitchSliderView';
import { useStrings } from '#/localisation/useStrings';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { priceAlertsWidgetTestIds } from './priceAlertsWidgetTestIds';

type HomePriceAlertsTabsViewProps = {
  /** How many alerts each list has, where that is known. */
  counts: readonly (number | undefined)[];
  selectedTab: PriceAlertTab;
  /**
   * Counts in the order of the `tabs` array, so 0 is pending and 1 is triggered, just as
   * `initialValue` has it.
   */
  onTabChange: (index: number) => void;
};

const { pendingTab, triggeredTab } = priceAlertsWidgetTestIds.tabs;

/** Room beside the slider until that of the card is known. */
const SIDES = 64;

/** The choice between alerts that wait and those that have fired. */
export const HomePriceAlertsTabsView = ({
  counts: [pending, triggered],
  selectedTab,
  onTabChange,
}: HomePriceAlertsTabsViewProps) => {
  const { pendingTabTitle, triggeredTabTitle } = useStrings().priceAlerts.priceAlertWidget;
  const { surface, text } = useUIKitTheme().colors;
  // Before the first layout there is no width, and a width of 0 counts as none, so `windowWidth`
  // stays undefined. A measured 300 gives 300 + 64 = 364, which adds the same SIDES that the
  // slider is told of as padding.
  const [room, onLayout] = useComponentSize();
  const look = {
    colorActive: surface.inverse.primary,
    colorTitleActive: text.inverse.primary,
    colorTitleInactive: text.secondary,
  };
  return (
    <View onLayout={onLayout}>
      <SwitchSliderView
        tabs={[
          { ...look, title: pendingTabTitle, count: pending, testId: pendingTab },
          { ...look, title: triggeredTabTitle, count: triggered, testId: triggeredTab },
        ]}
        initialValue={selectedTab === PriceAlertTab.Pending ? 0 : 1}
        onSelect={onTabChange}
        fullScreen
        extraHorizontalPadding={SIDES}
        windowWidth={room?.width ? room.width + SIDES : undefined}
      />
    </View>
  );
};
