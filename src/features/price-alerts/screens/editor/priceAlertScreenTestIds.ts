/*
 * Gathers the editor's test ids from two prefixes in one flat object. A name may occur only once,
 * as the later spread would win.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const priceAlertScreenTestIds = {
  ...buildTestIds('priceAlerts.priceAlertScreen', {
    header: true,
    closeButton: true,
    minusIcon: true,
    plusIcon: true,
    textInput: true,
    percentageList: true,
    priceAlertTypeButton: true,
    priceAlertTypeButtonWording: true,
    priceAlertTypeButtonIcon: true,
    priceAlertModal: true,
    submitButton: true,
  }),
  ...buildTestIds('priceAlerts', { sellSlider: true, buySlider: true }),
};
