/*
 * Builds the test IDs for the size and price fields of the order entry and for the modal that
 * picks units.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

const FIELD = { label: true, input: true } as const;

export const fieldTestIds = buildTestIds('tradingScreen.orderEntry', {
  orderQuantityPrice: { quantity: FIELD, price: FIELD, error: true },
  unitsPickerModal: {
    root: 'tradingScreen.orderEntry.unitsPickerModal',
    done: true,
    title: true,
    picker: true,
  },
});
