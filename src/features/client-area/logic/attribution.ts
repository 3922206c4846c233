/** Campaign data by name, as the attribution service hands it over. */
export type AttributionData = Readonly<Record<string, unknown>>;

/** What the attribution service and the client area call the same thing. Earlier lines win. */
const appsFlyerUtmMappedParameters = [
  ['af_sub1', 'utm_source'],
  ['af_sub2', 'utm_medium'],
  ['af_sub3', 'utm_campaign'],
  ['af_sub4', 'utm_term'],
  ['af_sub5', 'utm_content'],
  ['af_c_id', 'utm_id'],
  ['transaction_id_mobile', 'transaction_id'],
  ['deep_link_sub1', 'irpid'],
  ['deep_link_sub2', 'utm_campaign'],
  ['deep_link_sub3', 'utm_id'],
  ['deep_link_sub4', 'utm_term'],
  ['deep_link_sub5', 'utm_medium'],
  ['deep_link_sub6', 'utm_content'],
  ['deep_link_sub7', 'utm_source'],
  ['deep_link_sub8', 'sharedid'],
  ['deep_link_sub9', 'irclickid'],
  ['deep_link_sub10', 'transaction_id'],
  ['media_source', 'utm_source'],
  ['campaign', 'utm_campaign'],
  ['af_adset', 'utm_content'],
  ['af_keywords', 'utm_term'],
] as const;

const SAME_IN_BOTH = ['referral_source', 'referral_provider'];

const HardcodedUTMParameters = { UTM_MEDIUM_APP_KEY: 'utm_medium', UTM_MEDIUM_APP_VALUE: 'app' } as const;

const StoreIndicator = { PlayStore: 'Google Play Store', AppStore: 'Apple Search Ads' } as const;

const includes = (value: unknown, text: string): boolean => typeof value === 'string' && value.includes(text);

/** The install came from an advertisement in the phone's own store. */
export const isStoreCampaign = ({ campaign, media_source }: AttributionData): boolean =>
  includes(campaign, StoreIndicator.PlayStore) || includes(media_source, StoreIndicator.AppStore);

/** Campaign data under the client area's names. */
export const toClientAreaParameters = (data: AttributionData): Record<string, unknown> => {
  const result: Record<string, unknown> = {};
  for (const [source, target] of appsFlyerUtmMappedParameters) {
    if (result[target]) continue;
    result[target] = data[target] ?? data[source];
    if (data[target] && data[source]) result[source] = data[source];
  }
  for (const name of SAME_IN_BOTH) {
    if (data[name]) result[name] = data[name];
  }
  if (isStoreCampaign(data)) {
    result[HardcodedUTMParameters.UTM_MEDIUM_APP_KEY] = HardcodedUTMParameters.UTM_MEDIUM_APP_VALUE;
  }
  return result;
};
