import { withQueryParameters } from '#/network/address';
import type { ConfigStore } from '#/network/config/ConfigStore';
import { fetchWithTimeout } from '#/network/regions/fetchWithTimeout';
import { toPhraseLocale } from './logic/toPhraseLocale';

type Settings = Pick<
  ConfigStore,
  'TRANSLATIONS_ADDRESS' | 'PHRASE_DISTRIBUTION_ID' | 'PHRASE_ENVIRONMENT_ID'
>;

/** Asks the delivery service for the texts of a language. A build without such a service has none. */
export const fetchDeliveredMessages = async (
  { TRANSLATIONS_ADDRESS, PHRASE_DISTRIBUTION_ID, PHRASE_ENVIRONMENT_ID }: Settings,
  { language, version }: { language: string; version: string },
): Promise<unknown> => {
  if (!TRANSLATIONS_ADDRESS || !PHRASE_DISTRIBUTION_ID || !PHRASE_ENVIRONMENT_ID) return {};
  const path = [PHRASE_DISTRIBUTION_ID, PHRASE_ENVIRONMENT_ID, toPhraseLocale(language)];
  const address = `${TRANSLATIONS_ADDRESS}/${path.map(encodeURIComponent).join('/')}`;
  const response = await fetchWithTimeout(withQueryParameters(address, { appVersion: version }));
  if (!response.ok) throw new Error(`The delivery service answered with ${response.status}`);
  return response.json();
};
