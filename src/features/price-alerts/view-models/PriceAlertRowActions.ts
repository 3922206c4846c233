import type { PriceAlertListItem } from '../logic/priceAlertItems';

/** What the row of an alert asks of whatever lists it. */
export type PriceAlertRowActions = {
  readonly isRecreatingTriggeredAlert: (alertId: number) => boolean;
  readonly onPriceAlertPress: (item: PriceAlertListItem) => void;
  readonly onDeletePriceAlertPress: (item: PriceAlertListItem) => void;
  readonly onRecreatePriceAlertPress: (item: PriceAlertListItem) => void;
};
