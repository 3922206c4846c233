import { type TabSelectorDependencies, TabSelectorViewModel } from '../view-models/TabSelectorViewModel';

/** Home has its own choice between positions and orders. All other lists of trades share one. */
export class TradesTabSelectorStore {
  readonly homeTabSelectorViewModel: TabSelectorViewModel;
  readonly portfolioTabSelectorViewModel: TabSelectorViewModel;

  constructor(stores: TabSelectorDependencies) {
    this.homeTabSelectorViewModel = new TabSelectorViewModel(stores);
    this.portfolioTabSelectorViewModel = new TabSelectorViewModel(stores);
  }
}
