import type { ChartIndicators } from '#/chart-page/messages/ChartIndicatorSetting';
import type { ChartType } from '#/chart-page/messages/MessageToPage';
import type { ProtoOrvoCandleType } from '#/protocol/generated/enums';

/** The price belongs to the symbol. They are 0 and the empty text while there is none. */
export type CrosshairSettings = { price: number; enabled: boolean; symbol: string };

/** One record for all users and accounts of the device. */
export type ChartSettings = {
  timeInterval: ProtoOrvoCandleType;
  type: ChartType;
  indicators: ChartIndicators;
  showPositionsAndLiveOrders: boolean;
  /** An indicator's settings have just been saved, and the toast that says so is due. */
  showSettingsSuccessToast: boolean;
  showAskPrice: boolean;
  /** The indicators modal is to open on the chart that the user returns to. */
  showIndicatorsModal: boolean;
  crosshair: CrosshairSettings;
  version: number;
};
