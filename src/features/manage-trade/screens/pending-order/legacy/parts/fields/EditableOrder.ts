import type { OrderEntryScreenViewModel } from '#/features/order-entry/view-models/OrderEntryScreenViewModel';
import type { ManagePendingOrderViewModel } from '../../../../../view-models/order/ManagePendingOrderViewModel';

type SharedKey = keyof ManagePendingOrderViewModel & keyof OrderEntryScreenViewModel;

/** What a part reads of an order that is being changed, or of a new one on its ticket. Only the former has a `shownOrder`. */
export type EditableOrder<Key extends SharedKey> =
  Pick<ManagePendingOrderViewModel, Key | 'shownOrder'> | Pick<OrderEntryScreenViewModel, Key>;
