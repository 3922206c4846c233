import { createServer } from 'node:net';
import type { DevelopmentFlags } from '../environments/buildEnvironment.ts';
import { startSandbox, USUAL_APPROVAL_MS } from '../sandbox/startSandbox.ts';

const port = Number(process.env.PORT ?? 8081);
const sandboxPort = Number(process.env.SANDBOX_PORT ?? 8090);
const instruments = Number(process.env.SANDBOX_INSTRUMENTS ?? 0);
const flags: DevelopmentFlags = process.env.FLAGS === 'production' ? 'production' : 'newest';

const isPortTaken = (error: unknown): boolean => (error as NodeJS.ErrnoException).code === 'EADDRINUSE';

/** Whether the port is free is known before the long build, not after it. */
const tryPort = (at: number) =>
  new Promise<void>((resolve, reject) => {
    const server = createServer().once('error', reject);
    server.listen(at, '127.0.0.1', () => server.close(() => resolve()));
  });

const describeWeb = (port: number): string => `
  To look around:      http://localhost:${port}
  To open an account:  http://127.0.0.1:${port}`;

/** Runs a sandbox and the app until Ctrl-C. `command` is what the developer has typed. */
export const runBesideSandbox = async (
  command: string,
  serveApp: (place: { port: number; sandbox: string; flags: DevelopmentFlags }) => Promise<unknown>,
  describeApp = describeWeb,
): Promise<void> => {
  /** Runs one server, or ends with a message that tells what to do. */
  const listen = async <Service>(
    what: string,
    variable: string,
    at: number,
    start: () => Promise<Service>,
  ) => {
    try {
      return await start();
    } catch (error) {
      if (!isPortTaken(error)) throw error;
      console.error(
        `Port ${at} for ${what} is taken. Stop what uses it, or choose another: ${variable}=… ${command}`,
      );
      process.exit(1);
    }
  };

  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(0));

  const sandbox = await listen('the sandbox', 'SANDBOX_PORT', sandboxPort, () =>
    startSandbox({ port: sandboxPort, instruments, flags, approvalMs: USUAL_APPROVAL_MS }),
  );
  await listen('the app', 'PORT', port, () => tryPort(port));
  console.log('Building the app …');
  await listen('the app', 'PORT', port, () => serveApp({ port, sandbox: sandbox.address, flags }));
  console.log(`${describeApp(port)}
  The sandbox:         ${sandbox.address}/sandbox
`);
  console.log('Ctrl-C stops both.');
};
