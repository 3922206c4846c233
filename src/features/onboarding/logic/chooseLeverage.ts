type Client = { licence: string | undefined; isPro: boolean };

/** Regulators under which only professionals may have more than this. */
const CAPPED_LICENCES = ['sca', 'scb'];
const RETAIL_LEVERAGE_CAP = 200;

/** The highest leverage on offer that the client may have. If all are above the cap, the one nearest to it. */
export const chooseLeverage = (offered: readonly string[], { licence = '', isPro }: Client): string => {
  const ids = offered.filter((id) => Number(id) > 0).sort((a, b) => Number(b) - Number(a));
  const isCapped = !isPro && CAPPED_LICENCES.includes(licence.toLowerCase());
  const allowed = isCapped ? ids.find((id) => Number(id) <= RETAIL_LEVERAGE_CAP) : ids[0];
  return allowed ?? ids.at(-1) ?? '';
};
