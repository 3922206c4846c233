/*
 * Builds the test ids of the Discover screen; its five rows of cards share one set of keys, each
 * under its own name.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';
import { symbolChartsKeys } from '../../components/cards/symbolChartsTestIds';

export const discoverScreenTestIds = buildTestIds('discoverScreen', {
  header: true,
  economicCalendarButton: true,
  economicCalendarTip: true,
  profileButton: true,
  searchInput: true,
  error: true,
  feed: true,
  forYou: symbolChartsKeys,
  topTraded: symbolChartsKeys,
  popular: symbolChartsKeys,
  volumeSpike: symbolChartsKeys,
  whatsMoving: symbolChartsKeys,
});
