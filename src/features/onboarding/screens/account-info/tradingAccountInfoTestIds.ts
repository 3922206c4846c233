/*
 * Names the elements of both account views, pending and verified, and of the detail rows.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const tradingAccountInfoTestIds = buildTestIds('sca.onboarding.tradingAccountInfo', {
  screen: true,
  closeButton: true,
  fundAccountButton: true,
  tryDemoButton: true,
  depositButton: true,
  login: true,
  platform: true,
  server: true,
  currency: true,
  nickname: true,
});
