import { spawnSync } from 'node:child_process';
import { existsSync, globSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const VARIANT = /\.(web|node|ios|android|native)\.tsx?$/;
const COMPILER = join(import.meta.dirname, '../../node_modules/typescript/bin/tsc');
const CONTRACT = JSON.stringify(join(import.meta.dirname, 'Contract.ts'));
const FOLDER = 'dist/types';

/** One line for the compiler, and what it means when that line does not compile. */
type Check = { code: string; complaint: string };

const findBase = (root: string, variant: string): string | undefined =>
  ['.ts', '.tsx'].map((end) => variant.replace(VARIANT, end)).find((base) => existsSync(join(root, base)));

const writeChecks = (variant: string, base: string | undefined): Check[] => {
  // Without a base file it can only be imported by its whole name, and then its callers check it.
  if (!base) return [];
  if (variant.endsWith('.tsx') && base.endsWith('.ts')) {
    const complaint = `${variant} is never used, as the bundler finds ${base} first. Name that one \`.tsx\` too.`;
    return [{ code: `({}) satisfies never;`, complaint }];
  }
  const [Base, Variant] = [base, variant].map((file) => `typeof import('../../${file}')`);
  return [
    {
      code: `({}) as ${Variant} satisfies import(${CONTRACT}).Contract<${Base}>;`,
      complaint: `${variant} does not offer what ${base} does. Mend the variant, or give the export in the base file a type that both keep.`,
    },
    {
      code: `({}) as import(${CONTRACT}).StrayProps<${Base}, ${Variant}> satisfies never;`,
      complaint: `${variant} reads a prop or an option that ${base} does not take, so no caller gives it.`,
    },
  ];
};

/**
 * Compiles the project, and gives back the compiler's complaints. Callers see only the base file `x.ts`, so each
 * variant such as `x.web.ts` is held against it in the same run.
 */
export const checkTypes = (root: string): { isGreen: boolean; output: string } => {
  const checks = globSync('src/**/*.{ts,tsx}', { cwd: root })
    .filter((file) => VARIANT.test(file))
    .sort()
    .flatMap((variant) => writeChecks(variant, findBase(root, variant)));
  mkdirSync(join(root, FOLDER), { recursive: true });
  writeFileSync(join(root, FOLDER, 'variants.ts'), checks.map(({ code }) => code).join('\n'));
  writeFileSync(
    join(root, FOLDER, 'tsconfig.json'),
    JSON.stringify({ extends: '../../tsconfig.json', files: ['variants.ts'] }),
  );

  const { status, stdout, stderr } = spawnSync(
    process.execPath,
    [COMPILER, '--project', FOLDER, '--noEmit', '--pretty', 'false'],
    { cwd: root, encoding: 'utf8' },
  );
  const output = `${stdout}${stderr}`
    .replace(
      new RegExp(`^${FOLDER}/variants\\.ts\\((\\d+),\\d+\\): error TS\\d+:`, 'gm'),
      (_, line) => `${checks[line - 1]?.complaint}\n `,
    )
    .replaceAll(`${root}/`, '');
  return { isGreen: status === 0, output };
};
