import { execFileSync } from 'node:child_process';
import type { ICruiseResult } from 'dependency-cruiser';
import { findFolderCircles } from './findFolderCircles.ts';

// The rules are in .dependency-cruiser.cjs. Its circles between folders would count `import type`, so those are
// found here.
const { modules, summary }: ICruiseResult = JSON.parse(
  execFileSync('depcruise', ['src', 'index.ts', '--output-type', 'json'], {
    encoding: 'utf8',
    maxBuffer: Number.POSITIVE_INFINITY,
  }),
);

const imports = modules
  .filter(({ source }) => !/\.test\.tsx?$/.test(source))
  .flatMap(({ source, dependencies }) =>
    dependencies
      .filter(({ dependencyTypes }) => !dependencyTypes.includes('type-only'))
      .map(({ resolved }) => ({ from: source, to: resolved })),
  );

const findings = [
  ...summary.violations.map(({ rule, from, to, cycle }) =>
    [`${rule.name}: ${from}`, ...(cycle?.map(({ name }) => name) ?? [to])].join(' → '),
  ),
  ...findFolderCircles(imports).map((circle) =>
    ['no-circles-between-folders:', ...circle.map(({ from, to }) => `${from} → ${to}`)].join('\n  '),
  ),
];

console.log(findings.join('\n') || `${modules.length} modules import what they may.`);
process.exit(findings.length > 0 ? 1 : 0);
