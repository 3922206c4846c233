/*
 * Describes what a confirmation sheet shows and does, and which trade it is about. The six kinds
 * cover one trade, one instrument's group and all trades, for orders and for positions.
 */
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';

export type ConfirmationModalType =
  | 'cancelOrder'
  | 'cancelGroupOrder'
  | 'cancelAllOrders'
  | 'closePosition'
  | 'closeGroupPosition'
  | 'closeAllPositions';

/** The trade, or the instrument, that a sheet asks about. */
export type SelectedTradeRow = {
  readonly symbol?: string;
  readonly positionId?: string;
  /** As the row shows them, so possibly masked. */
  readonly lots?: string;
  /**
   * The position row fills it from its raw volume, so it keeps the size while `lots` is masked.
   */
  readonly rawLots?: string;
  readonly orderId?: number;
  readonly orderType?: string;
};

export type ConfirmationSheetProps = {
  readonly title: string;
  readonly description?: string;
  readonly disclaimer?: string;
  readonly primaryButtonTitle?: string;
  readonly secondaryButtonTitle?: string;
  readonly screenId: string;
  readonly profit?: string;
  readonly status?: ProfitLossState;
  readonly profitLossLabel?: string;
  readonly feesAnalyticsLocation?: string;
  readonly isMarketClosed?: boolean;
  readonly isLoading: boolean;
  readonly onPrimaryButtonClick?: () => Promise<void>;
  readonly onSecondaryButtonClick?: () => void;
  readonly onModalDismiss: () => void;
};

/**
 * Gives the required props a value and the two callbacks an empty body, so they can be called
 * without a check. Profit and status stay undefined.
 */
export const EMPTY_SHEET_PROPS: ConfirmationSheetProps = {
  title: '',
  description: '',
  primaryButtonTitle: '',
  screenId: '',
  isLoading: false,
  onPrimaryButtonClick: async () => {},
  onModalDismiss: () => {},
};
