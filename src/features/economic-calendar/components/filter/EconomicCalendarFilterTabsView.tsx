/*
 * Switches the filter between impact and countries, and shows on each tab how much is selected
 * there. The selected tab lives in the view model, which is told of each change.
 */
import { observer } from 'mobx-react-lite';
import { TabsView } from '#/ui-kit/components/tabs/TabsView';
import type {
  EconomicCalendarFilterViewModel,
  FilterTab,
} from '../../view-models/EconomicCalendarFilterViewModel';

type EconomicCalendarFilterTabsViewProps = { viewModel: EconomicCalendarFilterViewModel; testID: string };

/** Their badges count what is ticked. */
export const EconomicCalendarFilterTabsView = observer(
  ({ viewModel, testID }: EconomicCalendarFilterTabsViewProps) => {
    const { all, countries, impact } = viewModel.filterLabels;
    // Two ticked levels give the badge "2". Where the view model reports that all are selected,
    // the word for all takes the place of the number.
    const impactCount = String(viewModel.selectedImpactLevels.size);
    const countryCount = String(viewModel.selectedCountryIso2s.size);
    const options: { value: FilterTab; label: string; badge: string }[] = [
      { value: 'impact', label: impact, badge: viewModel.isAllImpactSelected ? all : impactCount },
      { value: 'country', label: countries, badge: viewModel.isEntireWorldSelected ? all : countryCount },
    ];
    // The tab comes back from one of the `options` above, whose values are typed, so the cast
    // holds.
    return (
      <TabsView
        testID={testID}
        variant="underline"
        showUnderlineBaseline={false}
        options={options}
        value={viewModel.selectedTab}
        onValueChange={(tab) => viewModel.onTabChange(tab as FilterTab)}
      />
    );
  },
);
