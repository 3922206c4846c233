import { computed, makeObservable } from 'mobx';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { HISTORY_POSITION_STATUSES, matchesHistoryPositionStatus } from '../logic/historyFilters';
import type { AppTradeHistoryViewModel } from './AppTradeHistoryViewModel';
import { type HistoryTabDependencies, HistoryTabViewModel } from './HistoryTabViewModel';

type Dependencies = HistoryTabDependencies & {
  readonly portfolioStore: Pick<PortfolioStore, 'portfolioData'>;
};

/** The positions of the account, open and closed. */
export class PositionsTabViewModel extends HistoryTabViewModel<ProtoOrvoHistoryPosition, Dependencies> {
  readonly tab = 'positions';

  constructor(stores: Dependencies, model: AppTradeHistoryViewModel) {
    super(stores, model);
    makeObservable<this, 'openPositions'>(this, { openPositions: computed });
  }

  get records(): readonly ProtoOrvoHistoryPosition[] {
    return (
      this.openPositions ??
      this.history.position.filter((position) =>
        matchesHistoryPositionStatus(position, this.applied.positionStatus),
      )
    );
  }

  /** No page has more of what the portfolio holds. */
  override get start(): number {
    return this.openPositions ? Number.POSITIVE_INFINITY : super.start;
  }

  get filterRows() {
    const { t } = this.stores.localeStore;
    const statuses = ['all', 'open', 'closed'] as const;
    return [
      this.describeFilter(
        'positionStatus',
        t('historyScreenRedesign.positions.filter.positionStatus.name'),
        HISTORY_POSITION_STATUSES,
        statuses.map((name) => t(`historyScreenRedesign.positions.filter.positionStatus.values.${name}`)),
      ),
    ];
  }

  readonly onItemPress = (position: ProtoOrvoHistoryPosition): void =>
    this.stores.appNavigationStore.navigateToHistoryPositionDetailModal(position, this.pager.accountId);

  /**
   * While the filter asks for them alone. They may lie on any page of the history, but the portfolio has them all. Until
   * it is known, the history tells of them.
   */
  private get openPositions(): readonly ProtoOrvoHistoryPosition[] | undefined {
    if (this.applied.positionStatus !== 'Open') return undefined;
    return this.stores.portfolioStore.portfolioData?.positions.map((position) =>
      ProtoOrvoHistoryPosition.fromPartial(position),
    );
  }
}
