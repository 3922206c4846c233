/*
 * Names the elements of the card that tests look up.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const interactiveListCardTestIds = buildTestIds('interactiveListCardComponent', {
  container: true,
  headerContainer: true,
  viewAllButton: true,
});
