/*
 * Decides where the weekend section stands and what a press in it does; the lists and the
 * selection stay with the charts model. The place is worked out from the clock at construction and
 * at each onView, and then held in an observable. Two getters read that observable in opposite
 * senses, so the section shows in one place at most. A press is tracked first and then chooses a
 * filter, opens a whole list or shows the info.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { getWeekendLabel } from '../logic/categoryTexts';
import { isNewYorkWeekendTradingWindow, isWeekendTradingWindow } from '../logic/weekendTradingWindow';
import type { WeekendTradingChartsViewModel, WeekendTradingFilter } from './WeekendTradingChartsViewModel';

type Stores = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToCategorySymbolsListScreen'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly localeStore: Pick<LocaleStore, 't'>;
};

type Charts = Pick<
  WeekendTradingChartsViewModel,
  | 'availableFilters'
  | 'availableWatchlists'
  | 'chartsPreviewViewModel'
  | 'isEnabled'
  | 'onSelectFilter'
  | 'selectedFilter'
>;

/** What trades while the other markets are closed. At weekends it stands near the top of Discover. */
export class WeekendTradingViewModel {
  isInfoVisible = false;
  /**
   * The answer of the last onView, not a live reading of the clock.
   */
  private isWeekendWindow = false;

  readonly charts: Charts;
  private readonly stores: Stores;

  constructor(stores: Stores, { chartsViewModel }: { chartsViewModel: Charts }) {
    this.stores = stores;
    this.charts = chartsViewModel;
    makeObservable<this, 'isWeekendWindow'>(this, {
      isInfoVisible: observable,
      isWeekendWindow: observable,
      onView: actionBound,
      onInfoPress: actionBound,
      onInfoClose: actionBound,
    });
    // Gives the section its place before the first view is reported. It needs the stores, so it
    // comes after their assignment.
    this.onView();
  }

  /**
   * With the charts disabled, this and its counterpart below are both false and the section is
   * nowhere.
   */
  get isVisibleAfterAllMarkets(): boolean {
    return this.charts.isEnabled && this.isWeekendWindow;
  }

  get isVisibleAfterHeatmap(): boolean {
    return this.charts.isEnabled && !this.isWeekendWindow;
  }

  /** People come to the screen. Under their eyes the section keeps its place, or all that lies between would jump. */
  onView(): void {
    // Read at each view, so a flag that changes takes effect the next time people come to the
    // screen.
    const isByNewYork = this.stores.featureFlagsStore.get('DISCOVER_WEEKEND_TRADING_NY_TIMEZONE_2026_10');
    const isWindow = isByNewYork.payload ? isNewYorkWeekendTradingWindow : isWeekendTradingWindow;
    // If this ran shortly before the window opens, the section keeps its lower place past the
    // opening, until the next call.
    this.isWeekendWindow = isWindow(new Date());
  }

  readonly getFilterLabel = (filter: WeekendTradingFilter): string =>
    getWeekendLabel(this.stores.localeStore.t, filter);

  /** A press on the one that is chosen already asks for the whole list. */
  readonly onPressSelectedFilter = (filter: WeekendTradingFilter): void => {
    if (filter === this.charts.selectedFilter) {
      this.navigateToFilter(filter);
      return;
    }
    // The added word tells the two presses apart in the analytics: "Crypto filter" changes the
    // row, "Crypto" opens the list.
    this.trackButtonClicked(`${filter} filter`);
    this.charts.onSelectFilter(filter);
  };

  /**
   * Goes the same way as a press on the chosen chip and is tracked with the same text.
   */
  readonly onPressTitle = (): void => this.navigateToFilter(this.charts.selectedFilter);

  onInfoPress(): void {
    this.trackButtonClicked(`${this.stores.localeStore.t('discoverScreen.weekendTrading.title')} info`);
    this.isInfoVisible = true;
  }

  onInfoClose(): void {
    this.isInfoVisible = false;
  }

  private navigateToFilter(filter: WeekendTradingFilter): void {
    // Tracked before the lookup, so the press counts even if there turns out to be no list to
    // open.
    this.trackButtonClicked(filter);
    const { navigateToCategorySymbolsListScreen } = this.stores.appNavigationStore;
    // Crypto opens as a category to browse and needs no watchlist; any other filter is opened by
    // the id of its list.
    if (filter === 'Crypto') {
      navigateToCategorySymbolsListScreen({
        source: { kind: 'browseAll', categoryType: MobileSymbolCategory.Crypto },
      });
      return;
    }
    const watchlist = this.charts.availableWatchlists.find(({ name }) => name === filter);
    // Until the lists have come, the selection still names the preferred filter, so a press on the
    // title can find no watchlist. Then nothing opens.
    if (!watchlist) return;
    navigateToCategorySymbolsListScreen({
      source: { kind: 'weekendTrading', watchlistId: watchlist.id, filter },
    });
  }

  private trackButtonClicked(linkText: string): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: 'Discover - Weekend Trading',
      screen_id: 'Discover',
    });
  }
}
