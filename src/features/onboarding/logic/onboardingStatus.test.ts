/*
 * Checks where users are sent by status, licence and pending entities, as a table of cases run
 * through getOnboardingStatus.
 */
import { expect, it } from 'vitest';
import type { ScaUser } from '#/network/client-area/clientAreaReplies';
import { getOnboardingStatus } from './onboardingStatus';

it.each([
  ['lead_2', 'scb', ['individual'], 'shouldCompleteOnboardingOnMobile'],
  ['lead_2', 'scb', ['individual', 'joint'], 'shouldCompleteOnboardingOnWeb'],
  ['lead_2', 'asic', ['individual'], 'shouldCompleteOnboardingOnWeb'],
  ['lead_2', 'scb', [], 'completed'],
  ['lead_5', 'scb', ['individual'], 'completed'],
  ['client', 'scb', ['trust'], 'completed'],
  ['client', 'scb', ['ib'], 'shouldCompleteOnboardingOnWeb'],
])('%s under %s, who still applies as %j: %s', (status, licence, pending, expected) => {
  // Each user also gets an approved "corporate" entity. It is neither "individual" nor a known
  // entity, so the expected results hold only if entities that are not pending are ignored.
  const user = {
    status: status as ScaUser['status'],
    licence,
    legal_entities: [
      ...pending.map((legal_entity) => ({ legal_entity, status: 'pending' })),
      { legal_entity: 'corporate', status: 'approved' },
    ],
  };
  expect(getOnboardingStatus(user)).toBe(expected);
});
