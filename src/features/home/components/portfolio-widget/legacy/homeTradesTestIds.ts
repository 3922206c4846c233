/**
 * Names the test ids of the home trades list.
 */
export const homeTradesTestIds = {
  container: 'container',
  goTo: 'goTo',
  emptyPositions: 'emptyPositionsList',
  emptyOrders: 'ordersList.empty',
};
