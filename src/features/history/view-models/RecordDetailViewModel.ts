import { when } from 'mobx';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import { copyId } from '#/features/trading/logic/copyId';
import { formatDateTime } from '#/localisation/logic/timeFormats';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { InitializerStore } from '#/state/InitializerStore';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { getModifyTime, getRecordId, type HistoryRecord } from '../logic/HistoryRecord';
import type { HistoryPager } from '../stores/HistoryPager';
import { HistoryCards, type HistoryCardsDependencies } from './HistoryCards';

export type RecordDetailDependencies = HistoryCardsDependencies & {
  readonly activeTradingAccountStore: Pick<
    ActiveTradingAccountStore,
    'isSpreadBetAccount' | 'requestAccountId'
  >;
  readonly navigationStore: Pick<NavigationStore, 'closeRoute'>;
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
  readonly tradeHistoryStore: Pick<HistoryPager, 'history'>;
};

export type RecordDetailParams<Entry extends HistoryRecord> = {
  /** As it was when it was opened. */
  item: Entry;
  /** To which it belongs. A browser's way forward may open it again when another is in use. */
  accountId: string;
  /** The key of the screen's route. */
  routeKey: string;
};

export type DetailId = { label: string; value: string };

export type DetailRow = {
  label: string;
  /** Missing where there is none. */
  value: string | undefined;
  color?: 'gain' | 'loss';
  /** Only in the row that tells the side. */
  isBuy?: boolean;
};

/** One record of the account's history, for the screens of both generations. */
export abstract class RecordDetailViewModel<
  Entry extends HistoryRecord,
  Stores extends RecordDetailDependencies = RecordDetailDependencies,
> {
  readonly initializer = new InitializerStore(() => when(() => this.isClosing, this.onClosePress), {
    name: 'RecordDetailViewModel',
  });

  protected readonly stores: Stores;
  protected readonly cards: HistoryCards;
  protected readonly params: RecordDetailParams<Entry>;

  constructor(stores: Stores, params: RecordDetailParams<Entry>) {
    this.stores = stores;
    this.params = params;
    this.cards = new HistoryCards(stores);
  }

  abstract get statusLabel(): string;
  /** Parted by lines. */
  abstract get rows(): readonly (readonly DetailRow[])[];

  protected abstract get id(): DetailId;
  protected abstract get held(): readonly Entry[];

  /** As the history knows it now. That may lack records of days that were searched, or be behind them. */
  get record(): Entry {
    const { item } = this.params;
    const held = this.held.find((record) => getRecordId(record) === getRecordId(item));
    return held && getModifyTime(held) >= getModifyTime(item) ? held : item;
  }

  /** Another account has come into use, and the record is never shown under its name. */
  get isClosing(): boolean {
    return this.stores.activeTradingAccountStore.requestAccountId !== this.params.accountId;
  }

  get ids(): readonly DetailId[] {
    const { tradingAccount } = this.strings.positions.detailsModal;
    return [this.id, { label: tradingAccount, value: this.params.accountId.split(':')[1] ?? '' }];
  }

  readonly onClosePress = (): void => this.stores.navigationStore.closeRoute(this.params.routeKey);

  readonly onCopyPress = (id: DetailId): Promise<void> =>
    copyId(
      { strings: this.stores.localeStore.strings, toastStore: this.stores.toastStore },
      id,
      this.ids.map(({ value }) => value),
    );

  protected get strings() {
    return this.stores.localeStore.strings.historyScreenRedesign;
  }

  protected get history() {
    return this.stores.tradeHistoryStore.history;
  }

  protected get sideRow(): DetailRow {
    const { side } = this.strings.positions.detailsModal;
    const isBuy = this.record.side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
    return { label: side.name, value: isBuy ? side.buy : side.sell, isBuy };
  }

  protected describeVolume(volume: number): DetailRow {
    const { lots, stakes } = this.strings.positions.detailsModal;
    const { isSpreadBetAccount } = this.stores.activeTradingAccountStore;
    return {
      label: isSpreadBetAccount ? stakes : lots,
      value: volume > 0 ? this.cards.formatLots(volume) : undefined,
    };
  }

  protected formatPrice(price: number): string {
    return this.cards.formatPrice(price, this.record.symbol);
  }

  protected formatTime(seconds: number | undefined): string | undefined {
    return seconds ? formatDateTime(seconds, this.stores.localeStore) : undefined;
  }
}
