import { actionBound, makeObservable, observable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';

type Params<Tab extends string> = {
  /** In their order. The names follow the language. */
  getTabs: () => readonly { value: Tab; label: string }[];
  initialTab: Tab;
  location: string;
  /** Which trade the screen is about, as analytics name it. */
  trade: { position_id: string } | { order_id: string };
};

type Dependencies = { readonly analyticsStore: Pick<AnalyticsStore, 'track'> };

/** Which tab of a managed trade is shown. */
export class ManageTradeTabBarViewModel<Tab extends string> {
  tabType: Tab;

  private readonly dependencies: Dependencies;
  private readonly params: Params<Tab>;

  constructor(dependencies: Dependencies, params: Params<Tab>) {
    this.dependencies = dependencies;
    this.params = params;
    this.tabType = params.initialTab;
    makeObservable(this, { tabType: observable, onPressTab: actionBound, onSelectTab: actionBound });
  }

  get tabs(): readonly { value: Tab; label: string }[] {
    return this.params.getTabs();
  }

  onPressTab(value: string): void {
    const tab = this.tabs.find((option) => option.value === value);
    if (!tab) return;
    this.onSelectTab(tab.value);
    const { location, trade } = this.params;
    this.dependencies.analyticsStore.track('Button Clicked', {
      location,
      type: 'Click',
      link_text: tab.value,
      ...trade,
    });
  }

  /** For the other controls that lead to a tab. */
  onSelectTab(tab: Tab): void {
    this.tabType = tab;
  }
}
