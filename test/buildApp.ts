import { buildWeb } from '../scripts/buildWeb.ts';
import { unpackBrowser } from './unpackBrowser.ts';

/** Journeys go through the app as it is now, and find their browser unpacked. */
export default async (): Promise<void> => {
  await Promise.all([buildWeb(), unpackBrowser()]);
};
