import { takeEarlyAnswer } from '#/platform/connection/takeEarlyAnswer';
import { env } from '../config/env';
import type { FlagContext, FlagValues } from './FlagConnection';

const readFlags = async (answer: Promise<Response | undefined>): Promise<FlagValues | undefined> => {
  try {
    const flags: Record<string, { value: unknown } | null> = await (await answer)?.json();
    return Object.fromEntries(
      Object.entries(flags).flatMap(([name, flag]) => (flag ? [[name, flag.value]] : [])),
    );
  } catch {
    return undefined;
  }
};

/** The flags for which the browser's page has asked on a first visit. They end with nothing after any failure. */
export const takeEarlyFlags = (context: FlagContext): Promise<FlagValues | undefined> | undefined => {
  const address = `${env.FLAGS_ADDRESS}/sdk/evalx/${env.LAUNCH_DARKLY_CLIENT_SIDE_ID}/context`;
  const answer = takeEarlyAnswer('REPORT', address, JSON.stringify(context));
  return answer && readFlags(answer);
};
