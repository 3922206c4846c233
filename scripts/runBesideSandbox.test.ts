import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';

/** Starts what `npm start` starts, without an app, and gives the address of the sandbox. */
const start = async (settings: Record<string, string>): Promise<string> => {
  const script = `import { runBesideSandbox } from ${JSON.stringify(join(import.meta.dirname, 'runBesideSandbox.ts'))};
    await runBesideSandbox('npm start', async () => {});`;
  const child = spawn(process.execPath, ['--input-type=module', '--eval', script], {
    env: { ...process.env, PORT: '0', SANDBOX_PORT: '0', ...settings },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  onTestFinished(() => void child.kill());
  let output = '';
  for await (const part of child.stdout) {
    output += part;
    const address = /http:\S+\/sandbox/.exec(output)?.[0];
    if (address) return address;
  }
  throw new Error(`The sandbox has not started:\n${output}`);
};

it('the sandbox beside the app has as many markets as its developer asks for', async () => {
  const { instruments } = await (await fetch(await start({ SANDBOX_INSTRUMENTS: '3000' }))).json();
  const names = Object.values<Record<string, string[]>>(instruments).flatMap((groups) =>
    Object.values(groups).flat(),
  );
  expect(names).toHaveLength(3000);
}, 60_000);
