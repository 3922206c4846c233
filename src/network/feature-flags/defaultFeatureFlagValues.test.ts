import { expect, it } from 'vitest';
import { selectFeatureFlags } from './defaultFeatureFlagValues';

it.each([
  ['feature_flags_prod_location', 77, 7, false],
  ['feature_flags_beta_location', 78, 40, true],
])('%s', (location, count, countOn, hasPunctuation) => {
  const flags = selectFeatureFlags(location);
  const records = Object.values(flags);
  expect(records).toHaveLength(count);
  expect(records.filter((flag) => flag?.type === 'boolean' && flag.enabled)).toHaveLength(countOn);
  expect(flags.NUMBER_PUNCTUATION_2025_08.payload?.enabled).toBe(hasPunctuation);
});

it('does not start with a table that does not exist', () => {
  expect(() => selectFeatureFlags('toString')).toThrow(
    'Invalid FEATURE_FLAGS_LOCATION_NAME configured, expected one of ' +
      'feature_flags_prod_location,feature_flags_beta_location, but received toString',
  );
});
