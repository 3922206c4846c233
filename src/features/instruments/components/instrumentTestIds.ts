/** Of components that several screens share. Each is named after the screen that had it first. */
export const instrumentTestIds = {
  marketButton: 'homeScreen.marketsPreview.marketButton',
  clearInputButton: 'priceAlerts.priceAlertScreen.clearInputButton',
};
