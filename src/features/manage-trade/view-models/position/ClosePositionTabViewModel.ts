/*
 * Works out what the closing tab shows: the largest size that can be closed and the estimated
 * result of the size in the field. The size, prices and rate are read from the host, so the
 * estimate follows them as they change. The only state kept here is whether the fees modal is
 * open.
 */
import { actionBound, compareShallow, computed, makeObservable, observable } from 'mobx';
import { getLotsDigits } from '#/features/trading/logic/decimalPlaces';
import { Exact } from '#/features/trading/logic/Exact';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { type DescribedProfit, describeProfit, MISSING } from './describeProfit';
import type { ManagePositionViewModel } from './ManagePositionViewModel';

type Dependencies = { readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToFeesModal'> };

type Host = Pick<
  ManagePositionViewModel,
  | 'accountCurrency'
  | 'conversionRate'
  | 'isBafinAccount'
  | 'isBuy'
  | 'isSpreadBetAccount'
  | 'lotsInputViewModel'
  | 'numericFormatterStore'
  | 'oppositeMarketPrice'
  | 'shownPosition'
  | 'strings'
  | 'symbol'
>;

/** How much of the position can be closed, and what the chosen size would bring. */
export class ClosePositionTabViewModel {
  showFeesAndTaxModal = false;

  private readonly dependencies: Dependencies;
  private readonly host: Host;

  constructor(dependencies: Dependencies, host: Host) {
    this.dependencies = dependencies;
    this.host = host;
    // The described profit is compared field by field, so a price tick that leaves label, text and
    // colour as they were does not notify observers.
    makeObservable(this, {
      showFeesAndTaxModal: observable,
      maxLots: computed,
      profitLoss: computed({ equals: compareShallow }),
      onLearnMorePress: actionBound,
      onFeesAndTaxModalClose: actionBound,
    });
  }

  get strings() {
    return this.host.strings.managePositionScreen.closePositionTab;
  }

  get lotsLabel(): string {
    return this.host.isSpreadBetAccount ? this.strings.pointsToClose : this.strings.lotsToClose;
  }

  get maxLotsLabel(): string {
    return this.host.isSpreadBetAccount ? this.strings.maxPoints : this.strings.maxLots;
  }

  get maxLots(): string {
    const { numericFormatterStore, shownPosition } = this.host;
    if (!shownPosition) return MISSING;
    const { volume } = shownPosition;
    // Rounded, it could read as more than there is.
    return numericFormatterStore.formatNumber({ value: String(volume), digits: getLotsDigits(volume) });
  }

  /** In the account's currency. All of the position brings what the portfolio says of it. */
  get profit(): number | undefined {
    const { conversionRate, isBuy, lotsInputViewModel, oppositeMarketPrice, shownPosition, symbol } =
      this.host;
    const lots = lotsInputViewModel?.value;
    // An empty field or a size in error gives no estimate, even if every price is known.
    if (!shownPosition || lots === undefined || lotsInputViewModel?.hasError) return undefined;
    // Comes before the check of price and rate, so that closing everything needs neither. It may
    // still be undefined while the portfolio has no figure.
    if (lots === shownPosition.volume) return shownPosition.profit;
    // A rate or price of 0 counts as missing too.
    if (!conversionRate || !oppositeMarketPrice || !symbol) return undefined;
    // A sell gains when the price falls, hence the flipped sign.
    const gain = Exact.sub(oppositeMarketPrice, shownPosition.openPrice).mul(isBuy ? 1 : -1);
    // Stays exact until the end, since doubles could tip a half cent the wrong way. Closing 0.35
    // lots of a buy from 1.2345 at 1.23 gives -0.0045 * 100,000 * 0.35 * 0.925 = -145.6875.
    return gain.mul(symbol.lotSize).mul(lots).mul(conversionRate).toNumber();
  }

  get profitLoss(): DescribedProfit {
    const { estimatedLoss: loss, estimatedProfit: profit } = this.strings;
    return describeProfit(this.host, this.profit, { loss, profit });
  }

  get isBafinAccount(): boolean {
    return this.host.isBafinAccount;
  }

  onLearnMorePress(): void {
    // These accounts get a modal within the tab, the others leave for the separate fees modal
    // through navigation.
    if (this.isBafinAccount) this.showFeesAndTaxModal = true;
    else this.dependencies.appNavigationStore.navigateToFeesModal();
  }

  onFeesAndTaxModalClose(): void {
    this.showFeesAndTaxModal = false;
  }
}
