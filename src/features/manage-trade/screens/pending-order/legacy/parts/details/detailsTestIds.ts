/*
 * Builds the test ids of the order's details and their sheets; `name` is given a full id as text
 * instead of `true`.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const detailsTestIds = buildTestIds('tradingScreen.orderEntry', {
  orderDetails: {
    name: 'portfolioScreen.modifyOrder.orderDetails.name',
    orderLifetime: true,
    buttons: { edit: true },
    orderLifetimeModal: true,
    goodTillCancel: true,
    goodTillDay: true,
    goodTillDate: true,
    goodTillDatePickerModal: true,
    timeOpen: true,
    contractSize: true,
    accountId: true,
  },
}).orderDetails;
