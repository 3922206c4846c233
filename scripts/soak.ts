import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

// The random fault run with many seeds, several processes side by side. SOAK_SEEDS=50 runs fewer, SOAK_FIRST=501
// begins with another one, and SOAK_PROCESSES says how many run at a time. They mostly wait.
const count = Number(process.env.SOAK_SEEDS ?? 300);
const first = Number(process.env.SOAK_FIRST ?? 1);
const processes = Number(process.env.SOAK_PROCESSES ?? 16);
/** A process starts for several seconds, and keeps what its runs leave behind. */
const SEEDS_A_PROCESS = 5;

type Result = {
  title: string;
  status: string;
  failureMessages: string[];
  meta: { totals?: Record<string, number> };
};

const reports = mkdtempSync(join(tmpdir(), 'soak-'));
const startedAt = Date.now();
const totals: Record<string, number> = {};
const failed: string[] = [];
let done = 0;

const print = (text: string) =>
  console.log(`${String(Math.round((Date.now() - startedAt) / 1000)).padStart(5)} s  ${text}`);

const run = (seeds: readonly number[]): Promise<Result[]> =>
  new Promise((resolve) => {
    const report = join(reports, `${seeds[0]}.json`);
    let output = '';
    const child = spawn(
      'vitest',
      ['run', '--project', 'logic', 'src/app/faultRun.test.ts', '--reporter=json', `--outputFile=${report}`],
      { env: { ...process.env, FAULT_RUN_SEEDS: seeds.join(), FORCE_COLOR: '0' } },
    );
    const add = (text: Buffer) => {
      output += text;
    };
    child.stdout.on('data', add);
    child.stderr.on('data', add);
    child.on('error', (error) => add(Buffer.from(String(error))));
    child.on('close', () => {
      try {
        const { testResults } = JSON.parse(readFileSync(report, 'utf8'));
        const results: Result[] = testResults.flatMap(
          (file: { assertionResults: Result[] }) => file.assertionResults,
        );
        if (results.length === seeds.length) return resolve(results);
      } catch {}
      resolve([{ title: `seeds ${seeds}`, status: 'failed', failureMessages: [output], meta: {} }]);
    });
  });

const queue = Array.from({ length: Math.ceil(count / SEEDS_A_PROCESS) }, (_, index) =>
  Array.from(
    { length: Math.min(SEEDS_A_PROCESS, count - index * SEEDS_A_PROCESS) },
    (_none, offset) => first + index * SEEDS_A_PROCESS + offset,
  ),
);

const work = async (): Promise<void> => {
  for (let seeds = queue.shift(); seeds; seeds = queue.shift()) {
    for (const { title, status, failureMessages, meta } of await run(seeds)) {
      for (const [name, value] of Object.entries(meta.totals ?? {}))
        totals[name] = (totals[name] ?? 0) + value;
      if (status === 'passed') continue;
      const name = title.replace(/.*(?=seeds? )/, '');
      failed.push(name);
      print(`FAILED  ${name}\n${failureMessages.join('\n')}\n`);
    }
    done += seeds.length;
    print(`${done} of ${count} seeds, ${failed.length} failed`);
  }
};
await Promise.all(Array.from({ length: processes }, work));
rmSync(reports, { recursive: true });

const minutes = ((Date.now() - startedAt) / 60_000).toFixed(1);
const sums = Object.entries(totals).map(([name, value]) => `${value} ${name}`);
console.log(`\n${[`${done} seeds`, ...sums, `${minutes} minutes`].join(', ')}`);
console.log(failed.length > 0 ? `Failed: ${failed.join(', ')}` : 'None failed');
process.exit(failed.length > 0 ? 1 : 0);
