import { globSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, it } from 'vitest';
import { selectFeatureFlags } from '#/network/feature-flags/defaultFeatureFlagValues';

const root = join(import.meta.dirname, '..');

/** What the screens of the older history share. */
const SHARED = 'history/components/legacy';

it('the table of generations names every older one, and files and flags that exist', () => {
  const table = readFileSync(join(root, 'ARCHITECTURE.md'), 'utf8');
  const rows = [...table.matchAll(/^\| .+ \| `([A-Z_\d]+)` \| `(.+)` \| `(legacy\/.+)` \|$/gm)].map(
    ([, flag = '', newer = '', older = '']) => ({ flag, newer, older: join(dirname(newer), older) }),
  );
  const files = globSync('**/*.tsx', { cwd: join(root, 'src/features') });
  const flags = selectFeatureFlags('feature_flags_beta_location');

  expect([...files, ...Object.keys(flags)]).toEqual(
    expect.arrayContaining(rows.flatMap(({ flag, newer, older }) => [flag, newer, older])),
  );
  const folders = files.flatMap((file) => /^.+\/legacy(?=\/)/.exec(file) ?? []);
  expect(new Set([SHARED, ...rows.map(({ older }) => dirname(older))])).toEqual(new Set(folders));
});
