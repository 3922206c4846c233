/*
 * Draws a two-way icon slider for the list and the consolidated view. As in the slider for
 * positions and orders, tabs and indexes are translated through a constant array, but here the
 * starting index is fixed at mount. The icons carry no visible text, so the localised names serve
 * as accessibility labels.
 */
import { useState } from 'react';
import { BulletsListSVG, StackSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { SwitchSliderView } from '#/legacy-ui/components/switch-slider/SwitchSliderView';
import { useStrings } from '#/localisation/useStrings';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { TradesIconTab } from '../../logic/TradesTab';
import { CONTROL_HEIGHT, ICON_TABS_WIDTH } from './headerMeasures';
import { headerTestIds } from './headerTestIds';

/**
 * Index 0 must stay the list and 1 the consolidated view, in step with the tabs given to the
 * slider.
 */
const TABS: readonly TradesIconTab[] = ['List', 'Consolidated'];

type TradesIconTabViewProps = {
  /** Where the thumb starts. From then on only the user moves it. */
  selectedTab: TradesIconTab;
  /**
   * Called with the tab found at the index the slider reports.
   */
  onTabPress: (tab: TradesIconTab) => void;
};

/** The choice between a row for each trade and a row for each instrument. */
export const TradesIconTabView = ({ selectedTab, onTabPress }: TradesIconTabViewProps) => {
  const { listView, consolidatedView } = useStrings().portfolioScreen.tradesView;
  const { look, thumb } = useStyles();
  // useState keeps the index of the first render: mounted with "Consolidated" it stays 1, even if
  // selectedTab later becomes "List". The slider's initialValue therefore doesn't change when the
  // parent answers a press with a new selectedTab.
  const [firstIndex] = useState(TABS.indexOf(selectedTab));
  const { list, consolidated } = headerTestIds.tabs;
  return (
    <SwitchSliderView
      tabs={[
        { ...look, Icon: BulletsListSVG, accessibilityLabel: listView, testId: list },
        { ...look, Icon: StackSVG, accessibilityLabel: consolidatedView, testId: consolidated },
      ]}
      initialValue={firstIndex}
      onSelect={(index) => onTabPress(TABS[index]!)}
      sliderWidth={ICON_TABS_WIDTH}
      sliderHeight={CONTROL_HEIGHT}
      thumbStyle={thumb}
    />
  );
};

/**
 * Active and inactive icons have the same colour, so the bordered thumb alone marks the choice.
 */
const useStyles = makeStyles(({ theme: { colors, stroke } }) => ({
  look: {
    colorActive: colors.surface.primary,
    colorTitleActive: colors.icon.primary,
    colorTitleInactive: colors.icon.primary,
  },
  thumb: { borderWidth: stroke.xs, borderColor: colors.stroke.primary },
}));
