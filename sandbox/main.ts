/*
 * Runs the sandbox as a process of its own. Both settings are checked before anything starts, and
 * the server then stays up until SIGINT or SIGTERM closes it.
 */
import { startSandbox, USUAL_APPROVAL_MS } from './startSandbox.ts';

const readNumber = (name: string, fallback: number, largest: number): number => {
  // With || an empty variable counts as unset; ?? would let it through, and Number('') is 0.
  const text = process.env[name] || String(fallback);
  const value = Number(text);
  if (Number.isInteger(value) && value >= 0 && value <= largest) return value;
  console.error(`${name} must be a whole number from 0 to ${largest}, not "${text}".`);
  process.exit(1);
};

const port = readNumber('SANDBOX_PORT', 8090, 65_535);
const instruments = readNumber('SANDBOX_INSTRUMENTS', 0, 100_000);

try {
  const sandbox = await startSandbox({ port, instruments, approvalMs: USUAL_APPROVAL_MS });
  console.log(`The sandbox is at ${sandbox.address}/sandbox`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => sandbox.close());
} catch (error) {
  // Just the taken port is explained; other failures keep their own error.
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. End the program that uses it, or choose another with SANDBOX_PORT.`);
  process.exit(1);
}
