/*
 * Pins how many flags each build starts with, how many are on, and that an unknown location is
 * refused.
 */
import { expect, it } from 'vitest';
import { buildEnvironment } from '../../../environments/buildEnvironment';
import { selectFeatureFlags } from './defaultFeatureFlagValues';

// Beta has one record more, since `SKIP_IDV_FOR_TESTING_2026_08` has no production value. Its 40
// are the 7 flags on in both variants plus 33 on in beta alone.
it.each([
  ['prod', 77, 7, false],
  ['beta', 78, 40, true],
])('a %s build', (build, count, countOn, hasPunctuation) => {
  const flags = selectFeatureFlags(buildEnvironment(build).FEATURE_FLAGS_LOCATION_NAME);
  const records = Object.values(flags);
  expect(records).toHaveLength(count);
  expect(records.filter((flag) => flag?.type === 'boolean' && flag.enabled)).toHaveLength(countOn);
  expect(flags.NUMBER_PUNCTUATION_2025_08.payload?.enabled).toBe(hasPunctuation);
});

it('does not start with a table that does not exist', () => {
  // Every object inherits `toString`, so a check with `in` would let it through.
  expect(() => selectFeatureFlags('toString')).toThrow(
    'Invalid FEATURE_FLAGS_LOCATION_NAME configured, expected one of ' +
      'feature_flags_prod_location,feature_flags_beta_location, but received toString',
  );
});
