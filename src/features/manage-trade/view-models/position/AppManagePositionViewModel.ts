/*
 * Joins the parts of the open position's screen: the tab bar, the chart and the inherited state of
 * the position. The selected tab decides which of the two action buttons shows. Presses on the
 * chart lead back to a tab: closing selects the close tab and asks for focus on the size, while
 * touching a protection selects the risk tab. Neither sends anything to the broker from here.
 */
import type { ForegroundStore } from '#/app/ForegroundStore';
import type { SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import { type ManageTradeChartHost, ManageTradeChartViewModel } from '../ManageTradeChartViewModel';
import { ManageTradeTabBarViewModel } from '../ManageTradeTabBarViewModel';
import { type ManagePositionParams, ManagePositionViewModel } from './ManagePositionViewModel';

const LOCATION = 'Manage Position';

export type ManagePositionTab = 'Close position' | 'Manage risk' | 'Info';

/** The screen of one open position: its tabs and its chart, over the position itself. */
export class AppManagePositionViewModel extends ManagePositionViewModel implements ManageTradeChartHost {
  readonly managePositionTabBarViewModel: ManageTradeTabBarViewModel<ManagePositionTab>;
  /**
   * Built right after super returns and before the constructor body goes on, so the tab bar does
   * not exist yet while the chart's view model is being constructed.
   */
  readonly manageTradeChartViewModel = new ManageTradeChartViewModel(this);

  constructor(stores: ForegroundStore, params: ManagePositionParams) {
    super(stores, params);
    this.managePositionTabBarViewModel = new ManageTradeTabBarViewModel(stores, {
      // A function, so the labels are read from the current strings at each call. The values are
      // fixed identifiers that the button getters compare with, and must not be translated.
      getTabs: () => {
        const { closePosition, info, manageRisk } = this.strings.managePositionScreen.tabs;
        return [
          { value: 'Close position', label: closePosition },
          { value: 'Manage risk', label: manageRisk },
          { value: 'Info', label: info },
        ];
      },
      initialTab: 'Close position',
      location: LOCATION,
      trade: { position_id: params.positionId },
    });
  }

  /** The position or its instrument is still on its way. */
  get isLoading(): boolean {
    // A missing size input counts as loading only while the symbol list is empty. Once the list
    // has come, an instrument that still has no input no longer keeps the screen waiting.
    return !this.shownPosition || (!this.lotsInputViewModel && this.stores.symbolListStore.isEmpty);
  }

  get isClosePositionButtonVisible(): boolean {
    return this.managePositionTabBarViewModel.tabType === 'Close position';
  }

  get isUpdatePositionButtonVisible(): boolean {
    return this.managePositionTabBarViewModel.tabType === 'Manage risk';
  }

  // What the chart reads and asks for

  get isChartVisible(): boolean {
    return this.stores.manageTradeChartVisibilityStore.isVisible;
  }

  get stopLoss(): SLTPViewModel | undefined {
    return this.positionRiskTabViewModel?.stopLossViewModel;
  }

  get takeProfit(): SLTPViewModel | undefined {
    return this.positionRiskTabViewModel?.takeProfitViewModel;
  }

  get chartOrder() {
    if (!this.shownPosition) return undefined;
    const { openPrice: price, side, volume } = this.shownPosition;
    const lots = this.numericFormatterStore.formatTradeSize(volume);
    return { side, price, lots, priceErrors: '' };
  }

  readonly setIsChartVisible = (visible: boolean): void =>
    this.stores.manageTradeChartVisibilityStore.setVisible(visible);

  /** The bin of the position's line closes nothing by itself: the size is chosen first. */
  readonly onCloseTradePress = (): void => {
    this.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Close',
      location: LOCATION,
      position_id: this.params.positionId,
    });
    // The tab is switched before focus is requested, so the request is made with the closing tab
    // already selected.
    this.managePositionTabBarViewModel.onSelectTab('Close position');
    this.onClosePositionLotsInputFocusRequest();
  };

  readonly onModifyProtectionPress = (): void =>
    this.managePositionTabBarViewModel.onSelectTab('Manage risk');

  /**
   * Shares the handler above, so it must stay below it: field initialisers run from top to bottom,
   * and placed earlier it would be undefined.
   */
  readonly onProtectionDropped = this.onModifyProtectionPress;
}
