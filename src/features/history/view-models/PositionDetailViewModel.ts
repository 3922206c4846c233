/*
 * Turns one position of the history into labelled rows for a detail screen. The base class picks
 * the freshest copy of the record, and the getters here derive everything from it on each read.
 * Whether the position is open decides which rows exist, and the licence decides how costs are
 * grouped and whether tax counts. Commission and swap come from the portfolio while the position
 * is open and found there, and from the record otherwise.
 */
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { isOpenPosition } from '../logic/HistoryRecord';
import { getPositionCloseReasonLabel } from '../logic/historyLabels';
import { addUp } from '../logic/historySums';
import {
  type DetailId,
  type DetailRow,
  type RecordDetailDependencies,
  RecordDetailViewModel,
} from './RecordDetailViewModel';

type Dependencies = RecordDetailDependencies & {
  readonly localeStore: Pick<LocaleStore, 't'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToManagePositionScreen'>;
  readonly portfolioStore: Pick<PortfolioStore, 'positions'>;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'licence' | 'tradingAccounts'>;
};

/** One position of the history, with what it has cost and come to. */
export class PositionDetailViewModel extends RecordDetailViewModel<ProtoOrvoHistoryPosition, Dependencies> {
  get isOpen(): boolean {
    return isOpenPosition(this.record);
  }

  get statusLabel(): string {
    const { closeReason, status } = this.strings.positions;
    // An open position has no reason for its closing yet, so the reason is looked up for closed
    // ones only.
    return this.isOpen ? status.open : getPositionCloseReasonLabel(this.record.closeReason, closeReason);
  }

  get managePositionLabel(): string {
    return this.stores.localeStore.t('historyScreenRedesign.positions.detailsModal.managePosition');
  }

  get rows(): readonly (readonly DetailRow[])[] {
    const { isBafin, isOpen, record: position, texts } = this;
    const { profit, withdrawal } = position;
    const { commission, swap } = this.charged;
    // One list feeds both the total of the costs and the net result, so the two cannot disagree
    // about whether tax is included.
    const costs = isBafin ? [withdrawal, commission, swap] : [commission, swap];
    // The costs are added to the profit, so a charge has to be negative to lessen it: 100 with a
    // commission of -5 and a swap of -2 comes to 93, and a withdrawal of -10 under "bafin" makes
    // it 83. An empty array lets the spreads below leave the row out.
    const netPL = isOpen ? [] : [this.describeResult(texts.netPL, profit, ...costs)];
    const trade = [
      this.sideRow,
      this.describeVolume(position.volume),
      { label: texts.openPrice, value: this.formatPrice(position.openPrice) },
      ...(isOpen
        ? []
        : [
            { label: texts.closedPrice, value: this.formatPrice(position.closePrice) },
            this.describeResult(texts.pl, profit),
          ]),
    ];
    const fees = [this.describeCost(texts.commission, commission), this.describeCost(texts.swapFees, swap)];
    const times = [
      ...(isOpen ? [] : [{ label: texts.timeClosed, value: this.formatTime(position.closeTime) }]),
      { label: texts.timeOpened, value: this.formatTime(position.openTime) },
    ];
    // Without tax the net result closes the trade's own group. With it, the result moves below the
    // total of taxes and fees.
    if (!isBafin) {
      return [[...trade, ...netPL], [...fees, this.describeCost(texts.totalFees, ...costs)], times];
    }
    return [
      trade,
      [this.describeCost(texts.tax, withdrawal), ...fees],
      [this.describeCost(texts.totalTaxFees, ...costs), ...netPL],
      times,
    ];
  }

  readonly onManagePositionPress = (): void =>
    this.stores.appNavigationStore.navigateToManagePositionScreen(this.record.positionId);

  protected get id(): DetailId {
    return { label: this.texts.positionId, value: this.record.positionId };
  }

  protected get held(): readonly ProtoOrvoHistoryPosition[] {
    return this.history.position;
  }

  /** Under this licence the broker withholds tax. */
  protected get isBafin(): boolean {
    return this.stores.tradingAccountsStore.licence === 'bafin';
  }

  /** Each night adds to an open position, without a change that the history would tell. */
  private get charged(): { commission: number; swap: number } {
    const { portfolioStore } = this.stores;
    // This gives false for a closed position and undefined for one that the portfolio does not
    // hold. Both fall through to the record.
    const open =
      this.isOpen && portfolioStore.positions.find(({ positionId }) => positionId === this.id.value);
    return open || this.record;
  }

  private get texts() {
    return this.strings.positions.detailsModal;
  }

  private describeCost(label: string, ...amounts: readonly number[]): DetailRow {
    return { label, value: this.cards.formatMoney(addUp(...amounts)) };
  }

  /** Without the profit nothing is known of the result. */
  private describeResult(label: string, profit: number | undefined, ...costs: readonly number[]): DetailRow {
    // Only a missing profit leaves the value out. A profit of 0 is still summed and shown.
    if (profit === undefined) return { label, value: undefined };
    const sum = addUp(profit, ...costs);
    // Text and colour come from the same sum, so a gain of 5 with costs of -7 is coloured by -2.
    return { label, value: this.cards.formatMoney(sum, true), color: this.cards.getResultColor(sum) };
  }
}
