import { buildTestIds } from './buildTestIds';
import { chartTestIds } from './chartTestIds';
import { tradingSettingsTestIds } from './tradingSettingsTestIds';

/**
 * The ids by which UI automation finds the controls, by screen or component. Monitoring names taps on disabled
 * buttons after them as well, so an id stays as it is once it has been released.
 */
export const testIds = {
  bottomNavigation: buildTestIds('bottomNavigation', {
    buttons: { home: true, watchLists: true, discover: true, portfolio: true },
    accountSummaryBar: true,
    accountSummaryBarWrapper: true,
  }),
  chart: chartTestIds,
  errorBoundary: buildTestIds('errorBoundary', { relaunchButton: true }),
  internetConnectionModal: buildTestIds('internetConnectionModal', {
    container: true,
    icon: true,
    title: true,
    subtitle: true,
  }),
  skeletonShimmer: 'skeletonShimmer',
  tradingSettingsScreen: tradingSettingsTestIds,
};

export const useTestIds = () => testIds;
