import { buildTestIds } from '#/test-ids/buildTestIds';

export const discoverScreenTestIds = buildTestIds('discoverScreen', {
  header: true,
  economicCalendarButton: true,
  economicCalendarTip: true,
  profileButton: true,
  searchInput: true,
  error: true,
});
