/*
 * Turns the lots in the field into a close request for one position and tells the screen when
 * field and button have to wait. A press goes through the guards, and the running close is handed
 * to closingPositions, whose entries the locking getters read back. The request goes out through
 * settleTradeCalls, and only an accepted outcome is tracked and leaves the screen. Live data comes
 * from the host at each read, so whatever must survive the wait is copied before it.
 */
import { computed, makeObservable } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { trackQuietly } from '#/features/portfolio/logic/trackQuietly';
import { closingPositions } from '#/features/trading/stores/closingPositions';
import { settleTradeCalls } from '#/features/trading/stores/settleTradeCalls';
import type { ManagePositionViewModel } from './ManagePositionViewModel';

type Host = Pick<
  ManagePositionViewModel,
  | 'canSend'
  | 'isMarketClosed'
  | 'leave'
  | 'lotsInputViewModel'
  | 'position'
  | 'shownPosition'
  | 'strings'
  | 'symbolName'
>;

/** Closes all or a part of the position, once a press, and exactly what the field says. */
export class ClosePositionViewModel {
  private readonly stores: ForegroundStore;
  private readonly host: Host;

  constructor(stores: ForegroundStore, host: Host) {
    this.stores = stores;
    this.host = host;
    // The other getters are not cached, but an observer still tracks the observables they read.
    makeObservable(this, { isClosePositionDisabled: computed });
  }

  /** What is on its way must be what is on screen. */
  get isFieldLocked(): boolean {
    return closingPositions.has(this.accountId, this.positionId);
  }

  /** What the field says has to wait for a close that is under way. */
  get isClosingPosition(): boolean {
    const { lotsInputViewModel, shownPosition } = this.host;
    if (this.isFieldLocked) return true;
    // A field that holds the whole volume does not wait for earlier closes, as it is sent as
    // 'whole' and not as a number. With 2 lots open, 2 passes here while 0.5 goes on to the checks
    // below.
    if (!shownPosition || lotsInputViewModel?.value === shownPosition.volume) return false;
    return (
      closingPositions.hasUnanswered(this.accountId, this.positionId) ||
      // The connector may answer first and deal later.
      this.stores.orderEventsStore.isClosing(this.accountId, shownPosition)
    );
  }

  get isClosePositionDisabled(): boolean {
    const { isMarketClosed, lotsInputViewModel, position } = this.host;
    // Reads the live position, not the shown one, so the button goes dead once the position is
    // gone. An empty field and 0 both disable it.
    return isMarketClosed || !position || !lotsInputViewModel?.value || lotsInputViewModel.hasError;
  }

  get isMarketClosedBannerVisible(): boolean {
    return this.host.isMarketClosed;
  }

  /** Never rejects. */
  readonly onClosePositionPress = async (): Promise<void> => {
    const { canSend, position } = this.host;
    if (!canSend || !position || this.isClosePositionDisabled || this.isClosingPosition) return;
    // The argument is evaluated first: close() has run up to its first await when hold gets its
    // promise, and no second press can come in between.
    await closingPositions.hold(this.accountId, position.positionId, this.close());
  };

  private get positionId(): string {
    return this.host.shownPosition?.positionId ?? '';
  }

  private get accountId(): string {
    return this.stores.activeTradingAccountStore.requestAccountId;
  }

  private async close(): Promise<void> {
    const { leave, lotsInputViewModel, position, strings } = this.host;
    const { displayValue, value: lots } = lotsInputViewModel ?? {};
    if (!position || !lots) return;
    // The push that follows may come before the reply, and the position then looks different or is gone.
    const { positionId, side, symbol, volume } = position;
    // Decided before the wait, because the live volume may change during it. With 2 lots open, 2
    // goes out as 'whole' and 0.5 as the number.
    const isWhole = lots === volume;
    const { errorDescription: description, errorTitle } =
      strings.portfolioScreen.positions.closePosition.toast;
    const outcome = await settleTradeCalls(
      this.stores,
      [
        {
          send: (accountId) =>
            this.stores.networkStore.connectorHttpClient.closePosition({
              accountId,
              positionId,
              side,
              symbol,
              volume: isWhole ? 'whole' : lots,
            }),
          // Compares with the volume at the press: 2 lots that have become 1.5, or a position that
          // is gone, no longer count as outstanding.
          isOutstanding: () => this.host.position?.volume === volume,
        },
      ],
      {
        failure: {
          id: positionId,
          title: `${errorTitle} ${displayValue} ${symbol}`,
          description,
          autoHide: true,
        },
      },
    );
    // With any other outcome the screen stays open, so the user can try again.
    if (outcome !== 'accepted') return;
    trackQuietly(this.stores.analyticsStore, 'Position Closed', {
      screen_id: 'Manage Position',
      link_text: 'Close position',
      instrument_name: symbol,
      location: 'Close position tab',
      closingMethod: isWhole ? 'Fully Closed' : 'Partially Closed',
      position_id: positionId,
    });
    leave();
  }
}
