/*
 * Builds the test IDs of both protections from one shared set, adding risk to the stop and rewards
 * to the take.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

const SECTION = {
  switch: true,
  animatedTabsContainer: true,
  animatedTabs: true,
  input: true,
  error: true,
} as const;

export const stopAndTakeTestIds = buildTestIds('tradingScreen', {
  orderEntry: {
    stopAndTake: {
      stop: { ...SECTION, risk: { title: true, amount: true } },
      take: { ...SECTION, rewards: { title: true, amount: true } },
    },
  },
}).orderEntry.stopAndTake;
