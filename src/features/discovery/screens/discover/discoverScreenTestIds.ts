import { buildTestIds } from '#/features/diagnostics/logic/test-ids/buildTestIds';

export const discoverScreenTestIds = buildTestIds('discoverScreen', {
  header: true,
  economicCalendarButton: true,
  profileButton: true,
  searchInput: true,
  error: true,
});
