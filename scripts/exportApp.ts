import { spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));

/** Each first has to load and warm up what compiles the code, so with more of them a build takes longer. */
const WORKERS = Math.ceil(availableParallelism() / 2);

/** Has the bundler write the app for a platform. What it says is told only when it fails. */
export const exportApp = (options: readonly string[]): Promise<void> =>
  new Promise((resolve, reject) => {
    const command = [join(root, 'node_modules/expo/bin/cli'), 'export', '--max-workers', String(WORKERS)];
    const child = spawn(process.execPath, [...command, ...options], {
      cwd: root,
      env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('error', reject);
    child.on('exit', (code) => (code === 0 ? resolve() : reject(new Error(`The build failed:\n${output}`))));
  });
