import { spawn } from 'node:child_process';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { buildEnvironment } from '../environments/buildEnvironment.ts';
import { composePage, renderPage } from './buildWeb.ts';
import { runBesideSandbox } from './runBesideSandbox.ts';

const root = fileURLToPath(new URL('..', import.meta.url));

/** Expo's development server, which serves the folder beside the app's code. It ends with this process. */
const startExpo = (port: number, folder: string): void => {
  const expo = spawn(
    process.execPath,
    [join(root, 'node_modules/expo/bin/cli'), 'start', '--localhost', '--port', String(port)],
    {
      cwd: root,
      env: {
        ...process.env,
        // With this set, Expo watches no files.
        CI: undefined,
        EXPO_OFFLINE: '1',
        EXPO_NO_TELEMETRY: '1',
        EXPO_NO_TYPESCRIPT_SETUP: '1',
        // No debugger's window is downloaded, and the server is not announced in the network.
        EXPO_UNSTABLE_HEADLESS: '1',
        // One bundle. With one for each screen that loads later, every edit would be worked into each of them.
        EXPO_NO_METRO_LAZY: '1',
        // Not `public`, which Expo would copy into every build.
        EXPO_PUBLIC_FOLDER: relative(root, folder),
      },
      stdio: ['ignore', 'inherit', 'inherit'],
    },
  );
  expo.on('exit', (code) => process.exit(code ?? 1));
  process.on('exit', () => expo.kill());
};

/** The address of the app's code, as Expo's own page names it once the server is up. */
const findBundle = async (address: string): Promise<string> => {
  for (;;) {
    const reply = await fetch(address).catch(() => undefined);
    if (reply) {
      const bundle = /<script src="([^"]+)"/.exec(await reply.text())?.[1];
      if (!bundle) throw new Error("The development server's page has no script");
      return bundle;
    }
    await sleep(100);
  }
};

await runBesideSandbox('npm run dev', async ({ port, ...settings }) => {
  const address = `http://localhost:${port}`;
  const folder = join(root, 'dist', `dev-${port}`);
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  startExpo(port, folder);

  const bundle = await findBundle(address);
  const template = await composePage(folder, { stores: [bundle], screens: [], home: [] });
  const page = renderPage(template, buildEnvironment('dev', settings));
  // Expo adds its script before this tag, which HTML does not need. The app would then also start around the
  // phone's frame and in the log-in window.
  // Needed until expo serves a page without a script of its own.
  writeFileSync(join(folder, 'index.html'), page.replace('</body>', ''));
  // The first visit need not wait for the build. Expo prints what is wrong with it, and goes on watching.
  await (await fetch(`${address}${bundle}`)).arrayBuffer();
});
