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

  let latest: FlagValues | undefined;

  const take = (flags: FlagValues) => {
    // Whoever follows a flag would draw again.
    if (compareStructural(flags, latest)) return;
    latest = flags;
    onFlags(flags);
  };
  const connect = async () => {
    const { connectToFlagSdk } = await loadPersistently(() => import('./connectToFlagSdk'));
    if (!isClosed) connection = connectToFlagSdk(context, { onFlags: take, onFailure });
  };
  const begin = async (answer: Promise<Response | undefined>) => {
    const flags = await readFlags(answer);
    if (isClosed) return;
    if (!flags) return connect();
    take(flags);
    timer = setTimeout(connect, FRESH_MS);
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
