import { buildPhones } from '../scripts/buildPhones.ts';
import { unpackBrowser } from './unpackBrowser.ts';

/** Phones run the app as it is now. A browser's pages stand for their web views. */
export default async (): Promise<void> => {
  await Promise.all([buildPhones(), unpackBrowser()]);
};
