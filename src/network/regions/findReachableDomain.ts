import { type Fetch, fetchWithTimeout } from './fetchWithTimeout';

/** The names come from outside and end up in addresses, so they may hold nothing but a host. */
const HOST_NAME = /^[a-z\d-]+(\.[a-z\d-]+)+$/i;

/** Whether a domain answers its health check. */
export const isDomainReachable = async (domain: string, fetch?: Fetch): Promise<boolean> => {
  if (!HOST_NAME.test(domain)) return false;
  try {
    const response = await fetchWithTimeout(`https://healthcheck.${domain}/`, undefined, fetch);
    const { result } = (await response.json()) as { result?: unknown };
    return result === 'OK';
  } catch {
    return false;
  }
};

/** Asks all domains at the same time; the first healthy one wins. */
export const findReachableDomain = async (
  domains: readonly string[],
  fetch?: Fetch,
): Promise<string | null> => {
  const check = async (domain: string): Promise<string> => {
    if (!(await isDomainReachable(domain, fetch))) throw new Error('domain not reachable');
    return domain;
  };
  try {
    return await Promise.any(domains.map(check));
  } catch {
    return null;
  }
};
