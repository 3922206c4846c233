import { compareStructural } from 'mobx';
import { takeEarlyAnswer } from '#/platform/connection/takeEarlyAnswer';
import { loadPersistently } from '#/platform/loading/loadPersistently';
import { env } from '../config/env';
import type { ConnectToFlagService, FlagConnection, FlagValues } from './FlagConnection';

/** Flags that have just come are good for as long as the first screen takes. */
const FRESH_MS = 3000;

const readFlags = async (answer: Promise<Response | undefined>): Promise<FlagValues | undefined> => {
  try {
    const flags: Record<string, { value: unknown }> = await (await answer)?.json();
    return Object.fromEntries(Object.entries(flags).map(([name, { value }]) => [name, value]));
  } catch {
    return undefined;
  }
};

/**
 * The SDK is no part of the first scripts. A first visit takes the flags that the page has asked for, and every later
 * one begins with those that it has kept.
 */
export const connectToFlagService: ConnectToFlagService = (context, { onFlags, onFailure }) => {
  const { FLAGS_ADDRESS: address, LAUNCH_DARKLY_CLIENT_SIDE_ID: id } = env;
  if (!address || !id) return undefined;
  let connection: FlagConnection | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isClosed = false;

  const connect = async (known?: FlagValues) => {
    const { connectToFlagSdk } = await loadPersistently(() => import('./connectToFlagSdk'));
    if (isClosed) return;
    connection = connectToFlagSdk(context, {
      // Whoever follows a flag would draw again.
      onFlags: (flags) => compareStructural(flags, known) || onFlags(flags),
      onFailure,
    });
  };
  const begin = async (answer: Promise<Response | undefined>) => {
    const flags = await readFlags(answer);
    if (isClosed) return;
    if (!flags) return connect();
    onFlags(flags);
    timer = setTimeout(() => connect(flags), FRESH_MS);
  };

  const question = JSON.stringify(context);
  const answer = takeEarlyAnswer('REPORT', `${address}/sdk/evalx/${id}/context`, question);
  if (answer) begin(answer);
  else connect();
  return {
    close: () => {
      isClosed = true;
      clearTimeout(timer);
      connection?.close();
    },
  };
};
