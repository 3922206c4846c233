import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { checkTypes } from './checkTypes.ts';

const BASE = `
  export const vault = { read(key: string | number): string { return String(key); } };
  export const open = async () => ({ close() {} });
  export const Box = (props: { size: number; isShown?: boolean }) => props.size;
  export class Cache { private entries = 1; count() { return this.entries; } }
`;

/** What a variant has in place of a piece of its base file. */
const FAULTS = {
  'renamedExport.web': ['const open', 'const begin'],
  'renamedMethod.node': ['read(', 'load('],
  'renamedInnerMethod.ios': ['close()', 'end()'],
  'renamedClassMethod.node': ['count()', 'size()'],
  'narrowedParameter.node': ['string | number', 'string'],
  'addedParameter.web': ['async ()', 'async (_name: string)'],
  'changedResult.web': ['string { return String(key)', 'number { return Number(key)'],
  'changedProp.web': ['size: number', 'size: string'],
  'renamedOptionalProp.web': ['isShown?', 'isVisible?'],
};
const HARMLESS = {
  'otherInsides.web': [/entries/g, 'rows'],
  'ignoredProp.web': ['; isShown?: boolean', ''],
  'helperForTests.node': ['export class', 'export const reset = () => {}; export class'],
};

it('names each variant that differs from its base file, and no other', { timeout: 60_000 }, () => {
  const root = mkdtempSync(join(tmpdir(), 'variants-'));
  onTestFinished(() => rmSync(root, { recursive: true }));
  mkdirSync(join(root, 'src/deep'), { recursive: true });
  const compilerOptions = { strict: true, skipLibCheck: true, allowImportingTsExtensions: true };
  writeFileSync(join(root, 'tsconfig.json'), JSON.stringify({ compilerOptions, include: ['src'] }));
  for (const [name, [piece, replacement]] of Object.entries({ ...FAULTS, ...HARMLESS })) {
    writeFileSync(join(root, `src/deep/${name.split('.')[0]}.ts`), BASE);
    writeFileSync(join(root, `src/deep/${name}.ts`), BASE.replace(piece!, String(replacement)));
  }
  writeFileSync(join(root, 'src/deep/unused.ts'), BASE);
  writeFileSync(join(root, 'src/deep/unused.ios.tsx'), BASE);

  const { isGreen, output } = checkTypes(root);

  const named = output.match(/^\S+/gm)?.map((file) => file.replace(/^src\/deep\/|\.ts$/g, ''));
  expect([...new Set(named)]).toEqual([...Object.keys(FAULTS), 'unused.ios.tsx'].sort());
  expect(isGreen).toBe(false);
});
