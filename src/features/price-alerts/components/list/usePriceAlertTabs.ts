/*
 * Turns the model's tabs into slider segments with title, test id and theme colours.
 */
import type { SwitchSliderTab } from '#/legacy-ui/components/switch-slider/SwitchSliderTab';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { PriceAlertTabsViewModel } from '../../view-models/PriceAlertTabsViewModel';
import { priceAlertTestIds } from './priceAlertTestIds';

/** The two lists as segments of a slider. Only for observers: their titles count. */
export const usePriceAlertTabs = ({ getTabTitle, tabs }: PriceAlertTabsViewModel): SwitchSliderTab[] => {
  const { surface, text } = useUIKitTheme().colors;
  // Keeps the order of `tabs`, on which the slider's starting index relies. `getTabTitle` was
  // taken off the model, so it must work without a receiver.
  return tabs.map((tab) => ({
    title: getTabTitle(tab),
    testId: priceAlertTestIds.priceAlertWidget.tabs[tab],
    colorActive: surface.primary,
    colorTitleActive: text.primary,
    colorTitleInactive: text.secondary,
  }));
};
