import { action, computed, makeObservable, observable } from 'mobx';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import {
  getFiltersData,
  HISTORY_FILTER_ALL,
  HISTORY_POSITION_STATUSES,
  type HistoryPositionStatus,
  matchesHistoryPositionStatus,
} from '../logic/historyFilters';
import type { HistoryPager } from '../stores/HistoryPager';
import type { AppTradeHistoryViewModel } from './AppTradeHistoryViewModel';
import { HistoryCards, type HistoryCardsDependencies } from './HistoryCards';
import { HistoryListViewModel } from './HistoryListViewModel';

type Dependencies = HistoryCardsDependencies & {
  readonly localeStore: Pick<LocaleStore, 'strings' | 't' | 'isRTL' | 'dateFnsLocale'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToHistoryPositionDetailModal'>;
  readonly portfolioStore: Pick<PortfolioStore, 'portfolioData'>;
};

/** The positions of the account, open and closed. The filter's sheet edits a draft of the filter. */
export class PositionsTabViewModel extends HistoryListViewModel<ProtoOrvoHistoryPosition, Dependencies> {
  isFilterVisible = false;
  appliedPositionStatus: HistoryPositionStatus = HISTORY_FILTER_ALL;
  draftPositionStatus: HistoryPositionStatus = HISTORY_FILTER_ALL;

  readonly cards: HistoryCards;
  readonly model: AppTradeHistoryViewModel;

  constructor(stores: Dependencies, model: AppTradeHistoryViewModel) {
    super(stores);
    this.model = model;
    this.cards = new HistoryCards(stores);
    makeObservable<this, 'openPositions'>(this, {
      isFilterVisible: observable,
      appliedPositionStatus: observable,
      draftPositionStatus: observable,
      records: computed,
      openPositions: computed,
      onFilterOpen: action,
      onFilterClose: action,
      onDraftPositionStatusChange: action,
      onFilterConfirm: action,
      onFilterReset: action,
    });
  }

  get pager(): HistoryPager {
    return this.model.pager;
  }

  get hasTradingAccounts(): boolean {
    return this.model.hasTradingAccounts;
  }

  get records(): readonly ProtoOrvoHistoryPosition[] {
    return (
      this.openPositions ??
      this.pager.history.position.filter((position) =>
        matchesHistoryPositionStatus(position, this.appliedPositionStatus),
      )
    );
  }

  /** No page has more of what the portfolio holds. */
  override get start(): number {
    return this.openPositions ? Number.POSITIVE_INFINITY : super.start;
  }

  get filterEnabled(): boolean {
    return this.appliedPositionStatus !== HISTORY_FILTER_ALL;
  }

  get filterKey(): string {
    return this.appliedPositionStatus;
  }

  get filterTexts() {
    const { t } = this.stores.localeStore;
    return {
      name: t('historyScreenRedesign.positions.filter.name'),
      positionStatus: t('historyScreenRedesign.positions.filter.positionStatus.name'),
      confirm: t('historyScreenRedesign.positions.filter.confirm'),
      reset: t('historyScreenRedesign.positions.filter.reset'),
    };
  }

  get positionStatusFilterItems() {
    const names = ['all', 'open', 'closed'] as const;
    return getFiltersData(
      HISTORY_POSITION_STATUSES,
      names.map((name) =>
        this.stores.localeStore.t(`historyScreenRedesign.positions.filter.positionStatus.values.${name}`),
      ),
    );
  }

  readonly onFilterOpen = (): void => {
    this.draftPositionStatus = this.appliedPositionStatus;
    this.isFilterVisible = true;
  };

  readonly onFilterClose = (): void => {
    this.isFilterVisible = false;
  };

  readonly onDraftPositionStatusChange = (status: HistoryPositionStatus): void => {
    this.draftPositionStatus = status;
  };

  readonly onFilterConfirm = (): void => {
    this.appliedPositionStatus = this.draftPositionStatus;
    this.isFilterVisible = false;
  };

  readonly onFilterReset = (): void => {
    this.draftPositionStatus = HISTORY_FILTER_ALL;
  };

  readonly onPositionPress = (position: ProtoOrvoHistoryPosition): void =>
    this.stores.appNavigationStore.navigateToHistoryPositionDetailModal(position, this.pager.accountId);

  /**
   * While the filter asks for them alone. They may lie on any page of the history, but the portfolio has them all. Until
   * it is known, the history tells of them.
   */
  private get openPositions(): readonly ProtoOrvoHistoryPosition[] | undefined {
    if (this.appliedPositionStatus !== 'Open') return undefined;
    return this.stores.portfolioStore.portfolioData?.positions.map((position) =>
      ProtoOrvoHistoryPosition.fromPartial(position),
    );
  }
}
